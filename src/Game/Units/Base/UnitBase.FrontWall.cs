using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Walls behind the unit, in the depth: a jump or a fall past them catches them.</summary>
public abstract partial class UnitBase
{
    /// <summary>Where the floor begins that a ladder's climber steps onto.</summary>
    private protected const float StepReach = 0.45f, StepHeight = 0.25f;

    static readonly bool[] topRayOnly = [false, false, false, false, true];

    private protected void JumpFromFrontWall(DIR dir)
    {
        if (dir is DIR.Left or DIR.Right)
        {
            LerpStop();
            UnitPos.X += Info.GetRayDirToInt(dir, false) * 0.1f;
            PositionUpdate();
            SetDIr(dir);
            OnJump("jump01");
            SubStateChange(UNITACTION.idle);
        }
        else if (!isMoved && ClimbFrontUp_Check(out float y) == UNITACTION.climbFront_up) OnClimbFrontUp(y);
    }

    /// <summary>Off a ladder onto the floor beside it, which is all that its climber can mean there.</summary>
    private protected bool StepOffLadder(DIR dir)
    {
        int way = Info.GetRayDirToInt(dir, false);
        Vector3 place = Tm.Position, above = place + new Vector3(way * StepReach, StepHeight, 0);
        if (way == 0 || Rays.Cast(place + new Vector3(0, StepHeight, 0), new(way, 0, 0), StepReach, Info.CollType_Bg, out RayHit3D)
            || !Rays.Cast(above, -Vector3.UnitY, 2 * StepHeight, Info.CollType_Bg, out RayHit3D)) return false;
        JumpFromFrontWall(dir);
        return true;
    }

    void JumpAlongFrontWall(DIR dir)
    {
        if (isMoved) return;
        if (dir is DIR.Left or DIR.Right)
        {
            OnClimbFront_Horizontal_Jump_LR(dir);
            return;
        }
        if (sc_Trigger_climb) sc_Trigger_climb.TriggerSleep(0.2f);
        OnJump("climbfront2_up");
    }

    /// <summary>Catches a front wall in a jump or a fall.</summary>
    public void run_ClimbFront_Check()
    {
        if (bClimbLock || MainState is not (UNITACTION.jump or UNITACTION.fall)) return;
        Vector3 top = GetFrontRayPos(DIR.None, 4);
        if (FrontWallAt(top) is { } area && GetCeilingPos(DIR.Up) > top.Y) Catch(area, top.X);
    }

    private protected static Trigger_climb? FrontWallAt(Vector3 top) =>
        Rays.Cast(top, Vector3.UnitZ, RayLength, Info.CollType_Trigger, out var hit) && hit.Parent is { Tag: "CLIMB_FRONT" } wall
            ? wall.Get<Trigger_climb>()
            : null;

    private protected void Catch(Trigger_climb area, float hands)
    {
        sc_Trigger_climb = area;
        FloorNum = Info.GetFloorNum(GetPosition_Y());
        var (climb, x) = area.Type switch
        {
            Trigger_climb.TYPE.ClimbFront1 => (UNITACTION.climbFront_start, area.BoxColl.Object.Position.X),
            Trigger_climb.TYPE.ClimbFront2 => (UNITACTION.climbFront_LR_start, hands),
            _ => (UNITACTION.none, area.BoxColl.Object.Position.X)
        };
        SetClimbFrontState(climb, topRayOnly, 1, x);
        if (Type == UNITTYPE.Player) Manager.Instance.MoveJostickDir_Init();
        TeachClimbing();
    }

    /// <summary>The first stage explains climbing once.</summary>
    private protected void TeachClimbing()
    {
        if (Type != UNITTYPE.Player) return;
        var manager = Manager.Instance;
        if (manager.GetCurrentStageNum() != 1 || manager.GetMaxStageNum(0) > 1 || manager.CurrentTuto == TUTOLIST.Climb) return;
        if (!FileSaveLoad.GetTuto(TUTOLIST.Climb)) manager.ShowTuto(TUTOLIST.Climb);
    }

