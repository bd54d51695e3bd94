using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>How a zombie comes out of its pool: its level, its strengths, and what it forgets when it goes back.</summary>
public sealed partial class UnitZombie
{
    const int NextLevelAfter = 5, HighLevelAfter = 100, HighLevel = 3, NamedRow = 494;
    const int Ordinary = 0, Higher = 1, Highest = 2;

    /// <summary>Which of the stage's base values it has: decided once per life, as the stage counts its zombies.</summary>
    int statSlot = -1;

    public override void Created()
    {
        base.Created();
        MainState = UNITACTION.sleep;
        if (!go_Mesh && Object.GetBelow<Figure>() is { } body) go_Mesh = body.Object;
        Figure = Get<ZombieFigure>() is { } own ? own : Object.Add<ZombieFigure>();
        // what is too low for a tall one to run into, it steps onto
        foreach (var ray in tm_Ray) ray.LocalPosition = ray.LocalPosition with { Y = MathF.Max(ray.LocalPosition.Y, FrontRayList[1] + 0.01f) };
    }

    public override void Shown()
    {
        // pools are filled while the player logs in
        if (Manager.Instance.Mode == MENU.Login) return;
        SetUnitPos(Tm.Position);
        WeakPoint_Init();
        Tm.Rotation = Turn.Degrees(0, Rng.Int(0, 360), 0);
        Init();
        statSlot = -1;
        SetInfo();
        bFinishMode_Start = bItemSiren = bMove = bTurn = isStuck = false;
        ForgetAttack();
        Down = false;
        FallSpeedAdd = 0;
        ActionPage = 0;
        bNextPlayShow = bDownShow = false;
        lane = Rng.Float(-LaneWidth, LaneWidth);
        if (sc_UnitAnimation && sc_UnitAnimation.sc_Ani) sc_UnitAnimation.sc_Ani.Phase = (lane / LaneWidth + 1) / 2;
        Figure.Appear();
        Manager.Instance.AddZombie(this);
        HideLinkFx();
        DamageColl_Active(true);
        if (go_fx_Stun) go_fx_Stun.On = false;
        bSturnActive_Sub = StunActive;
        KB_StopCoroutine(co_ItemActive);
        KB_StopCoroutine(co_FIreDamage);
        KB_StopCoroutine(co_LightingDamage);
        KB_StopCoroutine(co_AddSpeed);
        KB_StopCoroutine(co_StunObj);
    }

    public override void Hidden()
    {
        if (!tm_Chr) Log.Error("tm_ChrMash NULL : " + Object.Name);
        Dir = DIR.Right;
        ClimbType = ZOMBIETYPE.None;
        Event_Death.Clear();
        TargetX = NoTarget;
        bNamed = bBoss = bPlayerFind = bChallenge = IsThrown = isBurst = false;
        bItemDrop = bDamageStopDelayActive = true;
        Home = null;
        if (go_Star) go_Star.Destroy();
        go_Star = null;
        DropHpBar();
        HideLinkFx();
        NavigationStop();
        Show_Clear();
        for (int i = 0; i < go_WeakPointList.Length; i++) go_WeakPointList[i].On = true;
        MainState = UNITACTION.sleep;
        if (Manager.Living is { } manager) manager.DelZombie(this);
    }

    /// <summary>A star makes it one that stands out.</summary>
    public void SetNamed()
    {
        bNamed = true;
        SetInfo();
    }

    /// <summary>Level, health and power. A second call in the same life only works out the strengths anew.</summary>
    public void SetInfo()
    {
        var manager = Manager.Instance;
        bBoss |= ZombieStrong.Contains(ZOMBIETYPE.Boss);
        bTree |= ZombieStrong.Contains(ZOMBIETYPE.Tree);
        if (manager.QuestChallenge)
        {
            bItemDrop = false;
            bChallenge = true;
        }
        int group = bChallenge ? 0 : manager.GetGroupNum();
        if (statSlot < 0) TakeLevel(manager);
        TakeBaseStats(manager, group);
        (Power_Min, Power_Max) = (BasePower_Min, BasePower_Max);
        HpBase.Set(Hp);
        FillHealth();
        MoveSpeed = Rng.Float(MoveSpeed_Run.X, MoveSpeed_Run.Y);
        MoveAddSpeed = 0;
        bFinishMode = bInvincibility = false;
        Strikes = 0;
        ZombieStrong_Init();
        TakeMission(manager, group);
        if (bLv_Height && manager.isGamePlay()) ui_HpUpdate();
    }

