using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A human: a companion of the gunner or a hostile one. It walks, jumps, climbs and shoots by simple rules; shows switch them on and off.</summary>
public sealed partial class UnitNpc : UnitPlayer
{
    // what it may do; hides the gunner's fields of these names, which tell what goes on
    public new bool bAttack = true, bHammer = true;
    public bool bJump = true, bClimb = true;
    public bool bEnemy;
    /// <summary>`Left` and `Right` walk there, `Follow` follows the gunner, anything else stands.</summary>
    public DIR MoveType = DIR.Right;
    public float FollowDist = 1;
    /// <summary>Rests while it is farther ahead of the gunner.</summary>
    public float StopDist = 5;
    [Agreed] public float Sight = 1, RandomAttackDist = 5;
    /// <summary>A companion that walks on while it shoots.</summary>
    public bool AttackMove = true;
    public List<NPCOPTION> NpcOption = [];
    public UnitNpcInfo? sc_UnitNpcInfo;

    // the companion who can be called
    public bool SkillNpc, SkillNpc_CreateTreeBtn;
    /// <summary>Only here for a while: it loses health until it leaves.</summary>
    public bool bSpawn;
    public float SpawnTime;
    public int SpawnNpc_TimeDamage;
    public int ui_CreateBtnNum = -1;

    public bool MoveState = true;
    public int NpcMove_OnKeyNum;
    public bool bWatingPlayer;
    public float WatingPlayer_Dist = 1;
    public int WationgPlayer_KeyNum;
    public SHOWNPCEVENTKEY WatingPlayerType = SHOWNPCEVENTKEY.Npc_WatingPlayer_Dist;

    [NotAuthored] public bool bUpdate, bNpcInit, bOption_PosZ_Lock_15;
    [NotAuthored] public float OldPosX, HpAmount;
    [NotAuthored] public ui_HpBar? sc_HpBar;
    [NotAuthored] public Sequence? co_FIreDamage, co_CreateTree;
    /// <summary>A star of the stage that it carries.</summary>
    [NotAuthored] public Star? sc_Star;

    NPCTYPE Side => bEnemy ? NPCTYPE.Enemy : NPCTYPE.Human;

    /// <summary>Without his companion the gunner gives up.</summary>
    private protected override bool DeathEndsGame => !bEnemy;

    private protected override float Patience => 3.1f;

    /// <summary>Until it comes it stands on no floor, so that nobody goes for it.</summary>
    public UnitNpc() => FloorNum = -1;

    public override void Shown()
    {
        base.Shown();
        if (Manager.Living is not { } manager) return;
        sc_Star = Get<Star>();
        TargetTag = bEnemy ? NPCTYPE.All : NPCTYPE.Enemy;
        manager.AddNpc(Side, this);
        if (!sc_ItemAttach) sc_ItemAttach = Object.GetBelow<ItemAttach>();
        bNpcInit = true;
        KB_StopCoroutine(co_FIreDamage);
        KB_StopCoroutine(co_CreateTree);
        SetUnitPos(Object.Position);
        Init();
        bOption_PosZ_Lock_15 = NpcOption.Contains(NPCOPTION.PosZ_Lock_15);
    }

