using System.Reflection;
using System.Text.RegularExpressions;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

public class RecordTests : PlayerDataTest
{
    readonly string folder = Directory.CreateTempSubdirectory("nightward").FullName;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>Those that are read or saved in their own way.</summary>
    static readonly SaveRecord[] special = [SaveRecord.PlayTime, SaveRecord.TutoInfo, SaveRecord.Achievements, SaveRecord.Rune, SaveRecord.EquipList,
        SaveRecord.ItemSkill, SaveRecord.Inventory, SaveRecord.Gacha];

    [Fact]
    public void Every_record_comes_back_after_a_restart()
    {
        Storage.Open(folder);
        FieldInfo[] records = [.. typeof(Data_Manager).GetFields()
            .Where(field => field.FieldType.IsArray && field.FieldType.GetElementType()!.IsPrimitive && field.GetCustomAttribute<NotSavedAttribute>() is null)];
        int next = 1;
        foreach (var record in records)
            if (record.FieldType.GetElementType() == typeof(int)) Fill((Array)record.GetValue(Data)!, () => next++ % 90000 + 1);
        Data.equipinfo = [.. Enumerable.Range(0, 10).Select(place => 63 - place)];

        foreach (var record in SaveRecord.All.Except(special)) record.Save(Data);
        for (int group = 0; group < Info.SkillGroupCount; group++) SaveRecord.Skill.Save(Data, group);
        Data.Save_BaseInfo();
        foreach (var money in new[] { EnumList.ETC_ITEMTYPE.Money, EnumList.ETC_ITEMTYPE.Ston_Red, EnumList.ETC_ITEMTYPE.Ston_Blue, EnumList.ETC_ITEMTYPE.Bolt })
            Data.Save_ItemUpgradeInfo(money);
        Data.Save_ItemSkillInfo_All();
        Data.Save_PackageInfo();
        Data.Save_EquipInfo();
        Data.Save_SkillBonus();
        Data.Local_Save_StageMaxNum();
        for (int group = 0; group < 5; group++)
            for (int stage = 0; stage < 400; stage += 20) Data.Local_Save_StageStar(group, stage, Data.stage[group, stage]);
        Data.Save_QuestMission();
        Data.Save_Challenge();
        Data.Save_ChallengeTime();
        Data.Local_Save_Inventory_All();
        Data.Save_StoreExchageInfo();
        Data.Save_AdTime();
        Storage.Close();

        Storage.Open(folder);
        var lost = Data.Unsaved();
        Assert.True(lost.Count == 0, $"{string.Join('\n', lost)}\nGive each of these arrays a row of its length in SaveRecord.Table.cs, or mark it [NotSaved]");
        Assert.Equal(0, Log.Errors);
    }

    static void Fill(Array values, Func<int> next)
    {
        int[] place = new int[values.Rank];
        for (int i = 0; i < values.Length; i++)
        {
            for (int rest = i, rank = values.Rank - 1; rank >= 0; rest /= values.GetLength(rank--)) place[rank] = rest % values.GetLength(rank);
            values.SetValue(next(), place);
        }
    }

    /// <summary>Numbers outside a row's own range would be cut at every start.</summary>
    [Fact]
    public void Each_row_of_the_table_fits_its_array_and_its_range()
    {
        string[] faults = [.. SaveRecord.All.Select(record => record.Fault(Data)).OfType<string>()];
        Assert.True(faults.Length == 0, string.Join('\n', faults));
    }

