namespace Nightward.Game;

/// <summary>The enumerations that all of the game shares. Saves and content hold their numbers: never renumber.</summary>
public static partial class EnumList
{
    /// <summary>Positions of the player's base record.</summary>
    public enum BASEINFOTYPE
    {
        StageKey, Current_GroupNum, Current_0_Stage, CardMul2, Money, StageLv_0, RuneViewLv, CardMul3, MissionClearNum,
        CashCount, ExchangeUseTime, CostumeNum, ChallengeNum, CostumeBagNum, QuestMission_Num0, QuestMission_Num1,
        Store_PackageSaleNum_0, Store_PackageSaleNum_1, AdPass, Card_Cash, QuestMission_Num0_Value,
        QuestMission_Num1_Value, MoneyX2, CreateLv,
        StoneRedMail, GiftsOwed, GiftBoxes, FilmsSeen
    }

    /// <summary>Positions of the package record.</summary>
    public enum PACKAGEINFO
    {
        Day_Key_0, Day_KeyCheck_0, Day_Key_Deadline_0, Day_Key_1, Day_KeyCheck_1, Day_Key_Deadline_1, Day_Cash_0,
        Day_CashCheck_0, Day_Cash_DeadLine_0, Day_Cash_1, Day_CashCheck_1, Day_Cash_DeadLine_1
    }

    /// <summary>Equipment slots, which are also the item types of the item record.</summary>
    public enum EQUIPWEAPON
    {
        Gun_0, Gun_1, Hammer, cap, Armor, pants, Etc, Bag, None = 10
    }

    /// <summary>The three bags.</summary>
    public enum BAGMENU
    {
        Weapon, Armor, Etc
    }

    /// <summary>Item numbers of consumables, currencies and runes.</summary>
    public enum ETC_ITEMTYPE
    {
        Bandage, Magazine, Mine, Bolt, Cash, Ston_Blue, Ston_Red, Money, StageKey, Card_Cash = 14, Card_0, Card_1,
        Rune_Attack = 100, Rune_Def, Rune_Hp, Rune_Heal_Death = 104, Rune_Heal_Hit, Rune_DoublePower, None = 99999
    }

    /// <summary>Currency kinds.</summary>
    [Agreed]
    public enum NIGHTWARD2_MONEY
    {
        Money, Cash, Stone_Blue, Stone_Red, Bolt, Magazine
    }

    /// <summary>Upgradeable stats.</summary>
    [Agreed]
    public enum UPGREADTYPE
    {
        Hp, Heal, Armor_Def, Gun_Power, Gun_Count, Hammer_Power, Hammer_Stun
    }

    /// <summary>Hammer effect kinds of the player unit.</summary>
    public enum HAMMERTYPE
    {
        None = -1, Base, Fire, Light, Heal, Bullet
    }

    /// <summary>Armour effect kinds of the player unit.</summary>
    public enum ARMORTYPE
    {
        Base, AutoHeal, AutoReload = 4
    }

    /// <summary>Achievement counters.</summary>
    public enum ACHIEVEMENTS
    {
        Item_collecting, Star_collecting, Zombie_hunter
    }

    /// <summary>Quest kinds.</summary>
    public enum QUESTLIST
    {
        Kill_Z80, Kill_Z500, Kill_Z1300, WeakPoint_Damage, WeakPoint_Death, SpeedClear, Card3, Card5, Collect_Gun = 10,
        Collect_Hammer, Collect_Hat, Collect_Top, Collect_Down, Collect_Rune, Collect_StarNor, Collect_StarRare,
        Collect_Magic, Collect_Rare, Time10, Time40, Time150, None = 9999
    }
}
