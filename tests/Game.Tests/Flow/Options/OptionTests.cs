using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// <summary>The options and the nickname, pressed like a player does.</summary>
public sealed class OptionTests : IDisposable
{
    readonly GameRun game = new();
    readonly Line line = GameRun.Wire();

    public OptionTests()
    {
        GameRun.LogIn();
        GameRun.Tap("btn_Options");
    }

    public void Dispose() => game.Dispose();

    static void Write(string name)
    {
        Input.Feed.Text(name);
        Loop.Frame(0.05f);
        GameRun.Tap("go_btn_Check");
        GameRun.Run(0.5f);
    }

    [Fact]
    public void Only_the_lowest_graphics_level_blows_a_small_picture_up_in_a_large_window()
    {
        (int Window, int Level, int Drawn)[] cases = [(1280, 1, 1280), (1280, 2, 1024), (1280, 3, 800), (2560, 0, 2560), (2560, 1, 2304), (2560, 2, 2048), (2560, 3, 800)];
        foreach (var (window, level, drawn) in cases)
        {
            csKey.SetInt(csKey.PP_SCREEN_WIDTH, window);
            Manager.SetScreenSize(level);
            Assert.Equal(drawn, Window.Detail * window, 0.5f);
        }
    }

    [Fact]
    public void Every_choice_counts_at_once()
    {
        GameRun.Tap("btn_GriphicLv");
        GameRun.Tap("img_btn_GriphicLv_Bg@3");
        GameRun.Tap("go_Ctl");
        GameRun.Tap("Ctl@0");
        Assert.Equal((3, 1), (csKey.GetInt(csKey.PP_GRIPHICLV), csKey.GetInt(csKey.PP_CTL)));
        Assert.Equal(1, Manager.Instance.Ctl_Num);

        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("tm_Logout");
        GameRun.Tap("btn_Yes");
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId"), 20, "the login page");
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void Language_and_volume_count_at_once_and_outlive_a_log_out_and_a_restart()
    {
        var options = World.First<Option_View>()!;
        GameRun.Tap("btn_Language");
        GameRun.Tap("img_btn_Language@3");
        foreach (var volume in World.All<Volume>().Where(volume => volume.Object.Active)) GameRun.Tap(volume.Object.Find("Less")!.Get<Button>()!);
        Assert.Equal(("Русский", "Аккаунт"), (options.Label_Language.Text, Widgets.FindShown("btn_AccessInfo")!.Object.GetBelow<Label>()!.Text));
        AssertKept();
        GameRun.Tap("btn_Close");
        Assert.Equal("Этап 1", Manager.Instance.sc_Menu!.Label_ChosenStage.Text);

        foreach (string button in new[] { "btn_Options", "btn_AccessInfo", "tm_Logout", "btn_Yes" }) GameRun.Tap(button);
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId"), 20, "the login page");
        AssertKept();
        game.Quit();
        game.Start();
        GameRun.LogIn(takesDailyReward: false);
        AssertKept();
        Manager.Instance.Text_LanguageNum = Info.LANGUAGE_ENGLISH;

        static void AssertKept()
        {
            Assert.Equal(Info.LANGUAGE_RUSSIAN, Manager.Instance.Text_LanguageNum);
            Assert.Equal(0.81f, Audio.EffectVolume, 0.001f);
            Assert.Equal(0.81f, 2 * Sound.Instance.Bgm_Volume, 0.001f);
        }
    }

    [Fact]
    public void The_list_of_keys_has_all_that_content_controls_names()
    {
        GameRun.Tap("btn_Keys");
        var named = File.ReadLines(Content.PathOf("controls.keys")).Where(line => line.Length > 0 && line[0] != '#').Select(line => line.Split(' ')[0]);
        Assert.Empty(named.Except(World.All<KeyLine>().SelectMany(line => line.Actions).Select(action => $"{action}")));
        GameRun.Back();
        Assert.NotNull(Widgets.FindShown("btn_Keys"));
    }

    [Fact]
    public void Reminders_are_ordered_and_taken_back_at_once_where_they_can_be_shown()
    {
        Assert.Null(Widgets.FindShown("go_Alarm"));
        GameRun.Back();
        var shown = new Scheduled();
        Kb_Notification.Scheduler = shown;
        // neither reminder is close
        Manager.Instance.SetCurrentTime(new DateTime(2028, 6, 1, 9, 0, 0, DateTimeKind.Local).ToUniversalTime());
        try
        {
            Manager.Instance.sc_Menu!.LocalPush_Init();
            GameRun.Tap("btn_Options");
            foreach (int ordered in new[] { 4, 0, 4 })
            {
                Assert.Equal(ordered, shown.Count);
                GameRun.Tap("go_Alarm");
                GameRun.Run(0.15f);
            }
            GameRun.Tap("go_Alarm");
            GameRun.Tap("btn_Language");
            GameRun.Tap("img_btn_Language@4");
            Assert.Contains(shown, reminder => reminder.Title is "점심시간이에요" or "밤이 시작됐어요");
        }
        finally
        {
            Kb_Notification.Scheduler = null;
            Manager.Instance.Text_LanguageNum = Info.LANGUAGE_ENGLISH;
        }
    }

    [Fact]
    public void A_nickname_is_the_players_once_he_has_said_yes()
    {
        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("go_SetNickname");
        Write("a");
        Assert.Null(Widgets.FindShown("btn_No"));
        Write("[f]");
        Assert.Null(Widgets.FindShown("btn_No"));
        Manager.Instance.sc_Menu!.sc_Nickname_View!.Label_Input.Text = " Owl ";
        Input.Feed.KeyDown(Key.Enter);
        GameRun.Until(() => Widgets.FindShown("btn_No"), 2, "the question");
        Input.Feed.KeyUp(Key.Enter);
        GameRun.Back();
        GameRun.Run(0.5f);
        Assert.Equal((20, 0), (BackEnd_Manager.Instance.Nickname.Length, Data_Manager.Instance.SecretData.NicknameActive));

        GameRun.Tap("go_btn_Check");
        GameRun.Tap("btn_Yes");
        GameRun.Tap("btn_AccessInfo");
        Assert.Equal("Owl", BackEnd_Manager.Instance.Nickname);
        Assert.Null(Widgets.FindShown("go_SetNickname"));
    }

    [Fact]
    public void Enter_takes_a_name_after_another_was_cancelled()
    {
        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("go_SetNickname");
        Input.Feed.Text("Owl");
        MenuTest.Hit(Key.Enter, Key.Left, Key.Enter);
        Assert.Null(Widgets.FindShown("btn_No"));
        Input.Feed.Text("s");
        MenuTest.Hit(Key.Enter, Key.Enter);
        Assert.Equal(("Owls", 1), (BackEnd_Manager.Instance.Nickname, Data_Manager.Instance.SecretData.NicknameActive));
    }

    [Fact]
    public void What_was_typed_before_the_window_closed_is_not_sent_by_an_empty_box()
    {
        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("go_SetNickname");
        Input.Feed.Text("Owl");
        Loop.Frame(0.05f);
        GameRun.Back();
        Assert.False(Manager.Instance.sc_Menu!.sc_Nickname_View!.Object.On);
        GameRun.Run(0.5f);
        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("go_SetNickname");
        GameRun.Tap("go_btn_Check");
        GameRun.Run(0.5f);
        Assert.Null(Widgets.FindShown("btn_No"));
    }

    [Fact]
    public void A_name_that_fails_can_be_tried_again_and_a_cancel_gives_the_service_the_old_one()
    {
        BackEnd_Manager.Instance.Nickname = "Finn";
        GameRun.Tap("btn_AccessInfo");
        GameRun.Tap("go_SetNickname");
        line.Fails = call => call == nameof(IGameService.UpdateNickname) ? 503 : null;
        Write("Owl");
        Assert.EndsWith(" : 503", Manager.Instance.sc_Menu!.sc_Nickname_View!.Label_Warning.Text);
        line.Fails = _ => null;
        GameRun.Tap("go_btn_Check");
        GameRun.Tap("btn_No");
        BackEnd_Manager.Instance.GetMyNickname();
        Assert.Equal("Finn", BackEnd_Manager.Instance.Nickname);
    }

    [Fact]
    public void A_log_out_asks_again_while_the_service_lacks_progress()
    {
        line.Fails = call => call == nameof(IGameService.UpdateRow) ? 503 : null;
        Manager.Instance.SetBaseInfo(EnumList.BASEINFOTYPE.Money, 77, false);
        Data_Manager.Instance.Save_BaseInfo();
        foreach (string button in new[] { "btn_AccessInfo", "tm_Logout", "btn_Yes" }) GameRun.Tap(button);
        GameRun.Run(1);
        Assert.Equal("1_Menu", Scenes.Current);
        GameRun.Tap("btn_Yes");
        line.Fails = _ => null;
        GameRun.LogIn(takesDailyReward: false);
        Assert.Equal(77, Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
    }
}
