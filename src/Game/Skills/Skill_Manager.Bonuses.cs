namespace Nightward.Game;

/// What the open skill bonuses add. Their levels lie in blocks of five, one block a kind of bonus.
public sealed partial class Skill_Manager
{
    const int FirstPower = 55, FirstSetStat = 80, PowerRow = 261, SetStatRow = 266;

    /// Extra levels of an item or rune.
    public static int GetSkillBonus_ItemLv(int itemType, int itemNum, bool mySkill)
    {
        int place = itemType switch
        {
            0 or 1 => itemNum,
            2 or 3 or 4 or 5 => 5 * (itemType - 1) + itemNum,
            6 => itemNum switch
            {
                Info.RuneNum_Attack => 25,
                Info.RuneNum_Hp => 30,
                Info.RuneNum_DoublePower => 35,
                Info.RuneNum_Heal_Death => 40,
                Info.RuneNum_Heal_Hit => 45,
                Info.RuneNum_Def => 50,
                _ => -1
            },
            _ => -1
        };
        return place < 0 ? 0 : Data_Manager.Instance.SkillBonusLv[place];
    }

    /// Extra power or health in percent.
    public static float GetSkillBonus_ItemPower(int itemType, int itemNum, bool mySkill)
    {
        if (itemType is < 0 or > 5) return 0;
        int kind = Math.Max(itemType - 1, 0);
        return Data_Manager.Instance.SkillBonusLv[FirstPower + 5 * kind + itemNum] * Data(PowerRow + kind, 0);
    }

    /// Extra strength of an armour piece's abilities in percent.
    public static int GetSkillBonus_SetStat(int itemType, int itemNum, bool mySkill)
    {
        if (itemType is < 3 or > 5) return 0;
        int kind = itemType - 3;
        return (int)(Data_Manager.Instance.SkillBonusLv[FirstSetStat + 5 * kind + itemNum] * Data(SetStatRow + kind, 0));
    }

    /// The level of a bonus that counts for the whole game.
    public static int GetSkillBoune_Etc(Skill_Bonus.SKILLBONUS bonus) => Data_Manager.Instance.SkillBonusLv[5 * (int)bonus];

    /// Counts one open slot: powers and set strengths by its place, levels as one.
    public static void SetSkillBonusLv(Skill_Bonus.SKILLBONUS type, int itemNum, int slot)
    {
        if (type == Skill_Bonus.SKILLBONUS.None) return;
        bool whole = type is >= Skill_Bonus.SKILLBONUS.LvUp_Rune_Attack and <= Skill_Bonus.SKILLBONUS.LvUp_Rune_Def or Skill_Bonus.SKILLBONUS.BandageCount;
        bool byPlace = type is >= Skill_Bonus.SKILLBONUS.Gun_Power and <= Skill_Bonus.SKILLBONUS.Panth_SetStat;
        Data_Manager.Instance.SkillBonusLv[5 * (int)type + (whole ? 0 : itemNum)] += byPlace ? slot + 1 : 1;
    }
}