    public override void Hidden()
    {
        if (Manager.Living is not { } manager) return;
        manager.DelNpc(Side, this);
        StopTakingPart();
        FloorNum = -1;
    }

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.isGamePlay())
        {
            if (!manager.IsWon) return;
            if (manager.EndMoveDir != DIR.None) Move_Update(manager.EndMoveDir);
        }
        if (MainState == UNITACTION.death)
        {
            SinkToFloor();
            return;
        }
        if (!manager.GetNpcActive())
        {
            MoveStop();
            MainStateChange(UNITACTION.idle, true, "");
            return;
        }
        run_SpeechNum_Check();
        run_Pastimes(!NearestDanger());
        if (run_SpawnTime()) return;
        if (bWatingPlayer)
        {
            run_WatingPlayer();
            return;
        }
        if (!run_UpdateCheck()) return;

        blocked = false;
        if (MainState is UNITACTION.idle or UNITACTION.run)
        {
            blocked = Npc_Front_Check() == UNITACTION.stop | Npc_Gap_Check() == UNITACTION.stop;
            run_Attack_Check();
        }
        run_NpcClimb_Check();
        Walk();
        if (MainState == UNITACTION.stop) run_DamageFly();
        else
        {
            run_Jump();
            run_Fall();
            run_Floor_Check();
            run_MoveLerp();
            run_ClimbEnd();
            run_AttackState_Update();
            if (!SkillNpc) run_ClimbFront_Check();
        }
        if (!SkillNpc) run_DamageMove();
        run_Zombie_PlayerPosCheck();
        PositionUpdate();
        TakePart();
        run_Hidden();
        run_FigurePlace();
        run_Shade();
        run_UpperBody();
        if (bOption_PosZ_Lock_15 && tm_Chr) tm_Chr.Position = Tm.Position with { Z = 15 };
    }

    void Walk()
    {
        if (isClimb_LR() || GetMoveLerpActive()) return;
        if (Dir is DIR.Left or DIR.Right) heading = Dir;
        float from = UnitPos.X;
        if (!isAttack())
        {
            run_Navigation();
            if (bEnemy) EnemyMove();
            else NpcMove();
        }
        else if (AttackMove) NpcMove();
        if (UnitPos.X != from || Clock.Delta == 0) return;
        if (MainState == UNITACTION.run) MoveStop();
        else if (isClimb_Front() || isClimb_Front_LR()) LeaveFrontWall();
    }

    /// <summary>Stands and shoots until the gunner has come, or a story key is set.</summary>
    void run_WatingPlayer()
    {
        var manager = Manager.Instance;
        bool over = WatingPlayerType == SHOWNPCEVENTKEY.Npc_WatingPlayer_KeyNum
            ? manager.GetEventKey(WationgPlayer_KeyNum) == 1
            : manager.GetPlayerFloorNum() == FloorNum && MathF.Abs(manager.GetPlayerPosX() - UnitPos.X) < WatingPlayer_Dist;
        if (over) bWatingPlayer = false;
        else if (MainState == UNITACTION.run) MoveStop();
        run_Jump();
        run_Fall();
        run_Floor_Check();
        run_Zombie_PlayerPosCheck();
        run_AttackState_Update();
        if (!isAttack()) run_Attack_Check();
        PositionUpdate();
    }

    /// <summary>Rests far ahead of the gunner.</summary>
    bool run_UpdateCheck()
    {
        float player = Manager.Instance.GetPlayerPosX();
        bUpdate = UnitPos.X < player + StopDist;
        if (bUpdate) return true;
        MoveStop();
        if (player > UnitPos.X + Info.ZombieHideDist) Object.On = false;
        return false;
    }

    public bool GetActive() => Object.On;

    public void SetMoveActive(bool _state, int _keyNum)
    {
        MoveState = _state;
        NpcMove_OnKeyNum = _keyNum;
    }

    public void SetAttackActive(bool _state) => bAttack = _state;

    public void SetNpcState(bool _attack, bool _hammer, bool _jump, bool _climb)
    {
        bAttack = _attack;
        bHammer = _hammer;
        bJump = _jump;
        bClimb = _climb;
    }

    public void SetMoveType(DIR _dir) => MoveType = _dir;

    /// <summary>The value is a distance in tenths or the number of a story key.</summary>
    public void SetWatingPlayer(SHOWNPCEVENTKEY _type, int _value)
    {
        WatingPlayerType = _type;
        bWatingPlayer = true;
        WatingPlayer_Dist = _value * 0.1f;
        WationgPlayer_KeyNum = _value;
    }

    [Agreed]
    public void SetNpcOption(NPCOPTION _option)
    {
        if (_option == NPCOPTION.PosZ_Lock_15) bOption_PosZ_Lock_15 = true;
    }

    /// <summary>1 hands the carried star over, 0 takes it away.</summary>
    public void OnStarAction(int _action)
    {
        if (!sc_Star) return;
        if (_action == 1) sc_Star.Acquire_Star();
        else if (_action == 0) sc_Star.Object.On = false;
    }
}
