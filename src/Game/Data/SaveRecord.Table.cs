using static Nightward.Game.SaveRanges;

namespace Nightward.Game;

/// <summary>The table of all records. A new player's files, loading, saving, the service's copy, the export and the ranges follow from it. A new record is an
/// array in `Data_Manager` and a row here, `Jumps = new("Jumps", 5, d => ref d.Jumps)`. Whoever changes it calls `SaveRecord.Jumps.Save(data)`.</summary>
sealed partial class SaveRecord
{
    const int StarBlocks = Info.StageMaxCount / Info.StageBlockDataCount, BagBlocks = Info.ItemSaveFileBlockCount;

    static readonly List<SaveRecord> rows = [];
    static readonly Dictionary<string, SaveRecord> byFile = [];

    // a new player gets his files in this order
    public static readonly SaveRecord
        PlayTime = new("PlayTime", 1) { Empty = -1 },
        TutoInfo = new("TutoInfo", Info.TutoCount),
        StoreExchangeInfo = new("StoreExchangeInfo", Info.StoreExchangeInfoCount, d => ref d.storeExchange) { Grows = true, Range = All(0, HighestCounter) },
        Challenge = new("Challenge", Info.TotalChallengeCount, d => ref d.ChallengeValue) { Grows = true, Reader = d => d.Load_Challenge() },
        SkillBonus = new("SkillBonus", SkillBonuses, d => ref d.SkillBonus) { First = NewBonuses, Reader = d => d.Load_SkillBonus() },
        SkillBonusNum = new("SkillBonusNum", SkillBonuses, d => ref d.SkillBonusNum)
        {
            First = NewBonusNumbers, Reader = WithItsPair, Range = All(0, Info.SkillBonusNumCount - 1)
        },
        ChallengeTime = new("ChallengeTime", Info.TotalChallengeCount, d => ref d.ChallengeTime) { Empty = -1, Grows = true, Reader = WithItsPair },
        Quest = new("Quest", Info.TotalQuestCount, d => ref d.quest),
        QuestMission = new("QuestMission", Info.TotalMissionCount, d => ref d.QuestMissionValue),
        Achievements = new("Achievements", Info.AchievementsCount) { Grows = true },
        Rune = new("Rune", Info.RuneSocketCount * Info.RuneSocketInfoCount) { First = EmptySockets, Range = SaveRanges.Rune },
        AdTime = new("AdTime", Info.AdTimeCount, d => ref d.AdTime) { Empty = -1 },
        BaseInfo = new("BaseInfo", Info.BaseInfoCount, d => ref d.basedata) { First = FirstGoods, Range = SaveRanges.BaseInfo },
        MaxStage = new("MaxStage", Info.StageGroupCount, d => ref d.stagemaxnum) { Range = All(0, HighestLevel) },
        Skill = new(Series(Info.SkillGroupCount, group => $"Data_0_{group}"), Info.SkillCount, d => d.Skill) { Range = All(0, HighestSkill) },
        StageStar = new(Series(Info.StageGroupCount * StarBlocks, file => $"ChrStar_0_group{file / StarBlocks}_block{file % StarBlocks}"),
            Info.StageBlockDataCount, d => Flat(d.stage))
        {
            IsFirst = file => file % StarBlocks < Info.GetGroupBlockCount(file / StarBlocks), Range = All(0, LastStarCode)
        },
        EquipInfo = new("ChrEquipInfo_0", Info.EquipCount, d => ref d.equipinfo) { Empty = -1, Range = All(-1, LastSlot) },
        Package = new("Package", Info.PackageInfoCount, d => ref d.PackageInfo),
        EquipList = new(Series(Info.EquipListCount, list => $"ChrEquipList_{list}"), Info.EquipCount) { Empty = -1, Together = true },
        ItemUpgrade = new(Series(Info.ItemUpgrade_MoneyTypeCount, money => $"ItemUpgrade_{money}"), Info.ItemUpgrade_SaveCount, d => Flat(d.ItemUpgradeInfo))
        {
            Range = All(0, HighestUpgrade)
        },
        ItemSkill = new(Series(Info.ItemSkill_GroupCount, group => $"SkillSkill_{group}"), Info.ItemSkill_TypeCount * Info.ItemSkill_ItemCount)
        {
            First = NoItemSkills, Reader = d => d.Load_ItemSkillnfo(), Range = SaveRanges.ItemSkill
        },
        Inventory = new(Series(Info.InvenTypeCount * BagBlocks, file => $"ChrItemInfo_0_{file % BagBlocks}_{file / BagBlocks}"), Info.ItemSaveFileBlock * Info.ItemInfoCount)
        {
            First = EmptySlots, Reader = d => d.Load_Inventory(), Range = Item
        },
        // made when the boxes first ask for it
        Gacha = new("Gacha", BoxEntries) { First = BoxTiers, IsFirst = _ => false };

    /// <summary>The row before it that belongs to it has read both.</summary>
    static void WithItsPair(Data_Manager data) { }

    public static int StarFile(int group, int block) => group * StarBlocks + block;
    public static int BagFile(int bag, int block) => bag * BagBlocks + block;

    static IEnumerable<string> Series(int count, Func<int, string> name) => Enumerable.Range(0, count).Select(name);
}
