using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The jump button, and side walls: the unit faces them, steps up and pulls itself over the ledge. Front walls are in UnitBase.FrontWall.cs.</summary>
public abstract partial class UnitBase
{
    private protected const float StepTime = 0.5f;
    const float Reach = 0.5f;
    /// <summary>The ledge that isn't there: nothing pulls over it.</summary>
    private protected const float NoLedge = float.NegativeInfinity;

    bool isMoved => bMoveLerp || bMoveLerp_Bezier;

    /// <summary>The jump button.</summary>
    public void OnJump(DIR _dir)
    {
        if (MeetsCeiling()) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Jump);
        if (MainState is UNITACTION.dangle or UNITACTION.climb_ing) JumpFromSideWall(_dir);
        else if (MainState == UNITACTION.climbFront_LR_dangle) JumpAlongFrontWall(_dir);
        else if (HangsInFront || MainState is UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle) JumpFromFrontWall(_dir);
        else if (isClimb() || isMoved) return;
        else if (isJump()) JumpInAir();
        else JumpFromFloor();
    }

    /// <summary>A press without a floor below the feet.</summary>
    private protected virtual void JumpInAir() { }

    /// <summary>Under a low ceiling a climber lets go, and who ducks stays down.</summary>
    private protected bool MeetsCeiling()
    {
        if (MainState is UNITACTION.sit_move or UNITACTION.sit_idle && GetSit_Check(GetPosition())) return true;
        if (Tm.Position.Y + FrontRayList[3] < GetCeilingPos(DIR.Right)) return false;
        if (isClimb()) OnClimb_Off();
        return true;
    }

    private protected void JumpFromFloor()
    {
        var manager = Manager.Instance;
        if (manager.StageMission && manager.StageMission_Type == Info.StageMission_DamageJump && this is UnitPlayer player && Type == UNITTYPE.Player)
            manager.Damage((int)(player.Hp * (manager.StageMission_TargetCount * 0.01f)), DIR.None, true);
        if (MainState != UNITACTION.death) OnJump("jump01");
    }

    void JumpFromSideWall(DIR dir)
    {
        if (dir != Dir)
        {
            LerpStop();
            UnitPos.X += Info.GetRayDirToInt(dir, false) * 0.1f;
            LeaveWall(dir);
        }
        else if (!isMoved && Manager.Instance.Ctl_Num == 0) OnClimbUp(dir);
    }

    void LeaveWall(DIR dir)
    {
        PositionUpdate();
        SetDIr(dir);
        MainStateChange(UNITACTION.jump, true, "jump01");
        SubStateChange(UNITACTION.idle);
        JumpTime = 0;
    }

    /// <summary>One step up, over the ledge, or off the wall under a low ceiling.</summary>
    public void OnClimbUp(DIR _dir)
    {
        if (!isClimb() || MeetsCeiling()) return;
        if (MainState is UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle)
        {
            if (ClimbFrontUp_Check(out float top) == UNITACTION.climbFront_up) OnClimbFrontUp(top);
            return;
        }
        if (MainState is not (UNITACTION.dangle or UNITACTION.climb_ing) || _dir != Dir) return;
        switch (ClimbUp_Check(out float x, out float y))
        {
            case UNITACTION.climb_end_sit:
                OnClimbEnd(UnitPos.Y, y, StepTime, 0, x, 0.1f, "climb_end01", "sit01_idle", UNITACTION.sit_idle);
                break;
            case UNITACTION.climb_end:
                OnClimbEnd(UnitPos.Y, y, StepTime, 0, x, 0.1f, "climb_end01", "", UNITACTION.idle);
                break;
            case UNITACTION.climb_up:
                OnClimbUp(y);
                break;
        }
    }

    /// <summary>What is above: more wall (`climb_up`), a ledge (`climb_end`), one with little room
    /// above it (`climb_end_sit`), or nothing to hold on to (`none`).</summary>
    public UNITACTION ClimbUp_Check(out float _x, out float _y)
    {
        int ahead = Info.GetRayDirToInt(Dir, false);
        Vector3 place = Tm.Position;
        bool dangles = MainState == UNITACTION.dangle;
        _x = GetFrontX(Dir, dangles ? place + new Vector3(0, FrontRayList[3], 0) : place);
        if (dangles)
        {
            float higher = GetFrontX(Dir, place + new Vector3(0, FrontRayList[4], 0));
            _x = ahead < 0 ? MathF.Max(_x, higher) : MathF.Min(_x, higher);
        }
        _x += ahead * 0.05f;
        float hands = place.Y + Reach + FrontRayList[dangles ? 3 : 2], ceiling = GetCeilingPos(DIR.Right);
        float first = MathF.Min(hands, ceiling);
        _y = -1;
        if (WallAt(first))
        {
            float second = MathF.Min(hands + FrontRayList[3], ceiling);
            if (hands >= ceiling) _y = ceiling;
            else if (!WallAt(second))
            {
                float top = GetClimbEndY(_x, second);
                if (top > NoLedge) _y = top;
            }
            return UNITACTION.climb_up;
        }
        _y = GetClimbEndY(_x, first);
        if (_y == NoLedge) return UNITACTION.none;
        float third = hands + FrontRayList[1];
        if (WallAt(third < ceiling ? third : ceiling - 0.1f)) return UNITACTION.climb_up;
        var above = new Vector3(place.X + ahead * 0.1f, _y + 0.1f, 0);
        return Rays.Cast(above, Vector3.UnitY, 0.25f, Info.CollType_Bg, out RayHit3D) ? UNITACTION.climb_end_sit : UNITACTION.climb_end;

        bool WallAt(float y) => Rays.Cast(new(place.X - ahead * 0.1f, y, place.Z), new(ahead, 0, 0), Reach, Info.CollType_Bg, out RayHit3D);
    }

    /// <summary>One step up a side wall, to a height or, with -1, by half a unit.</summary>
    public void OnClimbUp(float _y)
    {
        Vector3 start = GetPosition();
        float y = _y == -1 ? start.Y + Reach : _y - FrontRayList[2];
        OnMoveLerp(start, start with { Y = y }, "climb_up01", "climb_ing01", StepTime, UNITACTION.climb_ing);
    }

    /// <summary>Height of the ledge behind the wall's edge; negative infinity without one.</summary>
    public float GetClimbEndY(float _rayStartPosX, float _rayStartPosY)
    {
        var above = new Vector3(_rayStartPosX + Info.GetRayDirToInt(Dir, false) * 0.2f, _rayStartPosY, 0);
        return Rays.Cast(above, -Vector3.UnitY, RayLength, Info.CollType_Bg, out RayHit3D) ? RayHit3D.Point.Y : NoLedge;
    }

    /// <summary>Pulls the unit over a ledge: up along the wall, then over the edge. Without a
    /// ledge, or with something solid on it, it stays on the wall.</summary>
    public void OnClimbEnd(float _startY, float _endY, float _time, float _delay, float _wallPosX,
        float _moveX, string _playShow, string _endShow, UNITACTION _nextState)
    {
        if (MainState is not (UNITACTION.dangle or UNITACTION.climb_ing) || !float.IsFinite(_endY)) return;
        Vector3 place = GetPosition();
        int ahead = Info.GetRayDirToInt(Dir, false);
        float end = _wallPosX + ahead * _moveX;
        if (Type != UNITTYPE.Zombie && Rays.Cast(new(place.X, _endY + FrontRayList[1], 0), new(ahead, 0, 0), MathF.Abs(end - place.X), Info.CollType_Bg)) return;
        ClimbEndTimeMul = 2 / _time;
        ClimbEndState = 0;
        ClimbTime = 0;
        ClimbEnd_StartPos = place with { Y = _startY };
        ClimbEnd_NextPos = new(_wallPosX, _endY, place.Z);
        ClimbEnd_EndPos = ClimbEnd_NextPos with { X = end };
        ClimbEnd_ShowName = _endShow;
        ClimbEnd_NextAction = _nextState;
        MovePosX_Limit_Init();
        MainStateChange(UNITACTION.climb_end, _playShow.Length > 0, _playShow);
    }

    public void run_ClimbEnd()
    {
        if (MainState != UNITACTION.climb_end) return;
        isCarried = true;
        ClimbTime += Clock.Delta * ClimbEndTimeMul;
        UnitPos = ClimbEndState == 0
            ? Blend.Lerp(ClimbEnd_StartPos, ClimbEnd_NextPos, ClimbTime)
            : Blend.Lerp(ClimbEnd_NextPos, ClimbEnd_EndPos, ClimbTime);
        if (ClimbTime < 1) return;
        if (ClimbEndState == 0)
        {
            ClimbEndState = 1;
            ClimbTime = 0;
        }
        else StandOnLedge();
    }

    /// <summary>How far beside the unit the figure is while it goes over a ledge, if it hung so far beside it: the unit cuts the corner, the figure comes up before the wall and goes over the edge once its hips are above it.</summary>
    internal float OverLedge(float beside)
    {
        const float Up = 0.7f;
        float part = (ClimbEndState + ClimbTime - Up) / (2 - Up);
        return Blend.Lerp(ClimbEnd_StartPos.X + beside, ClimbEnd_EndPos.X, Blend.Soft(part)) - UnitPos.X;
    }

    void StandOnLedge()
    {
        FloorNum = Info.GetFloorNum(GetPosition_Y());
        if (Type == UNITTYPE.Player) Manager.Instance.CameraAttach();
        ClimbButtons(DIR.None, DIR.None);
        if (ClimbEnd_NextAction == UNITACTION.sit_idle) MainStateChange(UNITACTION.sit_idle, true, ClimbEnd_ShowName);
        else if (ClimbEnd_ShowName.Length > 1) OnShowPlay(ClimbEnd_ShowName, false);
        else MoveStop();
    }

    /// <summary>The button that jumps off a wall sideways.</summary>
    public void OnClimbJump_LR_Check(DIR _dir)
    {
        var manager = Manager.Instance;
        bool given = manager.Ctl_Num != 0;
        if (MainState is UNITACTION.dangle or UNITACTION.climb_ing or UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle)
            ClimbJump_LR(given ? _dir : Dir);
        else if (MainState == UNITACTION.climbFront_LR_dangle) OnClimbFront_Horizontal_Jump_LR(given ? _dir : manager.MoveJoystickDir);
    }

    public void ClimbJump_LR(DIR _dir)
    {
        ClimbButtons(DIR.None, DIR.None);
        var manager = Manager.Instance;
        if (manager.Ctl_Num == 0) UnitPos.X -= Info.GetRayDirToInt(Dir, false) * 0.15f;
        else if (manager.Ctl_Num == 1) UnitPos.X += Info.GetRayDirToInt(_dir, false) * 0.1f;
        LeaveWall(_dir);
        manager.OnClimbJump_Move(_dir);
        OnClimbLock(manager.Ctl_Num == 0 ? 0.4f : 0.2f);
    }

    /// <summary>No wall can be caught for so many real seconds.</summary>
    public void OnClimbLock(float _duration)
    {
        bClimbLock = true;
        Run(IE_ClimbJump_ClimbLock(_duration));
    }

    IEnumerator<Wait> IE_ClimbJump_ClimbLock(float _duration)
    {
        yield return Wait.Real(_duration);
        bClimbLock = false;
    }

    /// <summary>Lets go of the wall.</summary>
    public void OnClimb_Off()
    {
        if (sc_Trigger_climb) sc_Trigger_climb.TriggerSleep(0.3f);
        LerpStop();
        MainStateChange(UNITACTION.down, true, "");
        SubStateChange(UNITACTION.idle);
        UnitPos.X = Tm.Position.X + (Dir == DIR.Right ? -0.1f : 0.1f);
        ClimbButtons(DIR.None, DIR.None);
    }
}
