using Nightward.Engine;

namespace Nightward.Game;

/// Where the gunner rises again.
public sealed partial class Trigger_Resurrection : TriggerBase
{
    public SceneObject tm_UiPos = null!;
    public float Icon_ShowDist = 3;
}
