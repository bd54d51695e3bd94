using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A zombie. Its template says what kind it is; each time it is taken from its pool it gets a level and the strengths of its kind.</summary>
public sealed partial class UnitZombie : UnitBase
{
    /// <summary>How far to its left it notices somebody; to its right it always sees farther.</summary>
    public float Sight = 2;
    public float AttackDist = 1;
    /// <summary>Take effect in this order.</summary>
    public List<ZOMBIETYPE> ZombieStrong = [];
    /// <summary>Come before the others, and not in hell, which multiplies health by itself.</summary>
    public List<ZOMBIETYPE> StoryStrong = [];
    public EnemyAttackType[] AttackType = [];
    /// <summary>Turning round starts this attack instead.</summary>
    public bool TurnAttack;
    public int TurnAttack_ShowNum;
    public SceneObject? tm_WeakPoint;
    public SceneObject[] go_WeakPointList = [];
    public List<Box> DamageColl_List = [];
    public SceneObject? go_fx_Stun, go_Mesh;
    public int MoneyCount = 1, ItemDropPercent = 20;
    /// <summary>Chases the gunner only between the same walls.</summary>
    public bool bBlockCheck = true;
    /// <summary>It finishes scripted moves and otherwise stands. Nothing ever ends that: who is to wake up waits in an ambush.</summary>
    public bool Sleep;
    public bool StunActive = true;

    /// <summary>The effect where a shot goes in: what it wears or is made of flies off.</summary>
    public string Struck = "fx_damage01";
    /// <summary>The glow on the floor where a boss is about to strike.</summary>
    public string Threat = "fx_threat";

    // what setting up decides
    [NotAuthored] public int LV;
    [NotAuthored] public readonly Kb_BicInt Hp = new(), HpBase = new(), CurrentHp = new();
    [NotAuthored] public float HpAmount;
    [NotAuthored] public int BasePower_Min, BasePower_Max, Power_Min, Power_Max, WeakPoint_Damage;
    [NotAuthored] public bool bPosionAttack;
    [NotAuthored] public int PosionPower;
    [NotAuthored] public ZOMBIETYPE ClimbType = ZOMBIETYPE.None;
    [NotAuthored] public float BossTime;
    [NotAuthored] public bool bBoss, bTree, bNamed, bInvincibility, bChallenge, bLv_Height;
    [NotAuthored] public bool bItemDrop = true;
    [NotAuthored] public bool bFinishMode, bFinishMode_Start, bCantGoSActive;
    [NotAuthored] public bool bDamageStopDelayActive = true;
    [NotAuthored] public bool bSturnActive_Sub, bWeakPoint;
    [NotAuthored] public SceneObject? tm_WeakPointPos, go_Star;
    /// <summary>Where it waited for the gunner, for as long as it lives.</summary>
    internal ZombiePoint? Home;
    internal ZombieFigure Figure = null!;

    /// <summary>Nothing moves it.</summary>
    internal bool IsAsleep => (Sleep || MainState == UNITACTION.sleep) && !GetMoveLerpActive();

    private protected override Vector3 Strays => Figure.Aside;

    /// <summary>First the way to somebody, then what to do there.</summary>
    public override void Step()
    {
        if (bTree || IsAsleep) return;
        if (Sleep || MainState == UNITACTION.sleep)
        {
            run_MoveLerp();
            run_MoveLerp_Bezier();
            PositionUpdate();
            return;
        }
        if (MainState is UNITACTION.stop or UNITACTION.death)
        {
            run_Throw();
            PositionUpdate();
            return;
        }
        if (bAttack) run_AttackState_Update();
        else if (isNavi())
        {
            NaviNearTarget_CheckTime += Clock.Delta;
            if (NaviNearTarget_CheckTime > 1)
            {
                NaviNearTarget_CheckTime = 0;
                OnNavigation_NearTarget();
            }
            run_Zombie_Navigation();
        }
        else run_TargetX_Update();
        run_SpeechNum_Check();
        run_Fall();
        run_Floor_Check();
        if (MainState == UNITACTION.stop) return;
        if (UpdateStop_Check())
        {
            var manager = Manager.Instance;
            if (!manager.isGamePlay() && !manager.IsWon) return;
            if (!isStun() && Act()) return;
            run_Turn();
            run_Apart();
            run_DamageMove();
        }
        PositionUpdate();
        run_HeightDeath_Check();
    }

    /// <summary>True when the frame is over with it.</summary>
    bool Act()
    {
        if (bAttack)
        {
            run_Hit();
            run_AttackMove();
            run_Dash();
            run_Leap();
            return false;
        }
        switch (MainState)
        {
            case UNITACTION.fall or UNITACTION.down:
                DashStop();
                return false;
            case UNITACTION.moveLerp:
                run_MoveLerp();
                run_MoveLerp_Bezier();
                return false;
            case UNITACTION.OrderMove:
                OrderMove();
                PositionUpdate();
                return true;
        }
        TowardPlyer();
        run_Climb_Check();
        run_Jump();
        run_ClimbEnd();
        if (bBoss) Phase_Check();
        run_Attack_Check();
        return false;
    }

    /// <summary>Only its pool brings a dead one back.</summary>
    public override void MainStateChange(UNITACTION _type, bool _showPlay, string _playShow)
    {
        if (MainState != UNITACTION.death) base.MainStateChange(_type, _showPlay, _playShow);
    }
}
