using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Noticing somebody and going there.</summary>
public sealed partial class UnitZombie
{
    const float NoTarget = -100, SightRight = 6, Abyss = -2;
    /// <summary>In the crowd: how far apart bodies walk, in the depth and one behind the other.</summary>
    const float LaneWidth = 0.22f, Spacing = 1.15f, Close = 0.06f, Crowded = -0.3f, StepBack = 0.25f, MakeRoom = 0.7f;

    [NotAuthored] public float TargetX = NoTarget;
    [NotAuthored] public bool bMove, bPlayerFind, bItemSiren;
    [NotAuthored] public float NaviNearTarget_CheckTime;
    [NotAuthored] public float run_TargetX_Update_OldTargetX, run_TargetX_Update_PlayerX;

    float lane;
    /// <summary>A wall has stopped it. It tries that again at once, but doesn't notice anybody anew each time.</summary>
    bool isStuck;

    [Agreed] public bool PlayerFind { get => bPlayerFind; set => bPlayerFind = value; }

    /// <summary>Far from its target it only falls and lands. A boss knows at any distance whom he is shut in with.</summary>
    public bool UpdateStop_Check()
    {
        if (isNavi() || bBoss) return true;
        float x = Tm.Position.X;
        return TargetX >= x - Info.ZombieUpdateStopDist && TargetX <= x + Info.ZombieUpdateStopDist;
    }

    public void run_TargetX_Update()
    {
        var manager = Manager.Instance;
        run_TargetX_Update_OldTargetX = TargetX;
        run_TargetX_Update_PlayerX = NoTarget;
        var gunner = manager.sc_Player;
        if (gunner)
        {
            if (gunner.FloorNum == FloorNum)
            {
                if (!bBlockCheck || bBoss || gunner.BlockNum == BlockNum || bPlayerFind) run_TargetX_Update_PlayerX = gunner.Tm.Position.X;
            }
            else if (bPlayerFind && gunner.FloorNum < FloorNum) run_TargetX_Update_PlayerX = Tm.Position.X;
        }
        TargetX = run_TargetX_Update_PlayerX;
        TakeNearer(manager, NPCTYPE.Human);
        TakeNearer(manager, NPCTYPE.Enemy);
        if (TargetX <= NoTarget) TargetX = run_TargetX_Update_OldTargetX;
    }

    void TakeNearer(Manager manager, NPCTYPE kind)
    {
        float x = Tm.Position.X;
        for (int i = manager.GetNpcCount(kind) - 1; i >= 0; i--)
        {
            if (manager.GetNpcFloorNum(kind, i) != FloorNum || manager.GetNpcBlockNum(kind, i) != BlockNum) continue;
            float human = manager.GetNpcPosX(kind, i);
            if (MathF.Abs(human - x) < MathF.Abs(TargetX - x)) TargetX = human;
        }
    }

    public void run_Zombie_Navigation()
    {
        bMove = true;
        TargetX = sc_Navi!.GetNextNaviObjPos().X;
        run_Navigation();
    }

    /// <summary>Whether anybody alive stands on its floor.</summary>
    public bool run_TargetFloor_Update()
    {
        var manager = Manager.Instance;
        return manager.sc_Player && manager.GetPlayerFloorNum() == FloorNum || IsHumanHere(manager, NPCTYPE.Human) || IsHumanHere(manager, NPCTYPE.Enemy);
    }

    bool IsHumanHere(Manager manager, NPCTYPE kind)
    {
        for (int i = manager.GetNpcCount(kind) - 1; i >= 0; i--)
            if (manager.GetNpcFloorNum(kind, i) == FloorNum) return true;
        return false;
    }

    public void TowardPlyer()
    {
        if (bTurn || MainState is UNITACTION.fall or UNITACTION.damageMove or UNITACTION.damageMoveFall) return;
        if (!bMove)
        {
            if (!bPlayerFind && !run_TargetFloor_Update()) return;
            float x = Tm.Position.X;
            bMove = bBoss || TargetX <= x + SightRight && TargetX >= x - Sight;
            if (!bMove)
            {
                MoveStop();
                return;
            }
            if (!bBoss && !isStuck && sc_UnitAnimation) sc_UnitAnimation.Jolt("notice");
        }
        if (isClimb()) return;
        if (!isNavi())
        {
            if (Manager.Instance.sc_Player) OnNavigation(Manager.Instance.sc_Player.Tm);
            return;
        }
        bPlayerFind = true;
        if (Front_Check(Dir, Info.CollType_Bg) != UNITACTION.stop) Walk();
        else if (ClimbType == ZOMBIETYPE.None || !ClimbEnd_Check()) GiveUp();
    }