    void TakeLevel(Manager manager)
    {
        if (bChallenge)
        {
            var challenge = Data_Manager.Instance.Info_QuestChallenge[Data_Manager.Instance.ChallengeRound];
            LV = Data_Manager.Instance.ChallengeType != 0 ? challenge.Lv_1 : challenge.Lv_0;
        }
        else LV = (int)(csKey.GetInt(csKey.PP_SCENENUM) * 0.5f);
        bLv_Height = !bTree && !bBoss && bItemDrop && manager.GetCurrentStageNum() >= 1
            && manager.ZombieLvCheck_Height >= HighLevelAfter && !manager.bZombie_DropRare;
        if (bLv_Height)
        {
            LV += HighLevel;
            manager.ZombieLvCheck_Height = 0;
            manager.bZombie_DropRare = true;
            statSlot = Highest;
            return;
        }
        manager.ZombieLvCheck_Height++;
        if (bBoss || manager.ZombieLvCheck <= NextLevelAfter)
        {
            manager.ZombieLvCheck++;
            statSlot = Ordinary;
            return;
        }
        LV++;
        manager.ZombieLvCheck = 0;
        statSlot = Higher;
    }

    /// <summary>The first one of each kind works them out for all that follow.</summary>
    void TakeBaseStats(Manager manager, int group)
    {
        if (!manager.GetZombieStat(statSlot))
        {
            int stage = manager.GetStageLv();
            Info.GetZombieLvPower(stage, group, LV, out int most, out int least);
            Hp.Set(Info.GetZombieLvHp(stage, group, LV));
            if (bLv_Height)
            {
                bool hell = group is 1 or 3;
                if (!hell) most *= Factor(0);
                Hp.SetMul(Factor(hell ? 3 : 2));
            }
            manager.SetZombieStat(statSlot, least, most, Hp);
        }
        BasePower_Min = manager.GetZombieStat_PowerMin(statSlot);
        BasePower_Max = manager.GetZombieStat_PowerMax(statSlot);
        Hp.Set(manager.GetZombieStat_Hp(statSlot));

        // an empty cell must not make a zombie without health
        static int Factor(int column) => Math.Max((int)Data_Manager.GetDataValue(NamedRow, column), 1);
    }

    void TakeMission(Manager manager, int group)
    {
        if (manager.StageMission)
        {
            int times = Info.GetTimesStronger(group, manager.StageMission_TargetCount);
            if (manager.StageMission_Type == Info.StageMission_EnemyPower_X5)
            {
                Power_Min *= times;
                Power_Max *= times;
            }
            else if (manager.StageMission_Type == Info.StageMission_EnemyHp_X5)
            {
                Hp.SetMul(times);
                FillHealth();
            }
        }
        else if (csKey.GetInt(csKey.PP_STAGEMODE) == csKey.STAGEMODE_CHALLENGE && Data_Manager.Instance.ChallengeType == 1)
        {
            Power_Min = (int)(Power_Min * 1.5f);
            Power_Max = (int)(Power_Max * 1.5f);
        }
    }

    void FillHealth()
    {
        CurrentHp.Set(Hp);
        HpAmount = 1f / Math.Max(Hp.GetHp(), 1);
    }

    public void Hp_Add(float _mul)
    {
        Hp.AddCount(HpBase.GetMul_float(_mul));
        FillHealth();
    }

    public void Power_Add(float _mul)
    {
        Power_Min += (int)(BasePower_Min * _mul);
        Power_Max += (int)(BasePower_Max * _mul);
    }

    public void ZombieStrong_Init()
    {
        bCantGoSActive = Action_Jump = bTree = StunActive = bPosionAttack = false;
        BossTime = 0;
        WeakPoint_Damage = Def = PosionPower = 0;
        if (!Manager.Instance.InHell) StoryStrong.ForEach(SetZombieStrong);
        for (int i = 0; i < ZombieStrong.Count; i++) SetZombieStrong(ZombieStrong[i]);
    }

