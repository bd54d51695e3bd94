using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class SaveMirrorTests : LinkTest
{
    const EnumList.BASEINFOTYPE Money = EnumList.BASEINFOTYPE.Money;

    void Earn(int money)
    {
        Data.SetBaseInfo(Money, money, true);
        Data.Save_BaseInfo();
    }

    [Fact]
    public void Saves_between_two_passes_go_as_one_update_outside_play()
    {
        StartUp();
        Manager.Instance.bGamePlay = true;
        Earn(1);
        Earn(1);
        Data.Save_QuestData();
        FileSaveLoad.Save_Quest(3, 7);
        Frames(2);
        Assert.Empty(Line.Updates("Character_0"));

        Manager.Instance.bGamePlay = false;
        Link.SetPauseState(true);
        Frames(2);
        Assert.Empty(Line.Updates("Character_0"));

        Link.SetPauseState(false);
        Frames(2);
        Assert.Equal(["BaseInfo", "Quest", "_SaveTime", "_SaveTimeBy"], Assert.Single(Line.Updates("Character_0")));
        MoveToNewMachine();
        Assert.Equal(1002, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void A_failed_update_is_sent_again_with_the_newest_text()
    {
        StartUp();
        Line.Fails = operation => operation == "UpdateRow" ? 500 : null;
        Earn(5);
        Frames(1.5f);
        Earn(5);
        Line.Fails = _ => null;
        Frames(1);

        MoveToNewMachine();
        Assert.Equal(1010, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void What_a_kill_kept_from_the_service_survives_the_next_start()
    {
        StartUp();
        Earn(1);
        Frames(1);
        Manager.Instance.bGamePlay = true;
        Earn(50);
        Loop.Frame(0.02f);
        Restart();
        Assert.Equal(1051, Data.GetBaseInfo(Money));

        MoveToNewMachine();
        Assert.Equal(1051, Data.GetBaseInfo(Money));
    }

    /// <summary>A coin changes only the counts of the ledger's file; the names in it stay.</summary>
    [Fact]
    public void A_coin_after_a_restart_forgets_nothing_that_is_still_unsent()
    {
        var ledger = new SaveLedger();
        ledger.Begin(new("account", "table"));
        ledger.NoteWay("account", "way");
        ledger.Saved("Quest");
        ledger.StandsIn("Rune");
        for (int starts = 0; starts < 2; starts++)
        {
            ledger = new();
            ledger.Load();
            ledger.Saved("BaseInfo");
        }
        ledger = new();
        ledger.Load();
        Assert.Equal(["BaseInfo", "Quest"], ledger.Files);
        Assert.Equal(["Rune"], ledger.StandIns);
        Assert.Equal(("way", 3), (ledger.WayInto("account"), ledger.Count));
        Assert.Equal((new("account", "table"), 3), SaveLedger.Stamp);
    }

    [Fact]
    public void Rows_without_a_file_survive_a_kill_too()
    {
        StartUp();
        Line.Fails = _ => 503;
        Data.SecretData.AttendanceNum = 3;
        Data.SecretData.Coupon_Check[10] = 20260301;
        Link.SaveData_Secret(null);
        Data.CostumeActive_0[1, 3] = true;
        Data.CostumeLv_0[1, 3] = 2;
        Data.Save_CostumeData();
        Frames(1);
        Line.Fails = _ => null;

        Restart();

        Assert.Equal((3, 20260301), (Data.SecretData.AttendanceNum, Data.SecretData.Coupon_Check[10]));
        Assert.Equal((true, 2), (Data.CostumeActive_0[1, 3], Data.CostumeLv_0[1, 3]));
    }

    [Fact]
    public void The_last_saves_are_sent_when_the_game_closes()
    {
        StartUp();
        Earn(9);
        Loop.Frame(0.02f);
        Link.Object.Destroy();

        MoveToNewMachine();
        Assert.Equal(1009, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void Another_account_starts_anew_and_what_the_first_had_not_sent_comes_back_with_it()
    {
        StartUp();
        Line.Fails = _ => 503;
        Earn(100);
        Data.CostumeActive_0[1, 3] = true;
        Data.Save_CostumeData();
        Kill();
        Line.Fails = _ => null;
        Begin();
        string guest = DataFolder.Read("Server/Guest")!;
        DataFolder.Write("Server/Guest", "other\nsecret");
        StartUp();
        Assert.Equal((1000, false), (Data.GetBaseInfo(Money), Data.CostumeActive_0[1, 3]));
        for (int i = 0; i < 5; i++) Earn(1);

        Kill();
        Begin();
        DataFolder.Write("Server/Guest", guest);
        StartUp();
        Assert.Equal((1100, true), (Data.GetBaseInfo(Money), Data.CostumeActive_0[1, 3]));
    }

    [Fact]
    public void A_login_through_the_games_service_keeps_what_was_not_sent()
    {
        StartUp();
        Earn(6777);
        Kill();
        Begin();
        Line.Answers["LoginFederated"] = Store.LoginWithToken().Body.GetRawText();
        Link.Bool_Init();
        Link.Login_Federated("token", state => Assert.Equal(1, state));
        Link.GetChartAndSave();
        LoadRows();

        Assert.Equal(7777, Data.GetBaseInfo(Money));
    }

    /// <summary>Another machine has written the row meanwhile, with so many saves, and this one has three that it never sent.</summary>
    [Theory]
    [InlineData(2, "5", 1003, "service_1")]
    [InlineData(4, "5", 5, "device_1")]
    [InlineData(4, "-5", 1003, "service_1")]
    public void The_side_with_more_saves_wins_unless_it_is_out_of_range_and_the_other_is_kept(int saves, string money, int found, string aside)
    {
        StartUp();
        for (int i = 0; i < 3; i++) Earn(1);
        string inDate = Link.Indate_Chr;
        Kill();
        Assert.True(Store.UpdateRow("Character_0", inDate, new() { { "BaseInfo", $"60/0/0/0/{money}" }, { "_SaveTime", saves } }).Success);
        Begin();
        StartUp();

        Assert.Equal(found, Data.GetBaseInfo(Money));
        Assert.Contains(aside == "device_1" ? "/1003/" : $"/{money}", DataFolder.Read($"Aside/{aside}/BaseInfo"));
        MoveToNewMachine();
        Assert.Equal(found, Data.GetBaseInfo(Money));
    }

    /// <summary>The service has what was sent, but the game never heard of it and went on saving.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    public void Two_copies_differ_after_a_lost_answer_only_if_another_machine_has_written_too(int more, bool another)
    {
        StartUp();
        Line.Loses = operation => operation == "UpdateRow";
        Save(1);
        Line.Fails = operation => operation == "UpdateRow" ? 503 : null;
        for (int i = 0; i < more; i++) Save(2 + i);
        string inDate = Link.Indate_Chr;
        Kill();
        (Line.Loses, Line.Fails) = (_ => false, _ => null);
        if (another) Assert.True(Store.UpdateRow("Character_0", inDate, new() { { "BaseInfo", "60/0/0/0/5" }, { "_SaveTime", 2 }, { "_SaveTimeBy", "2 another" } }).Success);
        Begin();
        StartUp();

        Assert.Equal(another ? ["SaveReplaced"] : [], Link.SaveNews);
        Assert.Equal(another, DataFolder.Read("Aside/service_1/BaseInfo") != null);
        Frames(1);
        MoveToNewMachine();
        Assert.Equal((1001 + more, 1 + more, 1 + more), (Data.GetBaseInfo(Money), Data.SecretData.AttendanceNum, Data.CostumeLv_0[1, 3]));

        void Save(int number)
        {
            Earn(1);
            Data.SecretData.AttendanceNum = Data.CostumeLv_0[1, 3] = number;
            Link.SaveData_Secret(null);
            Data.Save_CostumeData();
            Frames(0.7f);
        }
    }

    [Fact]
    public void A_number_out_of_range_in_the_services_copy_is_told_once_and_written_over()
    {
        StartUp();
        Data.SecretData.AttendanceNum = 4;
        Link.SaveData_Secret(null);
        Frames(0.7f);
        Assert.True(Store.UpdateRow("Costume_0", Link.Indate_Costume, new() { { "CostumeLv_0", "0/0/5000" } }).Success);
        Assert.True(Store.UpdateRow("Secret_0", Link.Indate_Secret, new() { { "AttendanceNum", -7 } }).Success);
        // the game ends before anything more is sent
        Restart();
        Assert.Equal(["SaveReplaced"], Link.SaveNews);
        Restart();
        Assert.Empty(Link.SaveNews);
        Frames(1);

        MoveToNewMachine();
        Assert.Empty(Link.SaveNews);
        Assert.Equal((4, 0), (Data.SecretData.AttendanceNum, Data.CostumeLv_0[0, 2]));
    }

    [Fact]
    public void A_first_file_in_place_of_a_lost_one_never_beats_the_services_copy()
    {
        StartUp();
        Data.SetStageMaxNum(0, 9);
        Frames(1);
        Earn(1);
        Kill();
        Begin();
        DataFolder.Delete("Nightward2/MaxStage");
        DataFolder.Delete("Server/Unsent");
        Restart(until: () =>
        {
            Login();
            Link.Secret_Check();
            Until(Link.isScret_Init);
            Loading.CreateDataFile();
        });

        Assert.Equal((1001, 9), (Data.GetBaseInfo(Money), Data.GetStageMaxNum(0)));
    }

    /// <summary>Runs the start-up so far, ends there, and starts again.</summary>
    void Restart(Action until)
    {
        Kill();
        Begin();
        until();
        Restart();
    }

    [Fact]
    public void Rows_that_vanish_during_the_game_are_made_anew()
    {
        StartUp();
        Data.SetStageMaxNum(0, 9);
        Frames(1);
        Store.DeleteRow("Character_0", Link.Indate_Chr);
        Store.DeleteRow("Costume_0", Link.Indate_Costume);
        Earn(3);
        Data.CostumeActive_0[1, 3] = true;
        Data.Save_CostumeData();
        Frames(2);
        Assert.Equal(0, Link.SaveRefusal);

        MoveToNewMachine();
        Assert.Equal((1003, 9, true), (Data.GetBaseInfo(Money), Data.GetStageMaxNum(0), Data.CostumeActive_0[1, 3]));
    }

    [Theory]
    [InlineData(400)]
    [InlineData(403)]
    [InlineData(404)]
    public void A_refusal_is_told_and_repeated_seldom_and_holds_no_other_file_back(int code)
    {
        StartUp();
        Line.Refuses = columns => columns.Contains("MaxStage") ? code : null;
        Data.SetStageMaxNum(0, 9);
        if (code == 400) Earn(3);
        Frames(2);
        int asked = Line.Calls.Count;
        Frames(10);
        Assert.Equal((code, asked), (Link.SaveRefusal, Line.Calls.Count));
        if (code != 400) Earn(3);
        Frames(1);
        Assert.Contains("/1003/", Store.ReadRows("Character_0").Body.GetRawText());

        Restart();
        Assert.Equal((1003, 9, code), (Data.GetBaseInfo(Money), Data.GetStageMaxNum(0), Link.SaveRefusal));
        Line.Refuses = _ => null;
        Frames(21);
        Assert.Equal(0, Link.SaveRefusal);
        MoveToNewMachine();
        Assert.Equal(9, Data.GetStageMaxNum(0));
    }

    [Fact]
    public void A_file_that_the_service_refuses_does_not_keep_a_new_row_from_being_made()
    {
        Line.Refuses = columns => columns.Contains("Rune") ? 400 : null;
        StartUp();
        Frames(1);

        Assert.Equal(400, Link.SaveRefusal);
        Assert.Contains("/1000/", Store.ReadRows("Character_0").Body.GetRawText());
    }

    [Fact]
    public void A_service_that_lost_its_store_gets_the_players_files()
    {
        StartUp();
        Earn(40);
        Frames(1);
        LoseStore();
        StartUp();
        Assert.Equal(1040, Data.GetBaseInfo(Money));

        Assert.True(Link.GameInfoReset());
        Restart();
        Assert.Equal(1000, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void A_missing_file_does_not_empty_the_services_copy()
    {
        StartUp();
        Earn(7);
        Frames(1);
        Earn(1);
        DataFolder.Delete("Nightward2/BaseInfo");
        Frames(1);

        Restart();
        Assert.Equal(1007, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void Columns_become_files_only_by_their_own_names()
    {
        Link.Json_Data = JsonElement.Parse("""{"rows":[{"inDate":{"S":"1"},"nickname":{"S":"Kim"},"Later":{"S":"1/2"},"../Guest":{"S":"x"},"a/b":{"S":"x"}}]}""");
        Link.LoadData_Update();

        FileSaveLoad.GetDirFileList(out List<string> files);
        Assert.Equal(["Later.dat"], files);
        Assert.True(Link.isSaveData_Init());
    }

    [Fact]
    public void An_ended_session_keeps_the_saves_for_the_next_login()
    {
        StartUp();
        Line.Fails = operation => operation == "UpdateRow" ? 401 : null;
        Earn(30);
        Frames(1);
        Assert.True(Link.bERROR);
        Line.Fails = _ => null;
        int asked = Line.Calls.Count;
        Earn(1);
        Frames(1);
        Assert.Equal(asked, Line.Calls.Count);

        Restart();
        Assert.Equal(1031, Data.GetBaseInfo(Money));
    }

    [Fact]
    public void A_session_that_ends_during_the_start_leads_back_to_the_login()
    {
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_GUEST);
        Login();
        Line.Fails = _ => 401;
        Link.AccessInfo_Chack();
        Frames(0.1f);

        Assert.Equal("0_Loading", Scenes.Current);
        Assert.Equal(csKey.PLATFORM_NONE, csKey.GetInt(csKey.PP_LOGIN_PLATFORM));
    }
}
