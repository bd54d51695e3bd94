using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The gunner: two guns, a hammer, items, armour and hit points on top of a unit. Humans derive from it.</summary>
public partial class UnitPlayer : UnitBase
{
    /// <summary>The first shot of a pull, the extra shot of a double attack, and a shot without damage.</summary>
    [Agreed] public const int ATTACK_TYPE_NORMAL = 0, ATTACK_TYPE_SHADOW = 1, ATTACK_TYPE_GUNSKILL = 2;
    const int Slots = 2, RolledPowers = 50;

    // the figure, as authored
    /// <summary>Plays the shows of the upper body.</summary>
    public ShowPlay? sc_LayerShowPlay;
    public SceneObject? tm_AimStart;
    /// <summary>The muzzle of each gun.</summary>
    public SceneObject?[] tm_AimEnd = new SceneObject?[Slots];
    /// <summary>Dust of the feet.</summary>
    public SceneObject? go_fx_Move;
    public ItemAttach? sc_ItemAttach;
    /// <summary>Height over seconds of being thrown.</summary>
    public Curve? DamageMoveCuve;

    // controls
    [Agreed] public Vector3 AimEndPos;
    [Agreed] public DIR EasyAttachDir;
    public bool bBtnAttack;
    public NPCTYPE TargetTag = NPCTYPE.Enemy;
    public CTLTYPE CtlType = CTLTYPE.Detail;
    public bool bAutoNextAttack;
    public int AutoNextCount, AutoNextBtnNum;

    // guns by slot; the kind of a gun is its item number, -1 for an empty slot
    public int[] GunNum = [-1, -1], AttackType = [-1, -1];
    [NotAuthored] public Kb_BicInt[] Power_Min = Zeros(Slots), Power_Max = Zeros(Slots);
    /// <summary>Shot powers, drawn in advance.</summary>
    [NotAuthored] public Kb_BicInt[] Random_Power0 = Zeros(RolledPowers), Random_Power1 = Zeros(RolledPowers);
    public int RandomPowerNum;
    public float[] GunDelay = new float[Slots], GunWeakPoint_Power = new float[Slots], GunStun = new float[Slots];
    public bool[] GunBulletRechargeLock = new bool[Slots], GunBulletRechargeState = new bool[Slots];
    public int[] GunBulletRecharge = new int[Slots];
    public float[] GunBulletRechargeTime = new float[Slots], GunBulletRechargeTimeMul = new float[Slots], GunBulletRechargeTimeEnd = new float[Slots];
    public bool[] JumpShot = new bool[Slots];
    public float[] JumpShotPower = new float[Slots], ShadowPowerValue = new float[Slots], PowerMul = new float[Slots];
    /// <summary>Chances in percent.</summary>
    [Agreed]
    public int[] DoubleAttackValue = new int[Slots], ThreeAttackValue = new int[Slots], FireAttackValue = new int[Slots],
        SlowAttackValue = new int[Slots], DoublePowerValue = new int[Slots];
    /// <summary>The power of the hit being resolved.</summary>
    [NotAuthored] public Kb_BicInt Power = new();
    public int OneShot_BulletCount, ShotCount = 1;
    /// <summary>Effects by hit kind; the first one also marks misses.</summary>
    public string[] ShowFx_attack_w =
        ["fx_weapon0_hit", "fx_weapon0_hit", "fx_weapon0_hit", "fx_weapon0_hit", "fx_weapon0_hit", "fx_weapon0_hit", "fx_ElectricDamage_01"];

    // bullets by gun kind
    public int[] BulletCount = new int[GunKinds], CurrentBulletCount = new int[GunKinds], CurrentBulletCount_Recharge = new int[GunKinds];
    public int Magazine = 1, CurrentMagazine;
    [Agreed] public float GunLoad = 1, AutoGunReloadValue, EventGunReloadValue;
    /// <summary>The magazine item makes the guns faster.</summary>
    public bool Skill_Etc_SpeedMul;
    public float Skill_Etc_SpeedMulTime;

    // hammer
    public bool bHammer;
    [NotAuthored] public Sequence? co_Hammer, co_HammerObjHit;
    public HAMMERTYPE HammerType = HAMMERTYPE.None;
    public int HammerNum, HammerPower_Min = 1, HammerPower_Max = 1, HammerDoorPower = 1, HammerEtcPower, HammerBulletAmount;
    public float HammerDelay = 1, HammerExtent = 1, HammerStun = 1, Hammer_PowerMul;
    /// <summary>What the hammer adds to the gun of its number.</summary>
    [NotAuthored] public Kb_BicInt HammerAdd_Power_Min = new(), HammerAdd_Power_Max = new();

    // health and protection
    public ARMORTYPE ArmorType;
    public int Hp = 10, h_CurrentHp = 10, AutoHeal = 100, DodgePercent;
    /// <summary>The share of his health that he has, and the health that it came to when he last changed.</summary>
    double healthShare;
    int healthWhenDressed;
    public float HpMul, AutoHealTime;
    public bool bNoDamage = true, bResurrection_NoDamage = true;
    public float NoDamageTime, Resurrection_NoDamageTime;
    public bool bDamageFly;
    public float DamageMove_FlyHeightY;
    public int Rune_Heal_Hit, Rune_Heal_Deat;

    // items
    public bool bItem;
    [NotAuthored] public Sequence? co_Item;
    public ETC_ITEMTYPE ItemType = ETC_ITEMTYPE.None;
    [Agreed] public float ItemPower_Min = 1, ItemPower_Max = 1, ItemTime = 25;
    /// <summary>The selected entry of the carried items.</summary>
    public int EtcItem = 1;
    public List<Skill_Manager.SKILL> EtcItem_List = [];
    public List<float> EtcItem_Time_List = [];
    public int EtcItem_MagizineCount, EtcItem_MineCount, EtcItem_BandageCount;
    [NotAuthored] public Kb_BicInt EtcItem_Mine_PowerMin = new(), EtcItem_Mine_PowerMax = new();

    // surroundings
    /// <summary>Zombies on the same floor, found anew in every frame.</summary>
    [NotAuthored] public List<UnitZombie> ZombieNearCheckList = [];
    [Agreed, NotAuthored] public List<UnitNpc> NpcEnemyNearCheckList = [];
    [NotAuthored] public PushObj? sc_PushObj;
    /// <summary>The highest front ray that a crouching body still has.</summary>
    public int RaySitNum;
    public bool[] bFront_Check_Coll = new bool[5], bFront_Check_Climb = new bool[5];

    static int GunKinds => Info.GetItemType_ItemCount(0);

    static Kb_BicInt[] Zeros(int count) => [.. Enumerable.Range(0, count).Select(_ => new Kb_BicInt())];
}
