using Nightward.Engine;

namespace Nightward.Game;

/// An effect that stays on a point, such as a dizzy head, and goes with it.
public sealed partial class StunObj_Attach : Component
{
    public SceneObject? tm_Attach;
    /// What is moved: the own object unless told otherwise.
    public SceneObject? tm;

    public override void Shown()
    {
        if (!tm) tm = Object;
    }

    public override void LateStep()
    {
        if (!tm) return;
        if (tm_Attach) tm.Position = tm_Attach.Position;
        else Object.On = false;
    }
}
