using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using Marker = Nightward.Game.Menu_MeshStageNum;

namespace Nightward.Game.Tests;

/// <summary>The menu as the player meets it, tapped and walked through in the real scene.</summary>
public sealed class MenuTests : MenuTest
{
    /// <summary>Comes back to the menu after these changes.</summary>
    static void Return(int progress, int hellProgress = 0, int stage = 0, int group = 0, int mode = 0)
    {
        Game.SetStageMaxNum(0, progress);
        Game.SetStageMaxNum(1, hellProgress);
        Game.SetCurrentStageNum(stage);
        Game.SetGroupNum(group);
        csKey.SetInt(csKey.PP_STAGEMODE, mode);
        Scenes.Load("1_Menu");
        GameRun.Run(1);
    }

    static void TapMarker(int number, int finger = 0)
    {
        Vector3 at = Menu.MenuRay_Camera.ToViewport(Menu.MeshStageNum[number].Object.Position + new Vector3(0, 0.6f, 0));
        Input.Feed.PointerDown(finger, at.X * Screen.Width, (1 - at.Y) * Screen.Height);
        Input.Feed.PointerUp(finger);
        GameRun.Run(0.8f);
    }

    [Fact]
    public void The_first_stage_is_chosen_and_one_tap_on_it_starts_it()
    {
        Assert.All([Menu.Label_StarNormalCount, Menu.Label_StarRareCount], count => Assert.Equal(("0 / 0", true), (count.Text, count.Object.Active)));
        Assert.Equal((0, Marker.STATE.Select, Marker.STATE.Lock), (Menu.CurrentNum, Menu.MeshStageNum[0].State, Menu.MeshStageNum[1].State));
        TapMarker(1);
        Assert.Equal(0, Menu.CurrentNum);
        TapMarker(0);
        GameRun.Back();
        GameRun.Run(1.5f);
        Assert.Equal("NW2_Stage_0", Scenes.Current);
        Assert.Equal(57, Game.GetBaseInfo(BASEINFOTYPE.StageKey));
    }

    /// <summary>The calendar comes by itself while he looks round the map.</summary>
    [Fact]
    public void Buttons_that_made_way_for_a_finger_are_back_after_a_window()
    {
        var panels = World.All<Menu_TweenPos>().Select(panel => panel.Object).Where(panel => panel.Active).ToList();
        float[] At() => [.. panels.Select(panel => panel.LocalPosition.Y)];
        float[] rest = At();
        Input.Feed.PointerDown(0, Screen.Width * 0.5f, Screen.Height * 0.25f);
        GameRun.Run(0.25f);
        Assert.NotEqual(rest, At());
        Menu.btn_Attendance_Open();
        Input.Feed.PointerUp(0);
        GameRun.Run(1);
        GameRun.Back();
        GameRun.Run(1);
        Assert.Equal(rest, At());
    }

    [Fact]
    public void Taps_and_arrows_choose_among_open_stages()
    {
        Return(progress: 5, stage: 5);
        Assert.Equal(5, Menu.CurrentNum);
        TapMarker(4);
        Assert.Equal(4, Menu.CurrentNum);
        // the second finger of a pinch
        TapMarker(5, finger: 1);
        Assert.Equal(4, Menu.CurrentNum);
        Hit(Key.Left);
        Assert.Equal(3, Menu.CurrentNum);
        Hit(Key.Right);
        Hit(Key.Right);
        Hit(Key.Right);
        Assert.Equal((5, Marker.STATE.None), (Menu.CurrentNum, Menu.MeshStageNum[4].State));
        Assert.Equal("1_Menu", Scenes.Current);

        // the buttons around the map
        Hit(Key.Down);
        Hit(Key.Left);
        Assert.Equal(5, Menu.CurrentNum);
        Hit(Key.Escape);
        Hit(Key.Left);
        Assert.Equal(4, Menu.CurrentNum);

        // the way down leads to the button that bears its hint
        Hit(Key.Down);
        Hit(Key.Enter);
        Assert.True(World.All<Store_View>().Single().Object.Active);
    }