    /// <summary>Hangs the unit on the wall. The flags say which of its rays touch the wall.</summary>
    public UNITACTION SetClimbFrontState(UNITACTION _climbType, bool[] _check, int _checkCount, float _collX)
    {
        int i = Array.IndexOf(_check, true);
        if (i >= 0 && sc_Trigger_climb)
        {
            if (sc_Trigger_climb.Type == Trigger_climb.TYPE.ClimbFront1) UnitPos.Y = Tm.Position.Y - (FrontRayList[4] - FrontRayList[i]);
            else if (sc_Trigger_climb.Type == Trigger_climb.TYPE.ClimbFront2) UnitPos.Y = sc_Trigger_climb.Object.Position.Y - FrontRayList[4];
        }
        if (_climbType == UNITACTION.climbFront_LR_start) MainStateChange(UNITACTION.climbFront_LR_dangle, true, "");
        else if (_climbType == UNITACTION.climbFront_start) MainStateChange(UNITACTION.climbFront_dangle, true, "");
        H_jumpHeight = 0;
        UnitPos.X = _collX;
        SetDIr(DIR.None);
        return UNITACTION.climbFront_dangle;
    }

    /// <summary>Drops the unit when its wall goes away.</summary>
    public void run_FrontClimbOb_ActiveCheck()
    {
        if (!isClimb_Front()) return;
        if (sc_Trigger_climb)
        {
            if (sc_Trigger_climb.GetActive()) return;
            LerpStop();
            ClimbButtons(DIR.None, DIR.None);
        }
        MainStateChange(UNITACTION.idle, true, "");
    }

    /// <summary>`climbFront_up` while there is wall above; the height is -1 for an ordinary step.</summary>
    public UNITACTION ClimbFrontUp_Check(out float _y)
    {
        _y = -1;
        if (!sc_Trigger_climb) return UNITACTION.climbFront_ing;
        float hands = Tm.Position.Y + Reach + (MainState == UNITACTION.dangle ? FrontRayList[3] : 0);
        float ceiling = GetCeilingPos(DIR.Up), top = sc_Trigger_climb.GetEndPos(DIR.Up), first = hands + FrontRayList[2];
        float reached = MathF.Min(first, ceiling);
        if (!WallAt(reached < top ? reached : top - 0.02f)) return UNITACTION.climbFront_ing;
        if (ceiling <= first) _y = ceiling;
        else if (!WallAt(MathF.Min(hands + FrontRayList[3], ceiling))) _y = top - 0.02f;
        return UNITACTION.climbFront_up;
    }

    bool WallAt(float y) => Rays.Cast(Tm.Position with { Y = y }, Vector3.UnitZ, RayLength, Info.CollType_Trigger, out RayHit3D);

    /// <summary>One step up a front wall, to a height or, with -1, by half a unit.</summary>
    public void OnClimbFrontUp(float _y)
    {
        Vector3 start = Tm.Position;
        float y = _y == -1 ? start.Y + Reach : _y - FrontRayList[2];
        // at the top a step on the spot would only keep the controls from him
        if (y < start.Y + Touch) return;
        OnMoveLerp(start, start with { Y = y }, "climbfront_up", "", StepTime, UNITACTION.climbFront_ing);
    }

    /// <summary>Hops along a wall that leads sideways, or off its end.</summary>
    public void OnClimbFront_Horizontal_Jump_LR(DIR _dir)
    {
        int sign = Info.GetRayDirToInt(_dir, false);
        if (sign == 0 || !sc_Trigger_climb) return;
        Vector3 start = Tm.Position;
        float end = sign < 0 ? sc_Trigger_climb.Length.X : sc_Trigger_climb.Length.Y;
        if ((end - start.X) * sign < 0.1f)
        {
            sc_Trigger_climb.TriggerSleep(0.2f);
            ClimbJump_LR(_dir);
            return;
        }
        float hop = MathF.Min(MoveSpeed * 0.5f, (end - start.X) * sign);
        OnMoveLerp(start, start with { X = WayTo(start with { X = start.X + sign * hop }) }, sign < 0 ? "climbfront2_jump_l" : "climbfront2_jump_r",
            "climbfront_dangle", StepTime, UNITACTION.climbFront_LR_dangle);
    }

    public void OnClimbFront_LR_Idle() => OnShowPlay("climbfront_dangle", false);
}
