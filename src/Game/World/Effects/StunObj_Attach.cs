using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An effect that stays on a point, such as a dizzy head, and goes with it.</summary>
[Agreed]
public sealed partial class StunObj_Attach : Component
{
    public SceneObject? tm_Attach;
    /// <summary>What is moved: the own object unless told otherwise.</summary>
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
