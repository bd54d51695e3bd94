using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What stands in its way: steps and walls that it can climb, and others.</summary>
public sealed partial class UnitZombie
{
    /// <summary>Begins to climb what is in front, if it can.</summary>
    public bool ClimbEnd_Check()
    {
        int way = Dir == DIR.Left ? -1 : 1;
        Span<bool> meets = stackalloc bool[5];
        float wall = 0, second = 0, third = 0;
        for (int i = 0; i < meets.Length; i++)
        {
            meets[i] = Rays.Cast(GetFrontRayPos(Dir, i), new(way, 0, 0), Size.X, Info.CollType_Bg, out RayHit3D);
            if (!meets[i]) continue;
            wall = RayHit3D.Point.X;
            if (i == 1) second = RayHit3D.Point.Y;
            if (i == 2) third = RayHit3D.Point.Y;
        }
        float top = FrontRayList[4];
        if (meets[0] && !meets[3]) return ClimbOver(wall, GetClimbEndY(wall, Tm.Position.Y + top));
        if (ClimbType == ZOMBIETYPE.ClimbOnlyEnd) return false;
        if (Rays.Cast(GetFrontRayPos(Dir, 4) + new Vector3(0, top, 0), new(way, 0, 0), Size.X, Info.CollType_Bg, out RayHit3D)) return false;
        if (!meets.Contains(true)) return false;
        float y = meets[2] ? third : meets[1] ? second : UnitPos.Y;
        SetMovePosX_Limit(Dir, wall);
        OnMoveLerp(Tm.Position, new(wall, y, UnitPos.Z), "climb_start01", "climb_end01", ShowSeconds("climb_start01"), UNITACTION.climb_ing);
        return true;
    }

    bool ClimbOver(float wall, float ledge)
    {
        if (!float.IsFinite(ledge)) return false;
        float step = Math.Clamp(MathF.Abs(wall - UnitPos.X), 0.1f, 0.2f);
        var (show, delay) = ("climb_end01", "climb_end01_delay");
        if (!isClimb())
        {
            SetMovePosX_Limit(Dir, wall);
            MainState = UNITACTION.climb_ing;
            (show, delay) = ("climb_end02", "climb_end02_delay");
        }
        OnClimbEnd(UnitPos.Y, ledge, ShowSeconds(show), ShowSeconds(delay), wall, step, show, "", UNITACTION.idle);
        return true;
    }

    /// <summary>On a wall: the next step up, or over its edge.</summary>
    public void run_Climb_Check()
    {
        if (ClimbType is ZOMBIETYPE.ClimbOnlyEnd or ZOMBIETYPE.None || MainState != UNITACTION.climb_ing || GetMoveLerpActive()) return;
        switch (ClimbUp_Check(out float x, out float y))
        {
            case UNITACTION.climb_end or UNITACTION.climb_end_sit:
                OnClimbEnd(UnitPos.Y, y, ShowSeconds("climb_end01"), ShowSeconds("climb_end01_delay"), x, 0.1f, "climb_end01", "", UNITACTION.idle);
                break;
            case UNITACTION.climb_up:
                OnClimbUp(y);
                break;
            default:
                OnClimb_Off();
                break;
        }
    }

    /// <summary>Those without the show take an ordinary time.</summary>
    float ShowSeconds(string show) => GetShowListContainsKey(show) ? GetShowLength(show) : StepTime;

    /// <summary>Beats at a wall, or stands at a loss before whatever else stopped it.</summary>
    public void SetCantGo(bool _state)
    {
        if (!bCantGoSActive || !_state) return;
        bool isWall = Rays.Cast(Tm.Position + new Vector3(0, 0.7f * Size.Y, 0), new(Dir == DIR.Left ? -1 : 1, 0, 0), Size.X, Info.CollType_Bg, out RayHit3D);
        OnShowPlay(isWall ? "contgo02" : "contgo01", false);
    }
}
