namespace Nightward.Game;

/// The positions of the item record, 30 numbers that hold one item of a bag. The last one is spare.
public static partial class Info
{
    /// 0 and 1 guns, 2 hammer, 3 cap, 4 armour, 5 pants, 6 anything else; -1 is an empty slot.
    public const int ITEMINFO_ItemType = 0;
    /// The grade, for runes.
    public const int ITEMINFO_ItemLv = 1;
    /// Upgrade steps done at this level.
    public const int ITEMINFO_UserLvUp = 2;
    public const int ITEMINFO_Skill0 = 3;
    public const int ITEMINFO_Skill1 = 4;
    public const int ITEMINFO_Skill2 = 5;
    public const int ITEMINFO_Skill3 = 6;
    public const int ITEMINFO_AttackType = 7;
    public const int ITEMINFO_Grade = 8;
    /// -1 unlocked, 1 locked.
    public const int ITEMINFO_ItemLock = 9;
    public const int ITEMINFO_ItemNum = 10;
    /// What the timing bar gave at each upgrade step: 0, 1 or 2; -1 not done.
    public const int ITEMINFO_UpValue0 = 11;
    public const int ITEMINFO_UpValue1 = 12;
    public const int ITEMINFO_UpValue2 = 13;
    public const int ITEMINFO_UpValue3 = 14;
    public const int ITEMINFO_UpValue4 = 15;
    public const int ITEMINFO_UpValue5 = 16;
    public const int ITEMINFO_SkillCount = 17;
    public const int ITEMINFO_ItemCount = 18;
    public const int ITEMINFO_NewAlarm = 19;
    /// Percent.
    public const int ITEMINFO_Ability_Hp = 20;
    /// Percent.
    public const int ITEMINFO_Ability_Power = 21;
    public const int ITEMINFO_Skill0_Lv = 22;
    public const int ITEMINFO_Skill1_Lv = 23;
    public const int ITEMINFO_Skill2_Lv = 24;
    /// Game second from which the next level-up is free.
    public const int ITEMINFO_UpTime = 25;
    /// Upgrade steps that the item allows.
    public const int ITEMINFO_UpgradeMax = 26;
    public const int ITEMINFO_ID = 27;
}
