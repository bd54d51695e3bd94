namespace Nightward.Game;

/// <summary>Game-wide constants and small rules. Record sizes and positions are part of the save format.</summary>
public static partial class Info
{
    // records
    public const int BaseInfoCount = 30;
    public const int ItemInfoCount = 30;
    public const int PackageInfoCount = 30;
    public const int StoreExchangeInfoCount = 25;
    public const int ChrCount = 1;
    [Agreed] public const int UserInfo_ItemOptionCount = 5;
    public const int LocalCouponCount = 11;
    public const int CODE_Count = 4;

    // bags: a bag is stored as 16 blocks of 4 slots
    public const int InvenTypeCount = 3;
    public const int ItemCount = 16;
    [Agreed] public const int ItemPageCount = 4;
    public const int ItemSaveFileBlock = 4;
    public const int ItemSaveFileBlockCount = 16;
    public const int ItemOverlapCount = 99999;
    public const int EquipCount = 10;
    public const int EquipListCount = 3;

    // items
    public const int ItemUpgradeMaxLv = 6;
    public const int RandomItemLv_Gap = 4;
    public const int ItemDropLv_Max = 7;
    public const int ItemUpgrade_MoneyTypeCount = 3;
    public const int ItemUpgrade_SaveCount = 7;
    public const int ItemUpgrade_BaseItemTypeCount = 5;
    public const int ItemSkill_GroupCount = 3;
    public const int ItemSkill_ItemCount = 5;
    public const int ItemSkill_TypeCount = 10;
    [Agreed] public const int PlayerRandomPowerCount = 50;

    // skills
    public const int SkillCount = 100;
    public const int SkillBonusCount = 30;
    public const int SkillBonusNumCount = 5;
    [Agreed] public const int SkillBonusSocketCount = 5;
    public const int SkillGroupCount = 3;
    [Agreed] public const int SkillUpMax = 10;

    // stages; a stage key comes back every StageKeyRefillTime seconds
    public const int StageBlockCount_Story = 10;
    public const int StageBlockDataCount = 20;
    public const int StageMaxCount = 400;
    public const int StageGroupCount = 5;
    [Agreed] public const int ChargeStageLock = 3;
    [Agreed] public const int StageKey_OnePlay = 3;
    public const int StageKeyMax = 60;
    public const int StageKeyRefillTime = 300;

    // runes and the positions of a rune record
    public const int RuneViewLvMax = 7;
    public const int RuneTotalCount = 30;
    public const int RuneSocketCount = 24;
    public const int RuneSocketInfoCount = 5;
    public const int RuneUpgrade_Price = 5;
    public const int RuneNum_Attack = 100;
    public const int RuneNum_Def = 101;
    public const int RuneNum_Hp = 102;
    public const int RuneNum_Cri = 103;
    public const int RuneNum_Heal_Death = 104;
    public const int RuneNum_Heal_Hit = 105;
    public const int RuneNum_DoublePower = 106;
    public const int RUNEINFO_Num = 0;
    public const int RUNEINFO_Active = 1;
    public const int RUNEINFO_Grade = 2;
    public const int RUNEINFO_Lv = 3;
    [Agreed] public const int RUNEINFO_None = 4;

    // guns, by item number
    public const int GUNNUM_SMG = 1;
    public const int GUNNUM_SHOTGUN = 3;
    public const int GUNNUM_LAZER = 4;

    // money and shop
    [Agreed] public const int BonusMoney = 250;
    public const int Gacha_1_Price = 3000;
    public const int CashBoxValue = 4;
    public const int Card_Mul_0 = 2;
    public const int Card_Mul_1 = 4;

    // what a watched video pays for, and the waits between videos in seconds and minutes
    public const int AD_MONEY = 0;
    public const int AD_CASH = 1;
    public const int AD_REDSTONE = 2;
    public const int AD_KEY = 3;
    public const int AD_SKILLRESET = 4;
    public const int AD_RUNECHANGE = 5;
    public const int AD_KEYCOUNT = 6;
    public const int AD_ITEMUPGRADERESET = 7;
    public const int AD_GACHA_WEAPON = 8;
    public const int AD_GACHA_ARMOR = 9;
    [Agreed] public const int AD_GACHA_RUNE = 10;
    public const int AD_GETITEM_ALL = 11;
    [Agreed] public const int AD_VideoTime_MoneyMul = 420;
    [Agreed] public const int AD_VideoTimeMinute_MoneyMul = 7;
    [Agreed] public const int AD_VideoTime_Reset = 900;

    // languages: the column order of every text row
    public const int LANGUAGE_ENGLISH = 0;
    [Agreed] public const int LANGUAGE_CHINESE_SIMPLIFIED = 1;
    [Agreed] public const int LANGUAGE_JAPAN = 2;
    [Agreed] public const int LANGUAGE_RUSSIAN = 3;
    public const int LANGUAGE_KOREA = 4;
    public const int LANGUAGE_CHINES_TRADITIONAL = 5;

    // controls
    public const int CTL_NEW = 0;
    public const int CTL_OLD = 1;
    [Agreed] public const bool AutoMove = false;

    // stage missions
    public const int StageMission_EnemyPower_X5 = 1;
    public const int StageMission_EnemyHp_X5 = 2;
    public const int StageMission_Timeattack = 3;
    public const int StageMission_NoBandage = 4;
    public const int StageMission_NoAutuRecharge = 5;
    public const int StageMission_OneKill = 6;
    public const int StageMission_OneGun = 7;
    public const int StageMission_HpDecrease = 8;
    public const int StageMission_DamageMoney = 9;
    public const int StageMission_DamageJump = 10;
    public const int StageMission_BulletMul = 11;
    public const int StageMissionNormalStage_AttackHpMul = 3;

    public static readonly float CameraSize = 1.7f;
    [Agreed] public static readonly int[] ClimbCheckValue = [2, 10, 20, 100, 200];
    public static readonly float FloorHeight = 1.5f;
    public static readonly float ZombieUpdateStopDist = 10;
    public static readonly float ZombieHideDist = 24;
    public static readonly int HammerGunLoadAmount = 15;
    [Agreed] public static readonly float ArmorGunLoadTime = 15;
    public static readonly float AutoHealTime = 2;

    public static readonly int EventKeyCount = 1000;
    public static readonly int AchievementsCount = 20;
    public static readonly int TotalQuestCount = 40;
    public static readonly int TotalMissionCount = 10;
    public static readonly int TotalChallengeCount = 60;
    public static readonly int QuestTypeCount = 4;
    public static readonly int AdTimeCount = 20;
    public static readonly int Costume_AbilityCount = 30;
    public static readonly int CostumeCount = 20;
    public static readonly int CostumeViewCount = 5;
    public static readonly int TutoCount = 30;
}