    void Walk()
    {
        bFinishMode_Start = isStuck = false;
        float free = FreeWay();
        if (free < Close)
        {
            MainStateChange(UNITACTION.idle, true, "");
            if (free < Crowded && !Rays.Cast(Tm.Position + new Vector3(0, FrontRayList[1], 0), new(-GetUse_Dir(Dir, false), 0, 0), Size.X, Info.CollType_Bg))
                Move(Dir, -StepBack);
            return;
        }
        // who has stopped in a queue waits until there is some room again
        if (MainState == UNITACTION.idle && free < 0.3f) return;
        MainStateChange(UNITACTION.run, true, "");
        Move(Dir, MoveSpeed * MathF.Min(free * 3, 1));
        UnitPos.Z += Math.Clamp(lane - UnitPos.Z, -0.2f * Clock.Delta, 0.2f * Clock.Delta);
    }

    /// <summary>Called by the clips of giants: a foot comes down, and one feels it.</summary>
    public void OnHeavyStep()
    {
        PoolManager.Instance.Show_ObjectPool("fx_land", tm_Chr ? tm_Chr.Position : Tm.Position);
        Manager.Instance.OnCameraShake(0.008f, 0.12f, false);
    }

    /// <summary>Room ahead up to the next one of the crowd, as a part of a body's width: nobody
    /// walks into another, so that each stays a target of its own.</summary>
    float FreeWay()
    {
        int way = GetUse_Dir(Dir, false);
        float free = 1;
        // of two on the very same spot the earlier one goes first
        bool cameFirst = true;
        foreach (var other in Manager.Instance.ZombieList)
        {
            if (other == this)
            {
                cameFirst = false;
                continue;
            }
            float ahead = (other.UnitPos.X - UnitPos.X) * way, width = (Size.X + other.Size.X) * 0.5f * Spacing;
            if (ahead < 0 || ahead == 0 && !cameFirst || ahead > 2 * width || !WaitsFor(other)) continue;
            free = MathF.Min(free, ahead / width - 1);
        }
        return free;
    }

    /// <summary>Not for a tree, one that goes the other way, a much slower one, one that can't go on, or one that stays away to throw.</summary>
    bool WaitsFor(UnitZombie other) => other.bMove && !other.bTree && other.FloorNum == FloorNum && other.Dir == Dir && other.MainState switch
    {
        UNITACTION.death or UNITACTION.sleep => false,
        UNITACTION.idle => !other.isStuck,
        UNITACTION.run => other.MoveSpeed * 1.4f >= MoveSpeed,
        UNITACTION.attack => other.ShotAttack == null,
        _ => true
    };

    /// <summary>Who has landed in the gunner makes room, so that two bodies stay two.</summary>
    void run_Apart()
    {
        var gunner = Manager.Instance.sc_Player;
        if (bAttackDash || GetMoveLerpActive() || !gunner || gunner.FloorNum != FloorNum
            || MainState is not (UNITACTION.idle or UNITACTION.run or UNITACTION.attack)) return;
        float away = UnitPos.X - gunner.UnitPos.X;
        if (MathF.Abs(away) >= (Size.X + gunner.Size.X) * 0.5f) return;
        int way = away != 0 ? MathF.Sign(away) : -GetUse_Dir(Dir, false);
        if (!Rays.Cast(Tm.Position + new Vector3(0, FrontRayList[1], 0), new(way, 0, 0), Size.X, Info.CollType_Bg)) UnitPos.X += way * MakeRoom * Clock.Delta;
    }

    void GiveUp()
    {
        NavigationStop();
        bMove = bPlayerFind = false;
        TargetX = NoTarget;
        isStuck = true;
        MainStateChange(UNITACTION.idle, !bCantGoSActive, "");
        SetCantGo(true);
    }

    /// <summary>The star of who drowns is won.</summary>
    public void run_HeightDeath_Check()
    {
        if (MainState == UNITACTION.death || Tm.Position.Y >= Abyss) return;
        if (go_Star) go_Star.Get<Star>()!.Acquire_Star();
        Object.On = false;
    }
}