    public void SetZombieStrong(ZOMBIETYPE _type)
    {
        switch (_type)
        {
            case ZOMBIETYPE.Hp_0_1: Hp_Add(bNamed ? 1 : 0.5f); break;
            case ZOMBIETYPE.Hp_1_0: Hp_Add(1); break;
            case ZOMBIETYPE.Hp_2_0: Hp_Add(2); break;
            case ZOMBIETYPE.Hp_4_0: Hp_Add(4); break;
            case ZOMBIETYPE.Hp_10_0: Hp_Add(10); break;
            case ZOMBIETYPE.Hp_15_0: Hp_Add(15); break;
            case ZOMBIETYPE.Hp_20_0: Hp_Add(20); break;
            case ZOMBIETYPE.Hp_30_0: Hp_Add(30); break;
            case ZOMBIETYPE.Hp_50_0: Hp_Add(50); break;
            case ZOMBIETYPE.Hp_70_0: Hp_Add(70); break;
            case ZOMBIETYPE.Power_1_2: Power_Add(1.2f); break;
            case ZOMBIETYPE.Power_1_5: Power_Add(1.5f); break;
            case ZOMBIETYPE.Power_1_7: Power_Add(1.7f); break;
            case ZOMBIETYPE.Power_2_0: Power_Add(2); break;
            case ZOMBIETYPE.Power_3_0: Power_Add(3); break;
            case ZOMBIETYPE.Power_4_0: Power_Add(4); break;
            case ZOMBIETYPE.Power_5_0: Power_Add(5); break;
            case ZOMBIETYPE.Speed_1_0: MoveSpeed = 1; break;
            case ZOMBIETYPE.Speed_2_0: MoveSpeed = 2; break;
            case ZOMBIETYPE.Speed_3_0: MoveSpeed = 3; break;
            case ZOMBIETYPE.Sight_1_0: Sight = 1; break;
            case ZOMBIETYPE.Sight_2_0: Sight = 2; break;
            case ZOMBIETYPE.Sight_3_0: Sight = 3; break;
            case ZOMBIETYPE.Sight_4_0: Sight = 4; break;
            case ZOMBIETYPE.WeakPoint_AddDamage_2: WeakPoint_Damage += 2; break;
            case ZOMBIETYPE.WeakPoint_AddDamage_4: WeakPoint_Damage += 4; break;
            case ZOMBIETYPE.WeakPoint_AddDamage_8: WeakPoint_Damage += 8; break;
            case ZOMBIETYPE.WeakPoint_Def_2: WeakPoint_Damage -= 2; break;
            case ZOMBIETYPE.WeakPoint_Def_5: WeakPoint_Damage -= 5; break;
            case ZOMBIETYPE.FinshMode_0 or ZOMBIETYPE.FinshMode_1: bFinishMode = true; break;
            case ZOMBIETYPE.ClimbOnlyEnd or ZOMBIETYPE.ClimbStart_End or ZOMBIETYPE.ClimbAll: ClimbType = _type; break;
            case ZOMBIETYPE.Jump: Action_Jump = true; break;
            case ZOMBIETYPE.Stun: StunActive = true; break;
            case ZOMBIETYPE.PosionPower_0_5: AddPoison(0.05f); break;
            case ZOMBIETYPE.PosionPower_1_0: AddPoison(0.1f); break;
            case ZOMBIETYPE.CantGo: bCantGoSActive = true; break;
            case ZOMBIETYPE.Weakpoint_StartHide: SetWeakPointActive(false); break;
            case ZOMBIETYPE.DamageStopDelay_Off: bDamageStopDelayActive = false; break;
            case ZOMBIETYPE.BossTime_30: BossTime += 30; break;
            case ZOMBIETYPE.BossTime_60: BossTime += 60; break;
            case ZOMBIETYPE.BossTime_120: BossTime += 120; break;
            case ZOMBIETYPE.Boss: AnnounceBoss(); break;
            case ZOMBIETYPE.Invincibility:
                bInvincibility = true;
                LV = 999;
                break;
            case ZOMBIETYPE.Tree:
                bTree = true;
                Tm.Rotation = Quaternion.Identity;
                break;
        }
    }

    /// <summary>A part of the power that it has so far.</summary>
    void AddPoison(float part)
    {
        bPosionAttack = true;
        PosionPower = Math.Max(1, PosionPower + (int)(part * Power_Max));
    }

    void AnnounceBoss()
    {
        bBoss = true;
        var display = Manager.Instance.sc_Ui_InGameInfo;
        if (!display) return;
        display.OnBossHp_Init(true, Hp);
        display.OnBossTimer_Init(BossTime);
    }

    public void WeakPoint_Init()
    {
        bWeakPoint = tm_WeakPoint;
        tm_WeakPointPos = tm_WeakPoint && tm_WeakPoint.ChildCount > 0 ? tm_WeakPoint.Child(0) : tm_WeakPoint;
    }

    /// <summary>The marks of its weak point; the dead keep what they show.</summary>
    public void SetWeakPointActive(bool _state)
    {
        if (!bWeakPoint || !isLife()) return;
        for (int i = 0; i < go_WeakPointList.Length; i++) go_WeakPointList[i].On = _state;
    }

    /// <summary>Zombies never vanish.</summary>
    public void SetMeshActive(bool _state) { }

    [Agreed]
    public void ChrMesh_Serch()
    {
        for (int i = 0; i < Tm.ChildCount; i++)
            if (Tm.Child(i).GetBelow<FigureAnimator>())
            {
                tm_Chr = Tm.Child(i);
                return;
            }
    }
}
