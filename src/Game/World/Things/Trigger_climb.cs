using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A front wall that units climb.</summary>
public sealed partial class Trigger_climb : Component
{
    public enum TYPE { ClimbFront1, ClimbFront2, ClimbFront3 }

    public TYPE Type;
    public SceneObject[] tm_Length = [];
    /// <summary>Bottom and top of a wall, left and right end of a bar.</summary>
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
        EnumList.DIR.Left or EnumList.DIR.Down => Length.X,
        EnumList.DIR.Right or EnumList.DIR.Up => Length.Y,
        _ => 0
    };

    public bool GetActive() => Object.On;

    public override void Shown()
    {
        TriggerShow();
        Length_Init();
    }

    public void Length_Init()
    {
        Vector3 place = Object.Position;
        if (Type == TYPE.ClimbFront1)
        {
            float middle = place.Y + BoxColl.Center.Y, half = BoxColl.Size.Y * 0.5f;
            Length = new(middle - half, middle + half);
        }
        else if (Type == TYPE.ClimbFront2)
        {
            if (tm_Length.Length == 2) Length = new(tm_Length[0].Position.X, tm_Length[1].Position.X);
            else
            {
                Log.Error("tm_Length NULL");
                Length = new(place.X, place.X + 4);
            }
        }
    }
}
