using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// An area that completes the stage when the gunner walks into it.
public sealed class StageEnd : Component
{
    /// Where the gunner walks on to afterwards.
    public EnumList.DIR EndMovieDir = EnumList.DIR.Right;

    /// Counts only on the floor of the mark.
    public bool FloorNumCheck;
    public Box? coll_Area;
    public Vector2 StartPos, EndPos;
    public float CameraMovePosX;

    /// Real seconds until the result window.
    public float StageEndDeley;
    public int FloorNum;
    public bool bShow;

    public override void Shown()
    {
        bShow = false;
        FloorNum = Info.GetFloorNum(Object.Position.Y);
        Area_Init();
    }

    public void Area_Init()
    {
        if (!coll_Area) return;
        Info.GetAreaPos(coll_Area, Object, out StartPos, out EndPos);
        coll_Area.Enabled = false;
    }

    public bool GetAreaEnter(float _x, float _y) => Info.GetBoxColl(StartPos, EndPos, new Vector2(_x, _y));
}