    /// <summary>Hell turns the two kinds round.</summary>
    [Theory]
    [InlineData(0, 2, 1)]
    [InlineData(1, 1, 2)]
    public void Stars_just_won_fly_in_over_the_lesson_and_are_counted_as_they_come(int group, int yellow, int violet)
    {
        Game.SetStageMaxNum(0, 2);
        Game.SetStageMaxNum(1, 2);
        Game.SetGroupNum(group);
        Game.SetCurrentStageNum(1);
        Game.StageStar_Init();
        foreach (int star in (int[])[0, 2, 3]) Game.AddStar(star);
        Game.Save_StageStar();
        Scenes.Load("1_Menu");
        GameRun.Run(0.1f);
        List<string> counts = [];
        Assert.True(ShowsHint);
        GameRun.Until(() =>
        {
            counts.AddRange([Menu.Label_StarNormalCount.Text, Menu.Label_StarRareCount.Text]);
            return (counts[^2], counts[^1]) == ($"{yellow} / {yellow}", $"{violet} / {violet}");
        }, 4, "the last star");
        Assert.Equal(("0 / 0", "0 / 0"), (counts[0], counts[1]));
        // nothing is spent yet: what is left and what was won climb together
        Assert.All(counts, count => Assert.Single(count.Split(" / ").Distinct()));

        // once
        Scenes.Load("1_Menu");
        GameRun.Run(0.1f);
        Assert.Equal(($"{yellow} / {yellow}", true), (Menu.Label_StarNormalCount.Text, ShowsHint));
    }

    [Fact]
    public void Two_keys_are_too_few_for_a_stage()
    {
        Game.SetBaseInfo(BASEINFOTYPE.StageKey, 2, false);
        Return(progress: 1, stage: 1);
        Menu.btn_GamePlayStart();
        GameRun.Run(1);
        Assert.Equal(("1_Menu", "[FF0000]2[FFFFFF] /60", 2), (Scenes.Current, Menu.Label_Alarm_StageKeyCount.Text, Game.GetBaseInfo(BASEINFOTYPE.StageKey)));
        Assert.True(Menu.go_Alarm_StageKey.On);
        Press("go_btn_MenuList@0");
        Give(ETC_ITEMTYPE.StageKey, 1);
        GameRun.Back();
        GameRun.Run(1);
        Assert.False(Menu.go_Alarm_StageKey.On);
    }

    [Fact]
    public void What_a_developer_left_switched_on_does_nothing_for_a_player()
    {
        csKey.SetInt(csKey.PP_GAMEMODE, (int)csKey.GAMEMODE.Test);
        csKey.SetInt(csKey.PP_FPS, 1);
        Game.SetBaseInfo(BASEINFOTYPE.StageKey, 0, false);
        Return(progress: 1, stage: 1);
        Menu.btn_GamePlayStart();
        Menu.btn_Upgread();
        GameRun.Run(1);
        Assert.Equal(("1_Menu", MENU.Map, true, false), (Scenes.Current, Game.Mode, Menu.go_Alarm_StageKey.On, Game.go_FPS!.On));
    }

    [Fact]
    public void The_options_end_the_game_with_all_saved()
    {
        Game.SetBaseInfo(BASEINFOTYPE.Money, 4321, false);
        Press("btn_Options", "btn_Quit");
        GameRun.Back();
        Press("btn_Quit");
        Assert.False(Loop.QuitAsked);
        GameRun.Tap("btn_QuitNow");
        Assert.True(Loop.QuitAsked);
        Restart();
        Assert.Equal(4321, Money);
    }

    static bool InSight(SceneObject thing) => Menu.MenuRay_Camera.ToViewport(thing.Position) is { X: > 0.03f and < 0.97f, Y: > 0 and < 1 };

    [Fact]
    public void A_start_shows_the_newest_stage()
    {
        // after the last one has been won there is no newer
        foreach (var (progress, newest) in new[] { (Menu.MeshStageNum.Length, Menu.MeshStageNum.Length - 1), (14, 14) })
        {
            csKey.SetInt(csKey.PP_FIRSTSTART, 1);
            Return(progress, stage: 3);
            foreach (float seconds in new[] { 0.1f, 3 })
            {
                GameRun.Run(seconds);
                Assert.Equal((newest, true), (Menu.CurrentNum, InSight(Menu.MeshStageNum[newest].Object)));
            }
        }
        Hit(Key.Left);
        GameRun.Run(1);
        Assert.Equal((13, true), (Menu.CurrentNum, InSight(Menu.MeshStageNum[13].Object)));
    }

