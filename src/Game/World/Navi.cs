using Nightward.Engine;

namespace Nightward.Game;

/// A unit's route finder.
public sealed partial class Navi
{
    public SceneObject? Tm;
}
