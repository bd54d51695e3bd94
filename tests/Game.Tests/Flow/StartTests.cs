using Nightward.Engine;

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
        Assert.True(World.First<Loading>()!.go_Warring_Service.Active);
        line.Fails = _ => null;
        WaitForMenu();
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
}