    [Fact]
    public void The_notice_is_read_first_then_comes_a_waiting_gift_and_then_the_calendar()
    {
        Game.SetBaseInfo(BASEINFOTYPE.GiftsOwed, 1, false);
        Data.SecretData.Check_DayNum = Data.SecretData.AttendanceNum = 0;
        Data.NoticeInfo_Data.Active = true;
        csKey.SetInt(csKey.PP_NOTICE, 1);
        Return(progress: 7, stage: 7);
        SceneObject[] windows = [Menu.go_Notice, Menu.sc_Gift_View!.Object, Menu.sc_Attendance_View!.Object];
        foreach (var shown in windows)
        {
            Assert.Equal([shown], windows.Where(window => window.On));
            Hit(Key.Escape);
        }
        Assert.DoesNotContain(windows, window => window.On);
    }

    /// <summary>The quests wait for who comes from a challenge, the shop for who asked for it when he fell.</summary>
    [Theory]
    [InlineData(csKey.PP_STAGEMODE, csKey.STAGEMODE_CHALLENGE, "go_btn_MenuList@2")]
    [InlineData(csKey.PP_GO_STORE, 1, "btn_Options")]
    [InlineData(csKey.PP_GO_STORE, 1, "btn_Start")]
    public void What_he_opens_at_once_stays_alone(string reason, int value, string button)
    {
        Visit(12);
        var before = Menu;
        csKey.SetInt(reason, value);
        Scenes.Load("1_Menu");
        GameRun.Until(() => Menu && Menu != before && Menu.go_ui_Menu.Active, 20, "the map");
        GameRun.Tap(button);
        GameRun.Run(0.5f);
        Assert.False(Menu.sc_Quest_View!.Object.On || Menu.sc_Store_View!.Object.On);
    }

    [Fact]
    public void A_tap_on_a_locked_marker_leaves_the_map_still()
    {
        Return(progress: 5, stage: 5);
        Menu.sc_TouchCamera.SetMoveSpringStartValue(new(0.2f, 0, 0));
        Vector3 before = Menu.sc_TouchCamera.Object.Position;
        TapMarker(6);
        Assert.Equal(before, Menu.sc_TouchCamera.Object.Position);
    }

    [Fact]
    public void A_locked_button_names_the_stage_that_opens_it()
    {
        string[] promised = [.. Menu.Label_OpensAt.Select(label => label.Text)];
        int[] waiting = [1, 3, 4, 6];
        for (int scene = 1; waiting.Length > 0; scene++)
        {
            Return(progress: StageVisit.Mark(scene), stage: StageVisit.Mark(scene));
            Assert.All(waiting, slot => Assert.Equal(promised[slot] == Menu.Label_ChosenStage.Text, Menu.go_btn_MenuList[slot].On));
            waiting = [.. waiting.Where(slot => !Menu.go_btn_MenuList[slot].On)];
        }
    }

