using Nightward.Engine;

namespace Nightward.Game;

/// A platform that carries units.
public sealed partial class Trigger_Link : TriggerBase
{
    public EnumList.UNITTYPE TargetType;
    public SceneObject tm_Center = null!;
}
