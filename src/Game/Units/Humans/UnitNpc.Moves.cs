using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Where a human goes, what it does about walls and gaps, and when it shoots.</summary>
public sealed partial class UnitNpc
{
    const float AheadReach = 0.4f, NearTarget = 0.5f, FarthestTarget = 10, HopTime = 0.7f, ArmsLength = 0.42f;

    /// <summary>A wall or a gap ahead ends the way in this direction only.</summary>
    bool blocked, atGap;
    /// <summary>The side it faced last; on a front wall it faces none.</summary>
    DIR heading = DIR.Right;

    /// <summary>How far she stands from whoever called her, and so from the ladder that she builds for him.</summary>
    internal float Beside { get; private set; }

    /// <summary>Behind him, or else before him, where there is room and the ground that he has. Without either she stands where he does.</summary>
    public void ComeTo(Vector3 place, DIR facing)
    {
        Tm.Position = place;
        float behind = facing == DIR.Left ? ArmsLength : -ArmsLength;
        Beside = HasRoom(place, behind) ? behind : HasRoom(place, -behind) ? -behind : 0;
        place.X += Beside;
        Tm.Position = place;
        SetUnitPos(place);
        AppearAside();
    }

    bool HasRoom(Vector3 place, float aside)
    {
        const float Step = 0.05f;
        Vector3 there = place with { X = place.X + aside };
        return WayTo(there) == there.X && Rays.Cast(place + new Vector3(0, Step, 0), -Vector3.UnitY, RayLength, Info.CollType_Bg, out var his)
            && HasFloor(there.X - SizeHalf.X) && HasFloor(there.X + SizeHalf.X);

        bool HasFloor(float x) =>
            Rays.Cast(new(x, place.Y + Step, place.Z), -Vector3.UnitY, RayLength, Info.CollType_Bg, out var floor) && MathF.Abs(floor.Distance - his.Distance) < Step;
    }

    Vector3 Ahead => new(Info.GetRayDirToInt(Dir, false), 0, 0);

    /// <summary>Jumps at low walls and climbable ones, stops at others.</summary>
    UNITACTION Npc_Front_Check()
    {
        if (Rays.Cast(GetFrontRayPos(Dir, 4), Ahead, AheadReach, Info.CollType_Bg, out RayHit3D))
        {
            if (!bClimb || RayHit3D.Tag != "CLIMB")
            {
                MoveStop();
                return UNITACTION.stop;
            }
            if (bJump) OnJump(Dir);
        }
        if (bJump && Rays.Cast(GetFrontRayPos(Dir, 1), Ahead, AheadReach, Info.CollType_Bg, out RayHit3D)) OnJump(Dir);
        return UNITACTION.run;
    }

    /// <summary>Jumps over gaps; who can't jump stops there.</summary>
    UNITACTION Npc_Gap_Check()
    {
        if (UnitPos.X == OldPosX && !atGap) return UNITACTION.run;
        OldPosX = UnitPos.X;
        Vector3 start = GetPosition() + Ahead * 0.2f + new Vector3(0, 0.1f, 0);
        bool gap = !Rays.Cast(start, -Vector3.UnitY, 0.3f, Info.CollType_Bg, out RayHit3D);
        atGap = gap && !bJump;
        if (atGap) MoveStop();
        else if (gap) OnJump(Dir);
        return atGap ? UNITACTION.stop : UNITACTION.run;
    }

    /// <summary>Up a side wall, however it was caught and whichever controls the player has chosen.</summary>
    public void run_NpcClimb_Check()
    {
        if (MainState is UNITACTION.climb_ing or UNITACTION.dangle && bJump) OnClimbUp(Dir);
    }

    /// <summary>Nobody tells a human to climb a ladder or leave a bar: where it gets no farther, it hops on.</summary>
    void LeaveFrontWall()
    {
        OnClimbLock(HopTime);
        JumpFromFrontWall(heading);
    }

    /// <summary>Fires at the nearest zombie in reach. A hostile human holds fire while a human is nearer.</summary>
    void run_Attack_Check()
    {
        if (!bAttack || GunNum[0] < 0) return;
        float reach = ZItem.GetGunDist(GunNum[0]), nearest = FarthestTarget;
        bool zombie = false;
        Vector3 start = GetFrontRayPos(Dir, 2);
        for (int side = -1; side <= 1; side += 2)
        {
            var way = new Vector3(side, 0, 0);
            if (Rays.Cast(start, way, reach, shotLayers, out RayHit3D) && RayHit3D.Tag is "Body" or "WeakPoint" && IsNearer(ref nearest)) zombie = true;
            if (bEnemy && Rays.Cast(start, way, reach, Info.CollType_IgnoreRay, out RayHit3D) && RayHit3D.Tag == "Human" && IsNearer(ref nearest))
                zombie = false;
        }
        if (zombie && nearest < reach) Attack(0, DIR.None);
    }

    /// <summary>Tall or short, all shoot from the same height.</summary>
    private protected override Vector3 AimPoint()
    {
        const float Common = 0.28f;
        return base.AimPoint() with { Y = GetPosition().Y + Common };
    }

    bool IsNearer(ref float nearest)
    {
        float distance = MathF.Abs(RayHit3D.Object!.Position.X - UnitPos.X);
        if (distance >= nearest) return false;
        nearest = distance;
        return true;
    }

    float Go(DIR dir) => blocked && dir == Dir ? 0 : Move_Update(dir);

    /// <summary>One frame of a companion's way. Returns its speed.</summary>
    float NpcMove()
    {
        if (!MoveState)
        {
            MoveState = Manager.Instance.GetEventKey(NpcMove_OnKeyNum) == 1;
            return 0;
        }
        if (isNavi()) return Go(Dir);
        if (MoveType is DIR.Left or DIR.Right) return Go(MoveType);
        return MoveType == DIR.Follow ? FollowPlayer() : 0;
    }

    float FollowPlayer()
    {
        var manager = Manager.Instance;
        if (manager.GetPlayerFloorNum() != FloorNum)
        {
            MoveStop();
            return 0;
        }
        float player = manager.GetPlayerPosX();
        if (MathF.Abs(player - UnitPos.X) > FollowDist) return Go(player > UnitPos.X ? DIR.Right : DIR.Left);
        if (!isJump()) MoveStop();
        return 0;
    }

    /// <summary>Goes for the nearest of gunner and companions on its floor.</summary>
    float EnemyMove()
    {
        var manager = Manager.Instance;
        float target = 0, distance = float.MaxValue;
        if (manager.GetPlayerFloorNum() == FloorNum) Consider(manager.GetPlayerPosX());
        for (int i = manager.GetNpcCount(NPCTYPE.Human) - 1; i >= 0; i--)
            if (manager.GetNpcFloorNum(NPCTYPE.Human, i) == FloorNum) Consider(manager.GetNpcPosX(NPCTYPE.Human, i));

        if (distance == float.MaxValue && MoveType != DIR.None) return Go(MoveType);
        if (distance < float.MaxValue && distance > NearTarget) return Go(target > UnitPos.X ? DIR.Right : DIR.Left);
        MoveStop();
        return 0;

        void Consider(float x)
        {
            float away = MathF.Abs(x - UnitPos.X);
            if (away >= distance) return;
            distance = away;
            target = x;
        }
    }
}
