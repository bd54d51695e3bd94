namespace Nightward.Game;

/// <summary>The positions of the item record, 30 numbers that hold one item of a bag. The last one is spare.</summary>
[Agreed]
public static partial class Info
{
    /// <summary>0 and 1 guns, 2 hammer, 3 cap, 4 armour, 5 pants, 6 anything else; -1 is an empty slot.</summary>
    public const int ITEMINFO_ItemType = 0;
    /// <summary>The grade, for runes.</summary>
    public const int ITEMINFO_ItemLv = 1;
    /// <summary>Upgrade steps done at this level.</summary>
    public const int ITEMINFO_UserLvUp = 2;
    public const int ITEMINFO_Skill0 = 3;
    public const int ITEMINFO_Skill1 = 4;
    public const int ITEMINFO_Skill2 = 5;
    public const int ITEMINFO_Skill3 = 6;
    public const int ITEMINFO_AttackType = 7;
    public const int ITEMINFO_Grade = 8;
    /// <summary>-1 unlocked, 1 locked.</summary>
    public const int ITEMINFO_ItemLock = 9;
    public const int ITEMINFO_ItemNum = 10;
    /// <summary>What the timing bar gave at each upgrade step: 0, 1 or 2; -1 not done.</summary>
    public const int ITEMINFO_UpValue0 = 11;
    public const int ITEMINFO_UpValue1 = 12;
    public const int ITEMINFO_UpValue2 = 13;
    public const int ITEMINFO_UpValue3 = 14;
    public const int ITEMINFO_UpValue4 = 15;
    public const int ITEMINFO_UpValue5 = 16;
    public const int ITEMINFO_SkillCount = 17;
    public const int ITEMINFO_ItemCount = 18;
    public const int ITEMINFO_NewAlarm = 19;
    /// <summary>Percent.</summary>
    public const int ITEMINFO_Ability_Hp = 20;
    /// <summary>Percent.</summary>
    public const int ITEMINFO_Ability_Power = 21;
    public const int ITEMINFO_Skill0_Lv = 22;
    public const int ITEMINFO_Skill1_Lv = 23;
    public const int ITEMINFO_Skill2_Lv = 24;
    /// <summary>Game second from which the next level-up is free.</summary>
    public const int ITEMINFO_UpTime = 25;
    /// <summary>Upgrade steps that the item allows.</summary>
    public const int ITEMINFO_UpgradeMax = 26;
    public const int ITEMINFO_ID = 27;
}
