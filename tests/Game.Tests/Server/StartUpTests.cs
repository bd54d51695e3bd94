using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

public sealed class StartUpTests : LinkTest
{
    [Fact]
    public void A_new_player_gets_rows_and_first_files()
    {
        StartUp();

        Assert.Equal(1000, Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Assert.Equal(60, Data.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey));
        Assert.Equal(4, Data.SecretData.Code.Length);
        Assert.Equal(0, Data.SecretData.NicknameActive);
        Assert.NotEmpty(Data.Text_System);
        Assert.True(Data.CostumeActive_0[0, 0]);
        Assert.Equal(-1, Data.Rank_My.Rank);
        Assert.NotEqual("", Data.Rank_List[0].Nickname);
        Assert.Equal((0, "Character_0"), (Link.ServerMode, Link.Private_table_Character));
    }

    [Fact]
    public void Nobody_can_log_in_with_what_others_see_of_a_guest()
    {
        StartUp();

        Assert.NotEqual(Link.Id, Link.Pw);
        Assert.Equal(20, Link.Nickname.Length);
        Assert.DoesNotContain(Link.Nickname, Link.Id + Link.Pw);
        Assert.DoesNotContain(Link.Id, Link.Nickname);
    }

    [Theory]
    [InlineData("GetTime")]
    [InlineData("GetLatestVersion")]
    [InlineData("LoginCustom")]
    [InlineData("GetUserInfo")]
    [InlineData("CreateNickname")]
    [InlineData("GetCharts")]
    [InlineData("ReadRows")]
    [InlineData("InsertRow")]
    [InlineData("GetRankings")]
    [InlineData("GetOwnRank")]
    [InlineData("GetTopRanks")]
    public void A_call_that_fails_for_a_while_delays_the_start_and_no_more(string operation)
    {
        int failures = 3;
        Line.Fails = asked => asked == operation && failures-- > 0 ? 503 : null;

        StartUp();

        Until(() => failures <= 0);
        Frames(1.6f);
        Assert.Equal(20, Link.Nickname.Length);
        Assert.Equal(Now, Manager.Instance.GetCurrentTime());
        Assert.Equal(1000, Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
    }

    [Theory]
    [InlineData("GetLatestVersion", """{"type":"1"}""")]
    [InlineData("LoginCustom", "{}")]
    [InlineData("GetUserInfo", """{"row":5}""")]
    [InlineData("GetCharts", "{}")]
    [InlineData("GetCharts", """{"charts":{"Active":[],"Talk":{"rows":[1]}}}""")]
    [InlineData("ReadRows", "{}")]
    [InlineData("ReadRows", """{"rows":[null]}""")]
    [InlineData("GetRankings", "{}")]
    [InlineData("GetOwnRank", "{}")]
    [InlineData("GetTopRanks", """{"rows":{}}""")]
    public void A_success_that_lacks_its_member_is_asked_again_and_nothing_is_written_over(string operation, string answer)
    {
        StartUp();
        string nickname = Link.Nickname;
        Log.Clear();
        Line.Calls.Clear();
        Line.Answers[operation] = answer;
        int asked = 0;
        Line.Fails = name =>
        {
            if (name == operation && ++asked > 2) Line.Answers.Clear();
            return null;
        };

        Restart();
        Frames(2.5f);

        Assert.True(asked > 2);
        Assert.DoesNotContain(Line.Calls, call => call.Operation is "InsertRow" or "CreateNickname");
        Assert.Equal((nickname, null), (Link.Nickname, Log.FirstError));
    }

    [Fact]
    public void A_chart_of_an_unknown_name_becomes_no_preference()
    {
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_GUEST);
        Line.Answers["GetCharts"] = $$$$"""{"charts":{"{{{{csKey.PP_LOGIN_PLATFORM}}}}":{"rows":[]},"Other":{"rows":[]}}}""";
        Link.GetChartAndSave();

        Assert.Equal((csKey.PLATFORM_GUEST, false), (csKey.GetInt(csKey.PP_LOGIN_PLATFORM), csKey.HasKey("Other")));
    }