    [Fact]
    public void A_new_player_has_every_file_of_the_table()
    {
        foreach (SaveRecord record in SaveRecord.All) record.CreateMissing();
        FileSaveLoad.GetDirFileList(out List<string> files);
        Assert.True(files.Count > 100);
        Data.Load_All();
        Assert.Equal((1000, 60), (Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money), Data.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey)));
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>Whoever has filled all bags and counters must not be told that his save is too long.</summary>
    [Fact]
    public void The_service_takes_every_record_at_once_with_the_longest_numbers()
    {
        foreach (SaveRecord record in SaveRecord.All) record.BeginAll();
        FileSaveLoad.GetDirFileList(out List<string> files);
        var row = new Columns();
        foreach (string name in files.Select(file => file.Split('.')[0])) row.Add(name, Regex.Replace(FileSaveLoad.Load_Binary(name), "-?[0-9]+", $"{int.MinValue}"));
        using var service = new EmbeddedService("", Content.Folder);
        Assert.True(service.Start().Success && service.SignUpCustom("guest", "secret", "").Success);
        Assert.Equal("201", service.InsertRow("Character_0", row).StatusCode);
    }

    /// <summary>A row that was copied with its array would overwrite the other record at every start.</summary>
    [Fact]
    public void Each_row_fills_an_array_of_its_own()
    {
        SaveRecord[] records = [.. SaveRecord.All.Except(special)];
        string[] texts = [.. records.Select((_, i) => $"{i + 1}")];
        foreach (var (record, text) in records.Zip(texts)) record.Write(text);
        foreach (SaveRecord record in records) record.Load(Data);
        foreach (SaveRecord record in records) record.Save(Data);
        Assert.Equal(texts, records.Select(record => record.Text().Split('/')[0]));
    }

    [Fact]
    public void Short_long_and_damaged_texts()
    {
        FileSaveLoad.Save_ChrBaseInfo("1/2/x/4/99999999999");
        FileSaveLoad.Save_Package(string.Join('/', Enumerable.Range(1, 35)));
        FileSaveLoad.Save_AdTime("5/y");
        FileSaveLoad.Save_ItemUpgrade(2, "3/4");
        FileSaveLoad.Save_ItemSkill(1, "7#8/9");
        Data.stagemaxnum[2] = 9;
        Data.Load_BaseInfo();
        Assert.Contains("BaseInfo", Log.FirstError);
        Data.Load_PackageInfo();
        Data.Load_AdTime();
        Data.Load_ItemUpgradeInfo();
        Data.Load_ItemSkillnfo();
        Data.Load_StageMaxNum();

        Assert.Equal([1, 2, 0, 4, 0, .. new int[25]], Data.basedata);
        Assert.Equal(Enumerable.Range(1, 30), Data.PackageInfo);
        Assert.Equal([5, .. Enumerable.Repeat(-1, 19)], Data.AdTime);
        Assert.Equal((0, 3, 4, 0), (Data.ItemUpgradeInfo[0, 0], Data.ItemUpgradeInfo[2, 0], Data.ItemUpgradeInfo[2, 1], Data.ItemUpgradeInfo[2, 2]));
        Assert.Equal((7, 8), (Data.GetItemSkillInfo(1, 0, 0, Bag_Upgrade_New.SKILLINFO.NUM), Data.GetItemSkillInfo(1, 0, 0, Bag_Upgrade_New.SKILLINFO.LV)));
        Assert.Equal((9, -1), (Data.ItemSkillInfo_Num[1, 1], Data.ItemSkillInfo_Lv[1, 1]));
        Assert.Equal(9, Data.stagemaxnum[2]);
    }

    [Fact]
    public void Missing_skill_bonuses_are_drawn()
    {
        FileSaveLoad.Save_SkillBonus("0/0/5" + string.Concat(Enumerable.Repeat("/0", 40)));
        FileSaveLoad.Save_SkillBonusNum("4/4");
        Data.Load_SkillBonus();
        Assert.Equal(5, Data.SkillBonus[2]);
        Assert.All(Data.SkillBonus[..30], kind => Assert.InRange(kind, 1, 19));
        Assert.Equal(new int[13], Data.SkillBonus[30..43]);
        Assert.True(Data.SkillBonus[43..].Distinct().Count() > 5);
        Assert.Equal([4, 4], Data.SkillBonusNum[..2]);
        Assert.All(Data.SkillBonusNum, number => Assert.Contains(number, new[] { 1, 3, 4 }));
    }

    [Fact]
    public void Balance_rows_are_numbered_as_in_a_spreadsheet()
    {
        Data.Info_Data = [new() { Value_0 = 1.5f }, new() { Value_7 = 2 }];
        float[] values = [Data_Manager.GetDataValue(2, 0), Data_Manager.GetDataValue(3, 7), Data_Manager.GetDataValue(4, 0), Data_Manager.GetDataValue(2, 8), Data_Manager.GetDataValue(2, -1)];
        Assert.Equal([1.5f, 2, 0, 0, 0], values);
        Assert.Equal(0, Log.Errors);
        Assert.Equal(0, Data_Manager.GetDataValue(1, 0));
        Assert.Equal("GetDataValue -1", Log.FirstError);
    }

    [Fact]
    public void Single_entries_change_in_their_file()
    {
        Data.SetItemUpgradeInfo(EnumList.ETC_ITEMTYPE.Bolt, Bag_Upgrade_New.TYPE.Hat, 21, false);
        Data.SetItemUpgradeInfo(EnumList.ETC_ITEMTYPE.Ston_Red, Bag_Upgrade_New.TYPE.Hat, 42, true);
        Assert.Equal(0, Data.GetItemUpgradeInfo(EnumList.ETC_ITEMTYPE.Bolt, Bag_Upgrade_New.TYPE.Hat));
        Assert.Equal(22 + 65, Data.GetItemUpgradeInfo_Total(Bag_Upgrade_New.TYPE.Hat));
        Data.Save_Challenge(3, 1);
        Assert.Equal("0/0/0/0/0/0/0/100/0", FileSaveLoad.Load_Challenge()[..19]);

        FileSaveLoad.SetTuto(EnumList.TUTOLIST.Reset, true);
        Assert.False(FileSaveLoad.GetTuto(EnumList.TUTOLIST.Reset));
        FileSaveLoad.Save_TutoInfo("0/0/0/0/0/0");
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.Reset, true);
        Assert.Equal("0/0/0/0/0/1", FileSaveLoad.Load_TutoInfo());
        Assert.True(FileSaveLoad.GetTuto(EnumList.TUTOLIST.Reset));
        Assert.False(FileSaveLoad.GetTuto(EnumList.TUTOLIST.None));
        FileSaveLoad.Save_TutoInfo("x/1");
        Assert.Equal((false, true), (FileSaveLoad.GetTuto(EnumList.TUTOLIST.Prologue), FileSaveLoad.GetTuto(EnumList.TUTOLIST.Attack_L)));
        Assert.Contains("TutoInfo", Log.FirstError);
        FileSaveLoad.Save_Challenge("1/1/1/1");
        FileSaveLoad.Save_Challenge(2, 9);
        Assert.Equal("1/1/9/1", FileSaveLoad.Load_Challenge());
    }

    [Fact]
    public void Runes_are_read_socket_by_socket()
    {
        FileSaveLoad.Rune_Init();
        int[,] runes = FileSaveLoad.Load_Rune();
        Assert.Equal((-1, 1, 1, 0), (runes[23, 0], runes[23, 1], runes[1, 2], runes[2, 2]));
        FileSaveLoad.Save_Rune("100/1/2/3/4/5#101");
        runes = FileSaveLoad.Load_Rune();
        Assert.Equal([100, 1, 2, 3, 4, 101, 0, 0, 0, 0, .. new int[22 * 5]], runes.Cast<int>());
    }

    [Fact]
    public void Equipment_that_is_no_longer_there_is_not_worn()
    {
        Data.Inventory[0, 0, 5, Info.ITEMINFO_ItemType] = Data.Inventory[0, 2, 0, Info.ITEMINFO_ItemType] = 1;
        Data.Local_Save_Inventory_All();
        FileSaveLoad.Save_EquipInfo(0, "5/6/64/-2/5/1/0/3/4/5");
        Data.Load_All();
        Assert.Equal([5, -1, -1, -1, -1, -1, 0, 3, 4, 5], Data.equipinfo);
    }

    [Fact]
    public void A_whole_save_travels_as_one_text()
    {
        FileSaveLoad.Save_Quest("1/2");
        FileSaveLoad.Save_Rune("3/-4#5");
        FileSaveLoad.Save_Binary("Of_a_later_version", "some words", false);
        string save = FileSaveLoad.Get_ClouldData();
        Assert.Equal("Of_a_later_version{some words}Quest{1/2}Rune{3/-4#5", save);
        FileSaveLoad.DelAllFile();
        Assert.Equal("", FileSaveLoad.Get_ClouldData());

        string tooLong = new('x', 65);
        string[] unsafeNames = ["../x", "/x", "Account/x", @"..\x", "C:x", ".", "", tooLong];
        foreach (string refused in unsafeNames.Select(name => $"{save}}}{name}{{1").Concat(["", "Quest", "Quest{7}Rune{a/b", "Quest{7}Rune{1{2"]))
        {
            FileSaveLoad.StringToSaveData(refused);
            Assert.Equal("", FileSaveLoad.Get_ClouldData());
        }
        new SceneObject("skills").Add<Skill_Manager>();
        FileSaveLoad.StringToSaveData(save);
        Assert.Equal(save, FileSaveLoad.Get_ClouldData());
        FileSaveLoad.StringToSaveData("BaseInfo{60/9/-1");
        Assert.Equal([60, 4, 0], Data.basedata[..3]);
    }

    [Fact]
    public void A_full_counter_stays_full()
    {
        Data.SetBaseInfo(EnumList.BASEINFOTYPE.Money, int.MaxValue - 5, false);
        Data.SetBaseInfo(EnumList.BASEINFOTYPE.Money, 100, true);
        Assert.Equal(int.MaxValue, Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Data.SetBaseInfo(EnumList.BASEINFOTYPE.Money, -100, true);
        Assert.Equal(int.MaxValue - 100, Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
    }

    [Fact]
    public void Settings_keep_their_rules()
    {
        csKey.PlayInfo_Init();
        csKey.VideoTime_Init();
        csKey.SetString(csKey.PP_PLAYINFO, "");
        Assert.Equal("0/0/400/0/0/0/0/0/0/0/0", csKey.GetString(csKey.PP_PLAYINFO));
        csKey.SetFreeBoxTime(60, true);
        Assert.Equal(360, csKey.GetFreeBoxTime());
        csKey.SetString(csKey.PP_VIDEO, "900/2100/0/0/0");
        csKey.AddVideoTime(100);
        Assert.Equal("1000/2100/100/100/100", csKey.GetString(csKey.PP_VIDEO));
        csKey.ZeroVideoTime(csKey.VIDETIMELIST.StartReset);
        Assert.Equal((1000, 0), (csKey.GetVideoTime(csKey.VIDETIMELIST.MoneyMul), csKey.GetVideoTime(csKey.VIDETIMELIST.StartReset)));

        string code = csKey.GetNewCode(400);
        Assert.Equal(400, code.Length);
        Assert.All(code, c => Assert.InRange(csKey.GetEncryptCode(c.ToString()), 0, 72));
        Assert.Equal((40, 199), (Enumerable.Range(0, 5000).Min(_ => csKey.GetKeyNum()), Enumerable.Range(0, 5000).Max(_ => csKey.GetKeyNum())));
    }
}
