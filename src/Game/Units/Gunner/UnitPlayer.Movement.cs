using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>How the gunner walks and what is in its way: walls, low ceilings, boxes to push, surfaces to climb.</summary>
public partial class UnitPlayer
{
    /// <summary>One frame of walking, as long as the move button is held. Returns the speed.</summary>
    public float Move_Update(DIR _dir)
    {
        if (Type == UNITTYPE.Player && MainState is UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle && !StaysOnLadder && StepOffLadder(_dir)) return 0;
        switch (MainState)
        {
            case UNITACTION.dangle or UNITACTION.climb_start or UNITACTION.climb_up or UNITACTION.climb_end
                or UNITACTION.climbFront_start or UNITACTION.climbFront_up or UNITACTION.climbFront_dangle
                or UNITACTION.climbFront_LR_start or UNITACTION.climbFront_LR_jump_LR or UNITACTION.climbFront_LR_up:
                return 0;
            case UNITACTION.climb_ing:
                OnShowPlay(_dir == Dir ? "climb_ing01" : "climb_ing02", false);
                return 0;
            case UNITACTION.climbFront_ing:
                OnShowPlay(_dir == DIR.Left ? "climbfront_ing01_l" : "climbfront_ing01_r", false);
                return 0;
            case UNITACTION.climbFront_LR_dangle:
                MoveAlongBar(_dir);
                return 0;
            case UNITACTION.sit_move or UNITACTION.sit_idle:
                return Move_Sit(_dir);
        }
        if (SubState is UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle || MainState is UNITACTION.death or UNITACTION.stop) return 0;
        SetDIr(_dir);
        float speed;
        switch (Front_Check(_dir))
        {
            case UNITACTION.sit_move:
                MainStateChange(UNITACTION.sit_move, true, "");
                speed = MoveSpeed_Walk;
                break;
            case UNITACTION.push:
                MainStateChange(UNITACTION.push, true, "");
                speed = Push();
                break;
            case UNITACTION.run:
                MainStateChange(UNITACTION.run, true, "");
                speed = MoveSpeed;
                break;
            default:
                if (MainState == UNITACTION.run) MoveStop();
                return 0;
        }
        Move(_dir, speed);
        return speed;
    }

    /// <summary>Hand over hand, up to the ends of the bar.</summary>
    void MoveAlongBar(DIR dir)
    {
        Move(dir, MoveSpeed_Walk);
        if (!sc_Trigger_climb) return;
        Vector2 ends = sc_Trigger_climb.Length;
        if (dir == DIR.Right)
        {
            if (UnitPos.X < ends.Y) OnShowPlay("climbfront2_move_r", false);
            else OnClimbFront_LR_Idle();
            UnitPos.X = MathF.Min(UnitPos.X, ends.Y);
        }
        else if (dir == DIR.Left)
        {
            if (UnitPos.X > ends.X) OnShowPlay("climbfront2_move_l", false);
            else OnClimbFront_LR_Idle();
            UnitPos.X = MathF.Max(UnitPos.X, ends.X);
        }
    }

    /// <summary>`run` with a free way, `stop` at a wall, `push` at a box that moves, `sit_move`
    /// under something low. In the air it catches climbable walls.</summary>
    public UNITACTION Front_Check(DIR _dir)
    {
        if (MainState is UNITACTION.idle or UNITACTION.run or UNITACTION.fall or UNITACTION.jump || isClimb()) return ScanFront(_dir);
        if (MainState == UNITACTION.push && MeetsAhead(_dir, "BG_COLL_PUSH")) return UNITACTION.push;
        if (MainState == UNITACTION.sit_move) return MeetsAhead(_dir, "BG_COLL") ? UNITACTION.stop : UNITACTION.sit_move;
        return Front_Check(_dir, 0, Info.CollType_Bg);
    }

    bool MeetsAhead(DIR dir, string tag) => CastAhead(dir, GetFrontRayPos(dir, 1)) && RayHit3D.Tag == tag;

    bool CastAhead(DIR dir, Vector3 start) => Rays.Cast(start, new(GetUse_Dir(dir, false), 0, 0), Size.X, Info.CollType_Bg, out RayHit3D);

