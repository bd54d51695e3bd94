using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the open skill bonuses add. Their levels lie in blocks of five, one block a kind of bonus.</summary>
public sealed partial class Skill_Manager
{
    const int FirstPower = 55, FirstSetStat = 80, PowerRow = 261, SetStatRow = 266, FirstRune = 25;

    /// <summary>In the order of their bonuses.</summary>
    static readonly int[] bonusRunes =
        [Info.RuneNum_Attack, Info.RuneNum_Hp, Info.RuneNum_DoublePower, Info.RuneNum_Heal_Death, Info.RuneNum_Heal_Hit, Info.RuneNum_Def];

    /// <summary>Extra levels of an item or rune.</summary>
    public static int GetSkillBonus_ItemLv(int itemType, int itemNum, bool mySkill)
    {
        int place = itemType switch
        {
            < 6 when !HasBonuses(itemNum) => -1,
            0 or 1 => itemNum,
            2 or 3 or 4 or 5 => 5 * (itemType - 1) + itemNum,
            6 when Array.IndexOf(bonusRunes, itemNum) is >= 0 and int rune => FirstRune + 5 * rune,
            _ => -1
        };
        return place < 0 ? 0 : Data_Manager.Instance.SkillBonusLv[place];
    }

    /// <summary>Extra power or health in percent.</summary>
    public static float GetSkillBonus_ItemPower(int itemType, int itemNum, bool mySkill)
    {
        if (itemType is < 0 or > 5 || !HasBonuses(itemNum)) return 0;
        int kind = Math.Max(itemType - 1, 0);
        return Data_Manager.Instance.SkillBonusLv[FirstPower + 5 * kind + itemNum] * Data(PowerRow + kind, 0);
    }

    /// <summary>Extra strength of an armour piece's abilities in percent.</summary>
    public static int GetSkillBonus_SetStat(int itemType, int itemNum, bool mySkill)
    {
        if (itemType is < 3 or > 5 || !HasBonuses(itemNum)) return 0;
        int kind = itemType - 3;
        return (int)(Data_Manager.Instance.SkillBonusLv[FirstSetStat + 5 * kind + itemNum] * Data(SetStatRow + kind, 0));
    }

    /// <summary>A higher number would read the next kind's block.</summary>
    static bool HasBonuses(int itemNum) => itemNum is >= 0 and < 5;

    /// <summary>The level of a bonus that counts for the whole game.</summary>
    public static int GetSkillBoune_Etc(Skill_Bonus.SKILLBONUS bonus) => Data_Manager.Instance.SkillBonusLv[5 * (int)bonus];

    /// <summary>Counts one open slot: powers and set strengths by its place, levels as one.</summary>
    public static void SetSkillBonusLv(Skill_Bonus.SKILLBONUS type, int itemNum, int slot)
    {
        if ((int)type is < 0 or >= Skill_Bonus.SkillBonusCount) return;
        bool whole = type is >= Skill_Bonus.SKILLBONUS.LvUp_Rune_Attack and <= Skill_Bonus.SKILLBONUS.LvUp_Rune_Def or Skill_Bonus.SKILLBONUS.BandageCount;
        bool byPlace = type is >= Skill_Bonus.SKILLBONUS.Gun_Power and <= Skill_Bonus.SKILLBONUS.Panth_SetStat;
        Data_Manager.Instance.SkillBonusLv[5 * (int)type + (whole ? 0 : itemNum)] += byPlace ? slot + 1 : 1;
    }

    /// <summary>What a slot gives; without an item number it is for the one that was drawn with it.</summary>
    public static string GetSkillBonusText(Skill_Bonus.SKILLBONUS type, int group, int slot, int? itemNum = null)
    {
        const int gunPower = 40, hammerPower = 51, health = 38, setStat = 94, bandages = 208;
        int kind = (int)type, number = itemNum ?? Data_Manager.Instance.SkillBonusNum[Skill_Bonus.Place(group, slot)];
        string gun = ZItem.GetItemName(0, number), level = LevelWord + " +1";
        return kind switch
        {
            0 => $"{gun}\n{level}",
            >= 1 and <= 4 => $"{Piece(kind + 1)}\n{level}",
            >= 5 and <= 10 => $"{Rune_Manager.GetRuneName(bonusRunes[kind - 5])}\n{level}",
            11 => Percent(gun, gunPower),
            12 => Percent(Piece(2), hammerPower),
            >= 13 and <= 15 => Percent(Piece(kind - 10), health),
            >= 16 and <= 18 => Percent(Piece(kind - 13), setStat),
            19 => $"{ItemText(bandages)}\n+1",
            _ => ""
        };

        string Piece(int itemType) => $"{ZItem.GetItemName(itemType, number)}{Languages.Colon}[{gun}]";
        string Percent(string of, int what) => $"{of} \n{ItemText(what)} {Num.Text((slot + 1) * Data(Skill_Bonus.BonusRow + kind, 0), "0.##")}%";
    }
}
