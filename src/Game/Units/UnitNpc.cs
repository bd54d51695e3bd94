using Nightward.Engine;

namespace Nightward.Game;

/// A human: a companion of the gunner or a hostile one.
public sealed partial class UnitNpc : UnitPlayer
{
    public bool bEnemy;
    public bool GetActive() => Object.On;
}
