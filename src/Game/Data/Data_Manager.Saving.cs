using System.Reflection;
using System.Runtime.InteropServices;

namespace Nightward.Game;

/// <summary>Each record has a file, or a few, of its own.</summary>
public sealed partial class Data_Manager
{
    const int ChallengeDone_0 = 1, ChallengeDone_1 = 100;

    /// <summary>What a restart would bring back otherwise, since somebody changed it and forgot to save: the first number of each such record.</summary>
    internal List<string> Unsaved()
    {
        var saved = new Data_Manager();
        saved.Load_All();
        // where he stands on the map is chosen anew at every start, what he earns there waits for a later payout, and a challenge counts only when it is won
        saved.ChallengeValue = ChallengeValue;
        foreach (var later in new[] { EnumList.BASEINFOTYPE.Current_GroupNum, EnumList.BASEINFOTYPE.Current_0_Stage, EnumList.BASEINFOTYPE.Money })
            saved.SetBaseInfo(later, GetBaseInfo(later), false);
        var differing = new List<string>();
        foreach (var field in typeof(Data_Manager).GetFields())
        {
            if (!field.FieldType.IsArray || !field.FieldType.GetElementType()!.IsPrimitive || field.GetCustomAttribute<NotSavedAttribute>() != null) continue;
            object[] held = Numbers(this), kept = Numbers(saved);
            int at = Enumerable.Range(0, held.Length).FirstOrDefault(i => !held[i].Equals(kept.ElementAtOrDefault(i)), -1);
            if (at >= 0) differing.Add($"{field.Name}: number {at} is {held[at]}, and {kept.ElementAtOrDefault(at)} in its file");

            object[] Numbers(Data_Manager data) => [.. ((Array)field.GetValue(data)!).Cast<object>()];
        }
        return differing;
    }

    public void Save_BaseInfo() => SaveRecord.BaseInfo.Save(this);
    public void Save_PackageInfo() => SaveRecord.Package.Save(this);
    public void Save_AdTime() => SaveRecord.AdTime.Save(this);
    public void Save_StoreExchageInfo() => SaveRecord.StoreExchangeInfo.Save(this);
    public void Save_QuestData() => SaveRecord.Quest.Save(this);
    public void Save_QuestMission() => SaveRecord.QuestMission.Save(this);
    public void Save_Challenge() => SaveRecord.Challenge.Save(this);
    public void Save_ChallengeTime() => SaveRecord.ChallengeTime.Save(this);

    public void Save_SkillBonus()
    {
        SaveRecord.SkillBonus.Save(this);
        SaveRecord.SkillBonusNum.Save(this);
    }

    public void Save_CostumeData() => BackEnd_Manager.Instance.SaveData_Costume(null);

    /// <summary>A challenge was won.</summary>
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
        if (row >= 0) SaveRecord.ItemUpgrade.Save(this, row);
    }

    [Agreed]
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
