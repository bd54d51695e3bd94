using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// The whole save as one text: name{text}name{text ...
public static partial class FileSaveLoad
{
    static readonly HashSet<string> records = [.. Records()];

    public static string Get_ClouldData()
    {
        var all = new StringBuilder();
        GetDirFileList(out var files);
        foreach (string file in files)
        {
            string name = file[..file.IndexOf('.')];
            if (!records.Contains(name) || !GetFileExists(name)) continue;
            if (all.Length > 0) all.Append('}');
            all.Append(name).Append('{').Append(Load(name));
        }
        return all.ToString();
    }

    /// Takes over a whole save, or nothing of it when any part is not sound, and opens the menu anew.
    public static void StringToSaveData(string _data)
    {
        var files = new List<(string Name, string Text)>();
        foreach (string part in _data.Split('}'))
        {
            string[] file = part.Split('{');
            if (file.Length != 2 || !records.Contains(file[0]) || !SaveText.IsSound(file[1]))
            {
                Log.Error($"save import refused: part {files.Count + 1} is no save file");
                return;
            }
            files.Add((file[0], file[1]));
        }
        foreach (var (name, text) in files) Save(name, SaveRanges.Cut(name, text));
        Loading.LoadRecords();
        Manager.Instance.btn_GoMenu();
    }

    // The server has a copy of every file without being asked.
    public static void CloudSave() { }
    public static void CloudLoad() { }

    /// Every file that a save can have.
    static IEnumerable<string> Records()
    {
        foreach (string name in new[] { "BaseInfo", "Package", "AdTime", "StoreExchangeInfo", "Quest", "QuestMission", "Challenge", "ChallengeTime",
            "SkillBonus", "SkillBonusNum", "MaxStage", "TutoInfo", "Rune", "Achievements", "PlayTime", "Gacha", EquipInfo(0) }) yield return name;
        for (int i = 0; i < Info.ItemUpgrade_MoneyTypeCount; i++) yield return ItemUpgrade(i);
        for (int i = 0; i < Info.ItemSkill_GroupCount; i++) yield return ItemSkill(i);
        for (int i = 0; i < Info.SkillGroupCount; i++) yield return Skill(0, i);
        for (int i = 0; i < Info.EquipListCount; i++) yield return EquipList(i);
        for (int group = 0; group < Info.StageGroupCount; group++)
            for (int block = 0; block < Info.StageMaxCount / Info.StageBlockDataCount; block++) yield return StageStar(0, group, block);
        for (int bag = 0; bag < Info.InvenTypeCount; bag++)
            for (int block = 0; block < Info.ItemSaveFileBlockCount; block++) yield return Inventory(0, block, bag);
    }
}
