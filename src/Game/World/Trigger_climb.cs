using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// A front wall that units climb.
public sealed partial class Trigger_climb : Component
{
    public enum TYPE { ClimbFront1, ClimbFront2, ClimbFront3 }

    public TYPE Type;
    public SceneObject[] tm_Length = [];
    /// Bottom and top of a wall, left and right end of a bar.
    public Vector2 Length;
    public Box BoxColl = null!;

    public void TriggerShow() => BoxColl.Enabled = true;

    public void TriggerSleep(float time)
    {
        BoxColl.Enabled = false;
        Later(time, TriggerShow);
    }

    public float GetEndPos(EnumList.DIR dir) => dir switch
    {
        EnumList.DIR.Left => Object.Position.X + Length.X,
        EnumList.DIR.Right => Object.Position.X + Length.Y,
        EnumList.DIR.Up => Length.Y,
        EnumList.DIR.Down => Length.X,
        _ => 0
    };

    public bool GetActive() => Object.On;
    public void Length_Init() { }
}
