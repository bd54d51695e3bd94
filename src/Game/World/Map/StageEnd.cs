using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An area that completes the stage when the gunner walks into it.</summary>
public sealed class StageEnd : Component
{
    /// <summary>Where the gunner walks on to afterwards.</summary>
    public EnumList.DIR EndMovieDir = EnumList.DIR.Right;

    /// <summary>Counts only on the floor of the mark.</summary>
    public bool FloorNumCheck;
    public Box? coll_Area;
    public Vector2 StartPos, EndPos;

    /// <summary>Real seconds until the result window.</summary>
    public float StageEndDeley;
    public int FloorNum;

    /// <summary>Ends the stage instead, with a banner: after a boss.</summary>
    public Info_ShowInfo? Closing;

    /// <summary>The stage has ended here.</summary>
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

    public override void FixedStep()
    {
        var game = Manager.Instance;
        if (bShow || game.GetMode() != EnumList.MENU.GamePlay || !game.sc_Player || game.sc_Player.CurrentHp <= 0) return;
        if (FloorNumCheck && game.GetPlayerFloorNum() != FloorNum) return;
        Vector3 player = game.GetPlayerPos();
        if (!GetAreaEnter(player.X, player.Y)) return;
        bShow = true;
        game.GameStop();
        if (Closing is { } scene) (Get<ShowPlay>() ?? Object.Add<ShowPlay>()).OnShowPlay(scene);
        else game.StageComplete(StageEndDeley);
        game.CameraMoveStop();
        game.EndMoveDir = EndMovieDir;
    }
}