    [Theory]
    [InlineData("GetUserInfo")]
    [InlineData("GetTime")]
    [InlineData("GetPosts")]
    [InlineData("GetNotices")]
    [InlineData("GetChatChannels")]
    [InlineData("UpdateNickname")]
    [InlineData("FindAccount")]
    public void Any_call_that_finds_the_session_ended_raises_the_stop(string operation)
    {
        StartUp();
        Line.Calls.Clear();
        Line.Fails = asked => asked == operation ? 401 : null;
        Link.GetMyNickname();
        Link.CurrentTime_Check();
        Link.GetPostList();
        Link.Notice_Check();
        Link.ChannelList_Update();
        Link.SetMyNickname_Update("Kim", _ => { });
        Link.LoadData_UserInfo(0, (_, _) => { });
        Frames(3);

        Assert.True(Link.bERROR);
        Assert.Single(Line.Calls, call => call.Operation == operation);
    }

    [Fact]
    public void Offline_the_question_for_the_time_waits_once()
    {
        StartUp();
        Line.Gone = true;
        Manager.Instance.BackEnd_ServerTime_Update_Loop(5);
        Frames(60);

        Assert.Single(Link.TryList, entry => entry.Type == BackEnd_Manager.TRY_TYPE.CurrentTime_Check);
    }

    [Fact]
    public void The_loading_screen_learns_that_the_service_is_away()
    {
        Line.Fails = _ => 503;
        Link.Initialize();
        Frames(3);
        Assert.True(Link.bServiceAway);
        Assert.False(Link.isBackend_Init());

        Line.Fails = _ => null;
        Until(Link.isBackend_Init);
        Frames(0.1f);
        Assert.False(Link.bServiceAway);
    }

    [Theory]
    [InlineData(0, 60)]
    [InlineData(20, 20)]
    public void A_newcomer_too_many_waits_as_long_as_the_server_says(int named, int seconds)
    {
        int Logins() => Line.Calls.Count(c => c.Operation == nameof(IGameService.LoginCustom));
        Line.Fails = asked => asked == nameof(IGameService.SignUpCustom) ? 429 : null;
        Line.Wait = TimeSpan.FromSeconds(named);
        Link.Initialize();
        Until(Link.isBackend_Init);
        Link.SetGuestAccount();
        Link.Login_Gueset();
        Assert.Equal((seconds, false), (Link.LoginWait, Link.bServiceAway));
        Frames(seconds - 1);
        Assert.Equal((1, true), (Logins(), Link.LoginWait > 0));

        Line.Fails = _ => null;
        Frames(2);
        Assert.Equal((2, 0), (Logins(), Link.LoginWait));
        Until(Link.isChart_Init);
    }

    [Fact]
    public void A_wrong_password_ends_the_guest_login_with_its_code()
    {
        StartUp();
        int refused = 0;
        Link.event_LoginRefused = code => refused = code;
        Link.Pw = "another";

        Link.Login_Gueset();
        Frames(3);

        Assert.Equal(403, refused);
        Assert.Equal(2, Line.Calls.Count(c => c.Operation == nameof(IGameService.LoginCustom)));
        Assert.Single(Line.Calls, c => c.Operation == nameof(IGameService.SignUpCustom));
    }

    [Theory]
    [InlineData("1.2.3", "1.2.3", "2", 2)]
    [InlineData("1.2.4", "1.2.3", "2", 0)]
    [InlineData("1.10.0", "1.9.99", "2", 0)]
    [InlineData("1.2", "1.2.1", "1", 1)]
    public void Versions_are_compared_as_numbers(string own, string latest, string type, int state)
    {
        string was = BackEnd_Manager.AppVersion;
        BackEnd_Manager.AppVersion = own;
        Line.Answers["GetLatestVersion"] = $$"""{"version":"{{latest}}","type":"{{type}}"}""";
        Link.Version_Check();
        BackEnd_Manager.AppVersion = was;

        Assert.Equal(state, Link.GetVersionState());
    }

    [Theory]
    [InlineData("12345", false)]
    [InlineData("123456", true)]
    public void Short_notices_are_not_shown(string text, bool shown)
    {
        Line.Answers["GetNotices"] = $$$"""{"rows":[{"content":{"S":"{{{text}}}"}}]}""";
        Link.Notice_Check();
        Loop.Frame(0.02f);

        Assert.Equal(shown, Data.NoticeInfo_Data.Active);
    }

    [Fact]
    public void Charts_that_never_came_keep_the_game_waiting()
    {
        Line.Answers["GetCharts"] = """{"charts":{"Active":{"rows":[{"Active":{"N":"1"}}]}}}""";
        Link.Initialize();
        Until(Link.isBackend_Init);
        Link.SetGuestAccount();
        Link.Login_Gueset();
        Frames(2);
        Assert.False(Link.isChart_Init());
        Assert.True(Link.bServiceAway);

        Line.Answers.Clear();
        Until(Link.isChart_Init);
        Assert.False(Link.bServiceAway);
    }