    [Fact]
    public void Ranking_and_chat_ask_for_a_name_first_and_open_once_he_has_one()
    {
        Data.Info_Active_Data[0] = 1;
        Reach(16);
        // he thinks better of it, and is gone before the service has taken the name back
        Press("go_btn_MenuList@6");
        Input.Feed.Text("Bat");
        GameRun.Run(0.2f);
        Press("go_btn_Check");
        Line.Loses = operation => operation == "UpdateNickname";
        Press("btn_No");
        Menu.sc_Nickname_View!.btn_Close();
        Line.Loses = _ => false;
        Assert.False(Menu.sc_Rank_View!.Object.On);

        foreach (var (button, window) in new[] { ("go_btn_MenuList@6", Menu.sc_Rank_View!.Object), ("win_Lock", Menu.sc_Chatting_View!.win_Chat) })
        {
            Data.SecretData.NicknameActive = 0;
            csKey.SetInt(csKey.PP_CHATTING_ACTIVE, 0);
            Menu.sc_Chatting_View.Object.Replay();
            Press(button);
            Menu.sc_Nickname_View!.btn_Close();
            Assert.False(window.On);
            Press(button);
            Input.Feed.Text("Owl");
            GameRun.Run(0.2f);
            Press("go_btn_Check", "btn_Yes");
            Assert.True(window.Active);
            GameRun.Back();
            GameRun.Run(0.6f);
            Assert.True(Menu.go_ui_Menu.On);
        }
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Space)]
    [InlineData(Key.PadA)]
    public void Keys_close_a_cutscene_that_has_ended(Key key)
    {
        Return(progress: 6, stage: 6);
        Menu.btn_GamePlayStart();
        GameRun.Until(() => Menu.go_btn_Cutscene[1].On, 90, "its end");
        Hit(key);
        GameRun.Run(1);
        Assert.Equal((false, 7, true), (Menu.sc_ct_CutsceneList!.Object.On, Menu.CurrentNum, Menu.go_ui_Menu.On));
    }

    [Fact]
    public void Keys_come_back_before_the_eyes_of_who_waits_for_them()
    {
        Game.SetBaseInfo(BASEINFOTYPE.StageKey, 0, false);
        Return(progress: 1, stage: 1);
        GameRun.Until(() => Game.GetBaseInfo(BASEINFOTYPE.StageKey) == 1, 310, "a key");
        Assert.Equal("1/60", Menu.Label_StageKeyCount.Text);
        GameRun.Until(() => Menu.Label_StageKeyCount.Text == "3/60", 620, "keys for a stage");
    }

    [Fact]
    public void All_stages_are_open_and_one_that_the_chart_holds_back_costs_nothing()
    {
        const int HeldBack = 12;
        int built = Enumerable.Range(0, 100).First(scene => !Stages.Names.Contains($"NW2_Stage_{scene}"));
        Assert.True(Data.Info_Active_Data[1] == built, "the chart Active opens other stages than there are");
        Data.Info_Active_Data[1] = HeldBack;
        int next = Array.FindIndex(Menu.MeshStageNum, m => m.Type == Marker.TYPE.Stage && Menu.GetPlayStageSceneNum(m.Num, 0) == HeldBack);
        csKey.SetInt(csKey.PP_GAMEMODE, (int)csKey.GAMEMODE.None);
        Return(progress: next, hellProgress: next, stage: next);
        GameRun.Tap("btn_Start");
        GameRun.Tap("btn_StageEndClose");
        GameRun.Run(1);
        Assert.Equal(("1_Menu", false, 60), (Scenes.Current, Menu.go_win_StageEnd.On, Game.GetBaseInfo(BASEINFOTYPE.StageKey)));
    }

    [Theory]
    [InlineData("go_btn_MenuList@0")]
    [InlineData("go_btn_MenuList@1")]
    [InlineData("go_btn_MenuList@2")]
    [InlineData("btn_Options")]
    [InlineData("btn_Start")]
    public void A_session_that_ends_over_an_open_window_can_be_begun_again(string button)
    {
        TypicalPlayer.At(6).Equip();
        Return(progress: 8, stage: 8);
        GameRun.Tap(button);
        GameRun.Run(1);
        BackEnd_Manager.Instance.OnTryActive(401, BackEnd_Manager.TRY_TYPE.Log);
        GameRun.Run(1);
        Assert.Equal(0, Clock.Scale);
        GameRun.Tap("btn_Login_Again");
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
        Assert.Equal((8, 0), (Game.GetMaxStageNum(0), Log.Errors));
    }

    [Fact]
    public void A_session_that_ends_in_a_stage_is_told_in_the_menu()
    {
        Menu.OnGamePlay();
        GameRun.Until(Game.isGamePlay, 20, "the play");
        BackEnd_Manager.Instance.OnTryActive(401, BackEnd_Manager.TRY_TYPE.Log);
        GameRun.Run(1);
        Game.btn_GoMenu();
        GameRun.Until(() => Scenes.Current == "1_Menu", 20, "the menu");
        GameRun.Run(1);
        Assert.True(Widgets.FindShown("btn_Login_Again"));
    }

    [Fact]
    public void The_hint_at_the_second_gun_waits_for_the_stars_and_is_gone_when_the_bag_closes()
    {
        TypicalPlayer.At(3).Equip();
        Data.SetItemEquipInfo(EQUIPWEAPON.Gun_1, -1);
        Array.Fill(Data.GetObtainStarInfo(), true);
        Game.SetObtainStar(true);
        Return(progress: 4, stage: 4);
        Assert.Equal((true, false, true), (Menu.go_TutoList[1].On, Menu.bStageClickState, InSight(Menu.MeshStageNum[4].Object)));
        // nothing can be opened meanwhile
        Assert.False(Widgets.FindShown("btn_HintBag"));
        Hit(InputAction.Named("Bag").Key);
        Hit(Key.Enter);
        Assert.Equal((MENU.Map, "1_Menu"), (Game.Mode, Scenes.Current));
        GameRun.Until(() => Widgets.FindShown("btn_HintBag"), 4, "the hint");
        Hit(InputAction.Named("Bag").Key);
        GameRun.Run(1);
        Assert.Equal(MENU.Bag_Menu, Game.Mode);
        GameRun.Back();
        GameRun.Run(1);
        GameRun.Tap("btn_Start");
        GameRun.Until(() => Scenes.Current == "NW2_Stage_3", 2, "the stage");
    }

    [Fact]
    public void A_rating_is_asked_for_only_where_there_is_a_page_and_only_until_it_is_given()
    {
        bool Asks()
        {
            csKey.SetInt(csKey.PP_COMPLETE_STATE, 1);
            csKey.SetInt(csKey.PP_REVIEWNUM, 21);
            Return(progress: 7, stage: 7);
            return Widgets.FindShown("btn_Review@5");
        }

        var pages = WebPages.Set;
        var before = (pages.Store, pages.Community);
        try
        {
            (pages.Store, pages.Community) = ("", "");
            Assert.Equal((false, false), (Asks(), Menu.go_btn_Community.On));
            (pages.Store, pages.Community) = ("https://store.example", "https://community.example");
            Assert.True(Asks());
            GameRun.Tap("btn_Review@5");
            GameRun.Tap("btn_GoCommunity");
            Assert.Equal((true, true), (Menu.bStageClickState, Menu.go_btn_Community.Active));
            Assert.False(Asks());
        }
        finally { (pages.Store, pages.Community) = before; }
    }

    [Fact]
    public void Who_has_cleared_the_last_stage_stands_at_the_last_marker()
    {
        int markers = Menu.MeshStageNum.Length;
        Assert.Equal(Game.Info_StageType.Type.Count, markers);
        Return(progress: markers, stage: markers);
        Assert.Equal((markers - 1, Marker.STATE.Select), (Menu.CurrentNum, Menu.MeshStageNum[^1].State));
    }

    [Fact]
    public void Watching_the_newest_cutscene_opens_the_stage_behind_it()
    {
        Assert.Equal(Marker.TYPE.Cutscene, Game.Info_StageType.Type[2]);
        Return(progress: 2, stage: 2);
        Menu.btn_GamePlayStart();
        if (Menu.sc_ct_CutsceneList) Menu.btn_SceneClose();
        Assert.Equal((3, 3), (Game.GetMaxStageNum(0), Menu.CurrentNum));
    }

    [Fact]
    public void Behind_the_ending_the_map_is_free_again()
    {
        int ending = Menu.MeshStageNum.Length - 1;
        Assert.Equal(Marker.TYPE.Cutscene, Game.Info_StageType.Type[ending]);
        Return(progress: ending, stage: ending);
        Menu.btn_GamePlayStart();
        Assert.Equal((true, false), (Menu.sc_ct_CutsceneList!.Object.On, Menu.sc_TouchCamera.Enabled));
        Menu.btn_SceneClose();
        GameRun.Run(1);
        GameRun.Tap("btn_Close");
        Assert.Equal((ending, false, true, true), (Menu.CurrentNum, Menu.sc_ct_CutsceneList.Object.On, Menu.sc_TouchCamera.Enabled, Menu.bStageClickState));
    }

    [Fact]
    public void Hell_has_its_own_progress_on_the_same_map()
    {
        Return(progress: 9);
        Assert.False(Menu.go_btn_StageModeChange.On);
        Return(progress: 12, hellProgress: 3, stage: 12);
        Menu.btn_ModeChange(Menu.go_btn_StageModeChange);
        Assert.Equal((3, 1, 1), (Menu.CurrentNum, Menu.CurrentGroupNum, csKey.GetInt(csKey.PP_STAGEMODE)));
        var marker = Menu.MeshStageNum[4];
        Assert.Equal((false, true, Marker.STATE.Lock), (marker.go_Mesh[0].On, marker.go_Mesh[1].On, marker.State));

        // a start of the program chooses the newest normal stage, which hell may not have reached
        csKey.SetInt(csKey.PP_FIRSTSTART, 1);
        Return(progress: 12, hellProgress: 3, group: 1, mode: 1);
        Assert.Equal((3, 1), (Menu.CurrentNum, Menu.CurrentGroupNum));
    }

    [Fact]
    public void Only_the_network_brings_back_what_it_closed()
    {
        Menu.ShowError(ERROR.Internet);
        Assert.Equal((false, true), (Menu.Root_Main.On, Menu.go_ErrorList[1].On));
        Menu.ShowError(ERROR.None);
        Assert.Equal((true, false), (Menu.Root_Main.On, Menu.Root_Error.On));

        BackEnd_Manager.Instance.bERROR = true;
        GameRun.Until(() => Menu.go_ErrorList[0].On, 1, "the message");
        Menu.ShowError(ERROR.None);
        Assert.Equal((false, true), (Menu.Root_Main.On, Menu.go_ErrorList[0].On));
        GameRun.Tap("btn_Login_Again");
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId"), 20, "the login");
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void Hell_gates_are_asked_for_in_their_order()
    {
        // the table's first gates: stages 20 and 26 ask for hell scenes
        float first = Data_Manager.GetDataValue(501, 0), needed = Data_Manager.GetDataValue(502, 0);
        Assert.True(Menu.GetHellModeComplete_Check((int)first - 1, 0));
        Assert.False(Menu.GetHellModeComplete_Check((int)first, (int)needed - 1));
        Assert.True(Menu.GetHellModeComplete_Check((int)first, (int)needed));
        var popup = Menu.sc_HellModeComplete_Check;
        popup.Open((int)first, (int)needed - 1);
        Assert.EndsWith(" " + Num.Text(needed), popup.Label_Stage.Text);
    }

    [Fact]
    public void A_stage_behind_a_gate_names_the_hell_stage_and_leads_there_and_the_first_visit_is_explained_once()
    {
        float first = Data_Manager.GetDataValue(501, 0), needed = Data_Manager.GetDataValue(502, 0);
        int gate = Enumerable.Range(0, 40).First(place => Menu.GetPlayStageSceneNum(place, 0) == first && !Menu.GetCutscene(place, 0));
        Return(progress: gate, stage: gate);
        Assert.Equal(($"Stage {needed}", true, false, false),
            (Menu.Label_ChosenStage.Text, Menu.go_ToHell.Active, Menu.Label_Start.Object.Active, Menu.go_StartCost.Active));
        GameRun.Tap("btn_Start");
        GameRun.Run(0.5f);
        GameRun.Tap("btn_ToHell");
        GameRun.Run(0.5f);
        Assert.Equal((1, 0), (Menu.CurrentGroupNum, Menu.CurrentNum));
        Assert.Contains($"stage {first + 1} ", Menu.Label_FirstHell.Text);
        Assert.True(Menu.bStageClickState);
        // a double press doesn't lead there and back
        GameRun.Tap("go_btn_StageModeChange");
        GameRun.Tap("go_btn_StageModeChange");
        Assert.Equal((0, false), (Menu.CurrentGroupNum, ShowsHint));
        GameRun.Run(0.2f);
        GameRun.Tap("go_btn_StageModeChange");
        GameRun.Tap("btn_HintFirstHell");
        GameRun.Run(0.5f);
        Assert.Equal((true, false), (Menu.Label_Start.Object.Active, Menu.go_ToHell.Active));
        Press("go_btn_StageModeChange", "go_btn_StageModeChange");
        Assert.False(ShowsHint);
        Assert.Equal((1, false), (Menu.CurrentGroupNum, Menu.go_Alarm_Story.Active));
        // what was asked for is won: a mark leads back
        Manager.Instance.SetStageMaxNum(1, Enumerable.Range(0, 40).First(place => Menu.GetPlayStageSceneNum(place, 1) == needed));
        Menu.ui_Mode_Update();
        Assert.True(Menu.go_Alarm_Story.Active);
        GameRun.Tap("go_btn_StageModeChange");
        Assert.Equal((0, false, false), (Menu.CurrentGroupNum, Menu.go_Alarm_Story.Active, Menu.go_ToHell.Active));
    }

    /// <summary>As a script's line "menu 24" has it. Behind the last stage is the morning after the ending.</summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(29, false)]
    [InlineData(30, true)]
    public void Whoever_looks_at_a_late_stage_finds_it_open(int stage, bool morning)
    {
        Visit(stage);
        Assert.Equal((morning, !morning, false), (Menu.go_Morning.On, Menu.go_StartCost.Active, Menu.go_ToHell.Active));
        Assert.Equal(stage, Menu.GetPlayStageSceneNum(Menu.CurrentNum, 0));
    }

    [Fact]
    public void The_menu_comes_back_with_the_network()
    {
        Line line = game.RestartOnLine();
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
        GameRun.Run(1);
        line.Gone = true;
        Menu.Internet_Check();
        GameRun.Run(2.5f);
        Assert.Equal((true, false), (Menu.Root_Error.Active, Menu.Root_Main.Active));
        line.Gone = false;
        GameRun.Run(1.2f);
        Assert.Equal((false, true, true), (Menu.Root_Error.Active, Menu.Root_Main.Active, Menu.go_ui_Menu.Active));
    }
}
