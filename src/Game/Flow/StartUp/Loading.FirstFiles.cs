using Nightward.Engine;

namespace Nightward.Game;

/// The save files of a player who begins.
public sealed partial class Loading : Component
{
    const int FirstMoney = 1000;

    /// Writes each file that isn't there yet; those that are stay as they are.
    public static void CreateDataFile()
    {
        Data_Manager data = Data_Manager.Instance;
        FileSaveLoad.CreateSaveDir();
        Create("PlayTime", 1, "-1");
        Create("TutoInfo", Info.TutoCount);
        Create("StoreExchangeInfo", Info.StoreExchangeInfoCount);
        Create("Challenge", Info.TotalChallengeCount);
        if (!FileSaveLoad.GetFileExists_SkillBonus())
        {
            for (int i = 0; i < data.SkillBonus.Length; i++)
                data.SkillBonus[i] = Skill_Bonus.GetNewSkillBonus(i > Info.SkillBonusCount ? -1 : 0, true);
            FileSaveLoad.Save_SkillBonus(FileSaveLoad.GetSaveString(data.SkillBonus));
        }
        if (!FileSaveLoad.GetFileExists_SkillBonusNum())
            FileSaveLoad.Save_SkillBonusNum(string.Join('/', data.SkillBonusNum.Select(_ => Skill_Bonus.GetNewSkillBonusNum())));
        Create("ChallengeTime", Info.TotalChallengeCount, "-1");
        Create("Quest", Info.TotalQuestCount);
        Create("QuestMission", Info.TotalMissionCount);
        Create("Achievements", Info.AchievementsCount);
        if (!FileSaveLoad.GetFileExists_Rune()) FileSaveLoad.Rune_Init();
        Create("AdTime", Info.AdTimeCount, "-1");
        CreateBaseInfo(data);
        Create("MaxStage", Info.StageGroupCount);
        for (int group = 0; group < Info.SkillGroupCount; group++) Create($"Data_0_{group}", Info.SkillCount);
        for (int group = 0; group < Info.StageGroupCount; group++)
            for (int block = 0; block < (group == Info.StageGroupCount - 1 ? 1 : Info.StageBlockCount_Story); block++)
                Create($"ChrStar_0_group{group}_block{block}", Info.StageBlockDataCount);
        Create("ChrEquipInfo_0", Info.EquipCount, "-1");
        Create("Package", Info.PackageInfoCount);
        if (!FileSaveLoad.GetFileExists_EquipList(0))
            for (int list = 0; list < Info.EquipListCount; list++) FileSaveLoad.Save_EquipList(list, List(Info.EquipCount, "-1"));
        for (int money = 0; money < Info.ItemUpgrade_MoneyTypeCount; money++) Create($"ItemUpgrade_{money}", Info.ItemUpgrade_SaveCount);
        for (int group = 0; group < Info.ItemSkill_GroupCount; group++)
            Create($"SkillSkill_{group}", Info.ItemSkill_TypeCount * Info.ItemSkill_ItemCount, "-1#1");
        FileSaveLoad.Inventory_Init(0, false);
    }

    static void CreateBaseInfo(Data_Manager data)
    {
        if (FileSaveLoad.GetFileExists_ChrBaseInfo()) return;
        Create("BaseInfo", Info.BaseInfoCount);
        data.Load_BaseInfo();
        data.SetBaseInfo(EnumList.BASEINFOTYPE.Money, FirstMoney, false);
        data.SetBaseInfo(EnumList.BASEINFOTYPE.StageKey, Info.StageKeyMax, false);
        data.Save_BaseInfo();
        csKey.SetInt(csKey.TEST_PLAYTIME, 0);
    }

    static void Create(string file, int count, string value = "0")
    {
        if (!FileSaveLoad.GetFileExists(file)) FileSaveLoad.Save_Binary(file, List(count, value), true);
    }

    static string List(int count, string value) => string.Join('/', Enumerable.Repeat(value, count));
}