    [Fact]
    public void The_probe_brings_one_link_to_a_scene_that_has_none()
    {
        Link.Object.Destroy();
        Loop.Frame(0);
        Assert.Null(BackEnd_Manager.Living);
        new SceneObject("probe").Add<Test_Backend>().Object.Replay();
        Assert.Same(Assert.Single(World.All<BackEnd_Manager>()), BackEnd_Manager.Living);
    }

    [Fact]
    public void Chart_cells_are_read_by_what_they_hold()
    {
        void Store(string chart, string rows) => csKey.SetString(chart, $$"""{"rows":[{{rows}}]}""");

        Store("Data_New", """{"Value_0":{"N":"5"},"Value_1":{"S":"1.5"},"Value_3":{"S":"abc"}}""");
        Link.ChartPaser_Data("Data_New", ref Data.Info_Data);
        Assert.Equal((5f, 1.5f, 0f), (Data.Info_Data[0].Value_0, Data.Info_Data[0].Value_1, Data.Info_Data[0].Value_3));
        Assert.Equal("", csKey.GetString("Data_New"));

        Store("Costume", """{"Sale_Date_Start":{"S":"0-0-0"},"Sale_Date_End":{"S":"2019-3-1"},"Price_Cash":{"S":"5"}}""");
        Link.ChartPaser_Costume("Costume", ref Data.Info_Costume_Data);
        Assert.Equal((-1, Info.GetTime_IntToSecond(2019, 3, 1), 5),
            (Data.Info_Costume_Data[0].Sale_Date_Start, Data.Info_Costume_Data[0].Sale_Date_End, Data.Info_Costume_Data[0].Price_Cash));

        // what an operator writes for "always"
        foreach (string end in new[] { "2099-12-31", "9999-12-31", "99999-1-1" })
        {
            Store("Costume", $$$"""{"Sale_Date_Start":{"S":"1900-1-1"},"Sale_Date_End":{"S":"{{{end}}}"}}""");
            Link.ChartPaser_Costume("Costume", ref Data.Info_Costume_Data);
            Assert.InRange(Info.GetTime_IntToSecond(2030, 1, 1), Data.Info_Costume_Data[0].Sale_Date_Start, Data.Info_Costume_Data[0].Sale_Date_End);
        }

        Store("Store_Package", """{"PackegeNum_0":{"N":"7"},"ItemNum_1_0":{"N":"4"},"Lv_0_2":{"N":"3"}}""");
        Link.ChartPaser_Store_Package("Store_Package", ref Data.Info_Store_PackageData);
        Store_PackageData package = Data.Info_Store_PackageData[0];
        Assert.Equal([[7, 0], [0, 4], [3, 0]], new[] { package.PackageNum, package.ItemNum_0, package.ItemLv_2 });

        Store("ZombieCount", "");
        Link.ChartPaser_ZombieCount("ZombieCount");
        Assert.Empty(Data.Info_StageZombieCount);
        Link.ChartPaser_ZombieCount("ZombieCount");
        Assert.Empty(Data.Info_StageZombieCount);
    }

    [Fact]
    public void Development_builds_read_charts_of_their_own()
    {
        Begin(developer: true);
        Line.Answers["GetCharts"] = """{"charts":{"Data_New":{"rows":[{}]},"Data_New_Test":{"rows":[{},{}]}}}""";
        Link.Initialize();
        Loop.Frame(0.02f);
        Link.GetChartAndSave();

        Assert.Equal(2, Data.Info_Data.Length);
        Assert.NotEqual("", csKey.GetString("Data_New"));
        BackEnd_Manager.PrefsChart_Del();
        Assert.Equal("", csKey.GetString("Data_New"));
        Begin();
    }

    /// <summary>The rows are read by calls of one name, and each has its own way back into the queue.</summary>
    [Fact]
    public void Whichever_reading_fails_on_a_new_machine_the_progress_arrives()
    {
        StartUp();
        Data.SetBaseInfo(EnumList.BASEINFOTYPE.Money, 4321, false);
        Data.Save_BaseInfo();
        Frames(5);
        for (int failing = 0, asked = 1; failing < asked; failing++)
        {
            asked = 0;
            Line.Fails = operation => operation == "ReadRows" && asked++ == failing ? 503 : null;
            MoveToNewMachine();
            Assert.Equal((failing, true, 4321), (failing, asked > 3, Data.GetBaseInfo(EnumList.BASEINFOTYPE.Money)));
        }
    }
}
