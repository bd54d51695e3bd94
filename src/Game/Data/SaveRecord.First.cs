using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the files of a new player hold, where it isn't the empty entry all over.</summary>
sealed partial class SaveRecord
{
    const int FirstMoney = 1000, SkillBonuses = 150, BoxEntries = 100;

    static string FirstGoods()
    {
        int[] goods = new int[Info.BaseInfoCount];
        goods[(int)EnumList.BASEINFOTYPE.Money] = FirstMoney;
        goods[(int)EnumList.BASEINFOTYPE.StageKey] = Info.StageKeyMax;
        return string.Join('/', goods);
    }

    static string NewBonuses() =>
        string.Join('/', Enumerable.Range(0, SkillBonuses).Select(i => Skill_Bonus.GetNewSkillBonus(i > Info.SkillBonusCount ? -1 : 0, true)));

    static string NewBonusNumbers() => string.Join('/', Enumerable.Range(0, SkillBonuses).Select(_ => Skill_Bonus.GetNewSkillBonusNum()));

    static string BoxTiers() => string.Join('/', Enumerable.Range(0, BoxEntries).Select(_ => 10 * Rng.Int(1, 5) + Rng.Int(0, 16)));

    /// <summary>The second socket starts a grade higher.</summary>
    static string EmptySockets() =>
        string.Join('#', Enumerable.Range(0, Info.RuneSocketCount).Select(socket => socket == 1 ? "-1/1/1/-1/-1" : "-1/1/0/-1/-1"));

    static string EmptySlots() => string.Join('#', Enumerable.Repeat(Row(-1, Info.ItemInfoCount), Info.ItemSaveFileBlock));

    static string NoItemSkills() => string.Join('/', Enumerable.Repeat("-1#1", Info.ItemSkill_TypeCount * Info.ItemSkill_ItemCount));
}