    /// <summary>Who reaches for a wall catches it from the ground too.</summary>
    UNITACTION ScanFront(DIR dir, bool reaches = false)
    {
        Array.Clear(bFront_Check_Coll);
        Array.Clear(bFront_Check_Climb);
        float ceiling = GetCeilingPos(DIR.Right), wallX = 0;
        int climbs = 0, walls = 0;
        for (int i = 0; i < FrontRayList.Length; i++)
        {
            Vector3 start = GetFrontRayPos(dir, i);
            if (ceiling <= start.Y || !CastAhead(dir, start)) continue;
            switch (RayHit3D.Tag)
            {
                case "CLIMB":
                    if (!reaches && StandsOnGround()) return UNITACTION.stop;
                    wallX = RayHit3D.Point.X - 0.02f * Info.GetRayDirToInt(Dir, false);
                    bFront_Check_Climb[i] = true;
                    climbs++;
                    break;
                case "BG_COLL":
                    if (MainState == UNITACTION.fall) return UNITACTION.stop;
                    bFront_Check_Coll[i] = true;
                    walls++;
                    break;
                case var tag when !bFront_Check_Coll[0]:
                    if (MainState == UNITACTION.fall) return UNITACTION.stop;
                    if (i != 1 || tag != "BG_COLL_PUSH" || MainState is not (UNITACTION.idle or UNITACTION.run)) break;
                    sc_PushObj = RayHit3D.Object!.GetAbove<PushObj>();
                    return UNITACTION.push;
            }
        }
        if (climbs > 0)
        {
            if (!bClimbLock) SetClimbState(bFront_Check_Climb, climbs, wallX);
            FloorNum = Info.GetFloorNum(GetPosition_Y());
            TeachClimbing();
            return UNITACTION.stop;
        }
        if (walls == 0) MovePosX_Limit_Init();
        if (bFront_Check_Coll[0] && bFront_Check_Coll[1]) return UNITACTION.stop;
        if (MainState is UNITACTION.idle or UNITACTION.run)
            return !bFront_Check_Coll[RaySitNum] && bFront_Check_Coll[RaySitNum + 1] ? UNITACTION.sit_move : UNITACTION.run;
        return MainState is UNITACTION.fall or UNITACTION.jump && walls > 1 ? UNITACTION.stop : UNITACTION.run;
    }

    bool StandsOnGround() => Rays.Cast(GetPosition() + new Vector3(0, 0.1f, 0), -Vector3.UnitY, 0.2f, Info.CollType_Bg, out RayHit3D_1);

    /// <summary>One frame of crouching along.</summary>
    public float Move_Sit(DIR _dir)
    {
        SetDIr(_dir);
        if (FrontSit_Check(_dir) != UNITACTION.sit_move) return 0;
        MainStateChange(UNITACTION.sit_move, true, "");
        Move(_dir, MoveSpeed_Walk);
        return MoveSpeed_Walk;
    }

    public UNITACTION FrontSit_Check(DIR _dir) =>
        MainState is UNITACTION.sit_move or UNITACTION.sit_idle && MeetsAhead(_dir, "BG_COLL") ? UNITACTION.stop : UNITACTION.sit_move;

    /// <summary>How fast the box ahead can be pushed.</summary>
    public float Push() => MainState == UNITACTION.push && sc_PushObj ? sc_PushObj.MoveCheck(Dir) : 0;

    /// <summary>Catches a climbable wall. The flags say which of the front rays touch it.</summary>
    public UNITACTION SetClimbState(bool[] _check, int _checkCount, float _wallX)
    {
        Vector3 place = Tm.Position;
        var state = UNITACTION.dangle;
        if (_check[0] && (_checkCount == 1 || _check[1] && _checkCount == 2)) state = UNITACTION.climb_end;
        else if (_check[0] && _check[1] && _check[2]) state = UNITACTION.climb_ing;
        UnitPos.X = _wallX;
        isCarried = true;
        switch (state)
        {
            case UNITACTION.dangle:
                // the top ray goes where the wall begins, as far as the floor allows
                UnitPos.Y = MathF.Max(place.Y - (FrontRayList[4] - FrontRayList[Array.IndexOf(_check, true)]), FindFloor());
                H_jumpHeight = 0;
                MainStateChange(UNITACTION.dangle, true, "");
                break;
            case UNITACTION.climb_ing:
                UnitPos.Y = place.Y;
                H_jumpHeight = 0;
                MainStateChange(UNITACTION.climb_ing, true, "");
                break;
            default:
                float ledge = GetClimbEndY(_wallX, place.Y + FrontRayList[3]);
                if (ledge == NoLedge) break;
                H_jumpHeight = 0;
                MainStateChange(UNITACTION.climb_ing, false, "");
                OnClimbEnd(place.Y, ledge, StepTime, 0, _wallX, 0.1f, "climb_end01", "", UNITACTION.idle);
                break;
        }
        return state;
    }
}
