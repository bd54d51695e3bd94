namespace Nightward.Game;

/// <summary>What a skill's level is worth, by the balance table.</summary>
public sealed partial class Skill_Manager
{
    /// <summary>The skill's row of the balance table, 0 for none.</summary>
    public static int GetDataNum(SKILL type, int skillNum)
    {
        int item = skillNum - (int)type;
        return type switch
        {
            SKILL.BandagePower => 380,
            SKILL.Hp => 383,
            SKILL.Def => 381,
            SKILL.BlueStone => 382,
            SKILL.Money => 384,
            SKILL.Rune_Heal => 372,
            SKILL.Rune_Attack_Hp => 374,
            SKILL.Rune_DoublePower => 375,
            SKILL.RedStone => 378,
            SKILL.EtcItem_PowerUp => 376,
            SKILL.Gun_Power => 300 + item,
            SKILL.Gun_Bullet => 310 + item,
            SKILL.Gun_Speed => 320 + item,
            SKILL.Gun_WeakPointPower => 340 + item,
            SKILL.Gun_Power2 => 330 + item,
            SKILL.Gun_Bullet_AutoCharge => 373,
            SKILL.DoubleAttack => 350 + item,
            SKILL.Gun_LvUp => 371,
            SKILL.Hammer_Power => 386,
            SKILL.Dodge => 385,
            SKILL.Bullet_Slow => 389,
            SKILL.Bullet_Fire => 388,
            SKILL.Bullet_ThreeAttack => 387,
            SKILL.JumpShot_Smg => 391,
            SKILL.JumpShot_Shotgun => 392,
            SKILL.JumpShot_Laser => 393,
            SKILL.Bullet_ShadowPower_1 => 394,
            _ => Consumable.Of(type)?.Row ?? 0
        };
    }

    public static float GetSKillValue(SKILL type, int skillNum, int level)
    {
        int row = GetDataNum(type, skillNum), gunRow = 12 + skillNum - (int)type;
        return type switch
        {
            SKILL.None or SKILL.MagazineCount or SKILL.AutoHeal => 1,
            SKILL.Bag => ZItem.GetBag_Inventory_ItemCount(level),
            SKILL.BlueStone or SKILL.RedStone => level + 1,
            SKILL.BandagePower => Data(row, 1) + level * Data(row, 0),
            SKILL.Gun_WeakPointPower => level * Data(row, 0) + Data(gunRow, 7),
            SKILL.Gun_Bullet_AutoCharge => Data(gunRow, 4) - level * Data(row, 0),
            SKILL.JumpShot_Smg or SKILL.JumpShot_Shotgun or SKILL.JumpShot_Laser => level * Data(row, 1) + Data(row, 0) + 1,
            _ when Consumable.Of(type) is { } item => item.Worth(level),
            _ => row == 0 ? 0 : level * Data(row, 0)
        };
    }

    /// <summary>The share of the health that a bandage heals.</summary>
    public static float GetBandageValue() => GetSKillValue(SKILL.BandagePower, -1, GetTotalLv((int)SKILL.BandagePower));

    /// <summary>Seconds between two bandages.</summary>
    public static float GetBandageTime() => GetSKillValue(SKILL.Bandage, -1, GetTotalLv((int)SKILL.Bandage));

    /// <summary>The kind of skill that a new item of the type gets.</summary>
    public static int GetItemRandomSkill(int itemType)
    {
        var deck = new Kb_Random();
        void Add(SKILL skill, int row) => deck.AddProbability((int)skill, (int)Data(row, 7));
        Add(SKILL.Hp, 383);
        Add(SKILL.Def, 381);
        Add(SKILL.Money, 384);
        Add(SKILL.BandagePower, 380);
        Add(SKILL.Dodge, 385);
        Add(SKILL.Rune_Heal, 372);
        Add(SKILL.Rune_Attack_Hp, 374);
        Add(SKILL.Rune_DoublePower, 375);
        Add(SKILL.RedStone, 378);
        if (itemType is 0 or 1)
        {
            Add(SKILL.Gun_Power, 280);
            Add(SKILL.Gun_Bullet, 280);
            Add(SKILL.Gun_WeakPointPower, 290);
            Add(SKILL.Gun_Bullet_AutoCharge, 373);
            Add(SKILL.DoubleAttack, 270);
        }
        else if (itemType == 2) Add(SKILL.Hammer_Power, 386);
        return deck.GetRandom();
    }

    static float Data(int row, int column) => Data_Manager.GetDataValue(row, column);
}
