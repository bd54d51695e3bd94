using Nightward.Engine;

namespace Nightward.Game;

/// A zombie.
public sealed partial class UnitZombie : UnitBase
{
    public float Sight = 2, AttackDist = 1;
    public List<EnumList.ZOMBIETYPE> ZombieStrong = [];
    public EnemyAttackType[] AttackType = [];
    /// Turning round starts this attack.
    public bool TurnAttack;
    public int TurnAttack_ShowNum;
    public SceneObject? tm_WeakPoint;
    public SceneObject[] go_WeakPointList = [];
    public List<Box> DamageColl_List = [];
    public SceneObject? go_fx_Stun, go_Mesh;
    public int MoneyCount = 1, ItemDropPercent = 20;
    /// Chases the gunner only within the same block.
    public bool bBlockCheck = true;
    public bool Sleep;
    public bool StunActive = true;

    [NotAuthored] public int LV;
    [NotAuthored] public readonly Kb_BicInt Hp = new(), HpBase = new(), CurrentHp = new();
    [NotAuthored] public float HpAmount;
    [NotAuthored] public int BasePower_Min, BasePower_Max, Power_Min, Power_Max, WeakPoint_Damage;
    [NotAuthored] public bool bPosionAttack;
    [NotAuthored] public int PosionPower;
    [NotAuthored] public EnumList.ZOMBIETYPE ClimbType = EnumList.ZOMBIETYPE.None;
    [NotAuthored] public float BossTime;
    [NotAuthored] public bool bBoss, bTree, bNamed, bInvincibility, bChallenge, bLv_Height;
    [NotAuthored] public bool bItemDrop = true;
    [NotAuthored] public bool bFinishMode, bFinishMode_Start, bCantGoSActive;
    [NotAuthored] public bool bDamageStopDelayActive = true;
    [NotAuthored] public bool bSturnActive_Sub, bWeakPoint;
    [NotAuthored] public SceneObject? tm_WeakPointPos, go_Star;
    /// Seconds of a turn so far, and its rate.
    [NotAuthored] public float TurnTime, TurnTimMul;
    [NotAuthored] public bool bTurn;
    [NotAuthored] public EnumList.DIR TurnStartDir;

    public void SetInfo() => throw new NotImplementedException();
    public void SetNamed() => throw new NotImplementedException();
    public void ZombieStrong_Init() => throw new NotImplementedException();
    public void SetWeakPointActive(bool _state) { }
    public void SetMeshActive(bool _state) { }
    public void SetAttackTime(float _time) { }
    public void SetAttack_TargetDamageType(float _speedX, float _height, EnumList.UNITACTION _action) { }
    public void SetDashState(float _dashTime, float _speed, float _frontCheckOffsetX, Curve? _curve) { }
    public void SetDashStopAction(EnumList.UNITACTION _action, bool _state) { }
    public void SetDashTargetPos(float _duration) { }
    public void OnTargetPos_Update() { }
}
