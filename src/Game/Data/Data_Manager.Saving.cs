using System.Runtime.InteropServices;

namespace Nightward.Game;

/// Each record has a file, or a few, of its own.
public sealed partial class Data_Manager
{
    const int ChallengeDone_0 = 1, ChallengeDone_1 = 100;

    public void Save_BaseInfo() => FileSaveLoad.Save_ChrBaseInfo(basedata);
    public void Save_PackageInfo() => FileSaveLoad.Save_Package(FileSaveLoad.GetSaveString(PackageInfo));
    public void Save_AdTime() => FileSaveLoad.Save_AdTime(FileSaveLoad.GetSaveString(AdTime));
    public void Save_StoreExchageInfo() => FileSaveLoad.Save_StoreExchangeInfo(FileSaveLoad.GetSaveString(storeExchange));
    public void Save_QuestData() => FileSaveLoad.Save_Quest(quest);
    public void Save_QuestMission() => FileSaveLoad.Save_QuestMission(FileSaveLoad.GetSaveString(QuestMissionValue));
    public void Save_Challenge() => FileSaveLoad.Save_Challenge(FileSaveLoad.GetSaveString(ChallengeValue));
    public void Save_ChallengeTime() => FileSaveLoad.Save_ChallengeTime(FileSaveLoad.GetSaveString(ChallengeTime));

    public void Save_SkillBonus()
    {
        FileSaveLoad.Save_SkillBonus(FileSaveLoad.GetSaveString(SkillBonus));
        FileSaveLoad.Save_SkillBonusNum(FileSaveLoad.GetSaveString(SkillBonusNum));
    }

    public void Save_CostumeData() => BackEnd_Manager.Instance.SaveData_Costume(null);

    /// A challenge was won.
    public void Save_Challenge(int _round, int _type)
    {
        ChallengeValue[_round * 2 + _type] = _type == 0 ? ChallengeDone_0 : ChallengeDone_1;
        Save_Challenge();
    }

    public void Save_ChallengeTime(int _round, int _type, int _time)
    {
        ChallengeTime[_round * 2 + _type] = _time;
        Save_ChallengeTime();
    }

    public void Save_ItemUpgradeInfo(EnumList.ETC_ITEMTYPE _moneyType)
    {
        int row = UpgradeRow(_moneyType);
        if (row >= 0) FileSaveLoad.Save_ItemUpgrade(row, Joined(Row(ItemUpgradeInfo, row)));
    }

    public void Save_ItemSkillInfo_All()
    {
        for (int group = 0; group < Info.ItemSkill_GroupCount; group++) Save_ItemSkillInfo(group);
    }

    public void Save_ItemSkillInfo(int _group)
    {
        text.Clear();
        for (int i = 0; i < ItemSkillInfo_Num.GetLength(1); i++)
        {
            if (i > 0) text.Append('/');
            text.Append(ItemSkillInfo_Num[_group, i]).Append('#').Append(ItemSkillInfo_Lv[_group, i]);
        }
        FileSaveLoad.Save_ItemSkill(_group, text.ToString());
    }

    string Joined(ReadOnlySpan<int> values)
    {
        text.Clear();
        AppendJoined(values);
        return text.ToString();
    }

    void AppendJoined(ReadOnlySpan<int> values)
    {
        for (int i = 0; i < values.Length; i++)
        {
            if (i > 0) text.Append('/');
            text.Append(values[i]);
        }
    }

    static Span<int> Row(int[,] table, int row) => MemoryMarshal.CreateSpan(ref table[row, 0], table.GetLength(1));
}
