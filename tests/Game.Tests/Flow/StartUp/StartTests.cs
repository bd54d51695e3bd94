using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

public sealed class StartTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static void WaitForMenu() => GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");

    [Fact]
    public void A_new_player_starts_as_a_guest_and_is_known_at_the_next_start()
    {
        GameRun.Until(() => Scenes.Current == "0_Loading", 5, "the loading screen");
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Assert.Equal(1000, Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Assert.Equal(60, Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey));
        Assert.Equal(2026, Manager.Instance.GetCurrentTime().Year);

        Manager.Instance.SetBaseInfo(EnumList.BASEINFOTYPE.Money, 234, true);
        Data_Manager.Instance.Save_BaseInfo();
        string id = BackEnd_Manager.Instance.Id;
        Loop.Frame(0.05f);
        game.Quit();

        game.Start();
        WaitForMenu();
        Assert.Equal(1234, Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
        Assert.Null(Widgets.FindShown("btn_Login_SetDeviceId"));
    }

    [Fact]
    public void A_version_that_is_too_old_says_so_in_plain_sight()
    {
        game.RestartOnLine().Answers["GetLatestVersion"] = """{"version":"99.0.0","type":"2"}""";
        GameRun.Run(9);
        Loading screen = World.First<Loading>()!;
        Assert.Equal((true, 0f, false), (screen.go_NewVersionDownload.Active, screen.img_Bg.Alpha, screen.go_LoginRoot.Active));
    }

    [Fact]
    public void The_loading_screen_says_that_it_waits_for_the_players_rows()
    {
        Line line = game.RestartOnLine();
        line.Fails = operation => operation == "ReadRows" ? 503 : null;
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Run(5);
        Assert.Equal((true, false), Warnings());
        line.Gone = true;
        GameRun.Run(0.5f);
        Assert.Equal((false, true), Warnings());
        line.Gone = false;
        line.Fails = _ => null;
        WaitForMenu();

        static (bool, bool) Warnings() => World.First<Loading>() is { } screen ? (screen.go_Warring_Service.Active, screen.go_Warring_Intenet.Active) : default;
    }

    [Fact]
    public void After_a_log_out_the_guest_finds_his_progress_again()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Manager old = Manager.Instance;
        old.SetBaseInfo(EnumList.BASEINFOTYPE.Money, 77, false);
        Data_Manager.Instance.Save_BaseInfo();
        csKey.SetInt(csKey.PP_CTL, 2);
        new SceneObject("logout").Add<Logout>().btn_Logout();

        GameRun.Tap("btn_Login_SetDeviceId");
        Assert.False(old);
        Assert.Single(World.All<Manager>());
        WaitForMenu();
        Assert.Equal((77, 0), (Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.Money), csKey.GetInt(csKey.PP_CTL)));
    }

    [Fact]
    public void The_loading_waits_for_the_network_and_a_long_frame_skips_nothing()
    {
        Line line = GameRun.Wire();
        line.Gone = true;
        GameRun.Until(() => Widgets.FindShown("go_Warring_Intenet"), 5, "the warning");
        GameRun.Run(5);
        Loading loading = World.First<Loading>()!;
        Assert.Equal(0, loading.LogoTime);
        line.Gone = false;
        loading.LogoTime = 3.5f;
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
    }

    [Fact]
    public void A_press_takes_the_logos_on_and_those_of_the_title_too()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        game.Quit();
        game.Start();
        GameRun.Run(0.5f);
        Assert.Equal("0_Logo", Scenes.Current);
        Input.Feed.PointerDown(0, 5, 5);
        Input.Feed.PointerUp(0);
        GameRun.Run(0.5f);
        Assert.Equal("0_Loading", Scenes.Current);
        Loading loading = World.First<Loading>()!;
        Assert.False(loading.Version_CheckStart);
        Input.Feed.KeyDown(Key.Space);
        Input.Feed.KeyUp(Key.Space);
        GameRun.Run(0.5f);
        Assert.True(loading.bStart);
        WaitForMenu();
    }

    [Fact]
    public void A_guest_who_is_refused_at_the_second_try_gets_the_page_back_without_the_gauge()
    {
        Line line = GameRun.Wire();
        line.Fails = call => call == nameof(IGameService.LoginCustom) ? 503 : null;
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Widgets.FindShown("Label_Loading_Percent"), 1, "the gauge");
        line.Fails = call => call == nameof(IGameService.LoginCustom) ? 403 : null;
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId"), 2, "the page");
        GameRun.Run(0.5f);
        Assert.EndsWith(" : 403", World.First<Loading>()!.Label_ErrorCode.Text);
        Assert.Null(Widgets.FindShown("Label_Loading_Percent"));
    }

    [Theory]
    [InlineData(false, 1000)]
    [InlineData(true, 25000)]
    public void Only_developers_have_test_accounts_and_keys(bool developer, int money)
    {
        game.Quit();
        game.Start(developer);
        GameRun.Until(() => Widgets.FindShown("btn_Login_SetDeviceId"), 10, "the page");
        Assert.Equal((developer, developer), (Widgets.FindShown("btn_Login_Guset") is not null, Widgets.FindShown("TestTap@0") is not null));
        if (developer)
        {
            GameRun.Tap("btn_TestMode_Close");
            Assert.Null(Widgets.FindShown("btn_Login_Guset"));
            foreach (char corner in "000110") GameRun.Tap("TestTap@" + corner);
            foreach (string button in new[] { "btn_Login_Guset", "btn_Next", "btn_Next", "3" }) GameRun.Tap(button);
            Assert.Equal("3g20_0", BackEnd_Manager.Instance.Id);
        }
        else GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        Input.Feed.KeyDown(Key.Digit2);
        Loop.Frame(0.05f);
        Input.Feed.KeyUp(Key.Digit2);
        Loop.Frame(0.05f);
        Assert.Equal(money, Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.Money));
    }

    [Fact]
    public void The_end_of_a_stage_does_not_set_the_clock_back()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        GameRun.Run(7);
        Manager manager = Manager.Instance;
        manager.SetGamePlayActive(true);
        GameRun.Run(60);
        manager.GameStop();
        DateTime end = manager.GetCurrentTime();
        for (int second = 0; second < 12; second++)
        {
            GameRun.Run(1);
            Assert.True(manager.GetCurrentTime() > end.AddSeconds(-5), $"{manager.GetCurrentTime()} after {end}");
        }
    }

    [Fact]
    public void Two_deaths_at_once_both_leave_all_their_coins()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        WaitForMenu();
        GameRun.Run(1);
        var game = Manager.Instance;
        int money = MenuTest.Money;
        var dead = new SceneObject("dead") { Position = new(50, 0, 0) };
        game.SpawnMoney(4, 0.03f, dead, default);
        game.SpawnMoney(3, 0.03f, dead, default);
        GameRun.Run(0.2f);
        // he has left the stage: what had not come yet is paid without flying over the map
        Assert.Equal(money + 5 * game.GetMoneyValue(), MenuTest.Money);
        GameRun.Run(5);
        Assert.Equal(money + 7 * game.GetMoneyValue(), MenuTest.Money);
    }
}
