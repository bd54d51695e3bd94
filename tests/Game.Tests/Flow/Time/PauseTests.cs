using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The pause and the banner over a stage, pressed like a player does.</summary>
public sealed class PauseTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static Manager Manager => Manager.Instance;

    static void GoToStage()
    {
        GameRun.LogIn();
        Manager.ModeChange(EnumList.MENU.GamePlay);
        Manager.bGamePlay = true;
        Clock.Scale = 0.5f;
    }

    [Fact]
    public void The_pause_stops_time_until_it_is_closed()
    {
        GoToStage();
        Screen.Pause(true);
        GameRun.Run(0.5f);
        Assert.Equal((0, false), (Clock.Scale, Manager.go_Ui[0].On));
        Screen.Pause(false);
        GameRun.Tap("go_btn_Bgm");
        Assert.Equal((false, 0, null), (Sound.Instance.GetBgmActive(), csKey.GetInt(csKey.PP_SOUNDBGM), Audio.Track));
        GameRun.Run(0.2f);
        GameRun.Tap("go_btn_Bgm");
        Assert.Equal("Bettle", Audio.Track);
        var volume = World.All<Volume>().First(volume => volume.Object.Active && volume.OfEffects);
        GameRun.Tap(volume.Object.Find("Less")!.Get<Button>()!);
        Assert.Equal((0.81f, 0.9f), (MathF.Round(Audio.EffectVolume, 2), volume.Amount.Fill));
        GameRun.Tap("btn_GriphicLv");
        GameRun.Tap("Level@1");
        Assert.Equal(3, csKey.GetInt(csKey.PP_GRIPHICLV));
        GameRun.Back();
        Assert.Null(Widgets.FindShown("Level@1"));
        GameRun.Tap("btn_Keys");
        Assert.NotNull(Widgets.FindShown("btn_Keys_Close"));
        GameRun.Back();
        Assert.Null(Widgets.FindShown("btn_Keys_Close"));

        GameRun.Tap("go_btn_GoMenu");
        GameRun.Until(() => Widgets.FindShown("btn_No"), 1, "the question");
        GameRun.Back();
        Assert.Null(Widgets.FindShown("btn_No"));
        Assert.NotNull(Widgets.FindShown("btn_Play"));
        GameRun.Back();
        Assert.Null(Widgets.FindShown("btn_Play"));
        Assert.Equal((0.5f, true), (Clock.Scale, Manager.go_Ui[0].On));
    }

    /// <summary>A key does nothing until there is a pause to open. Who has left for another window finds it open.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadStart)]
    [InlineData(Key.None)]
    public void The_stage_that_begins_waits_for_who_is_away_and_one_key_opens_and_ends_the_pause(Key key)
    {
        GameRun.LogIn();
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.Prologue, true);
        Manager.Menu.CurrentNum = 0;
        Manager.Menu.OnGamePlay();
        GameRun.Until(() => Scenes.Current == "NW2_Stage_0", 20, "the stage");
        GameRun.Run(0.2f);
        Assert.False(Manager.isGamePlay());
        if (key == Key.None) Screen.Pause(true);
        else GameRun.Hit(key, 0.05f, 0);
        GameRun.Until(Manager.isGamePlay, 5, "the play");
        GameRun.Run(0.2f);
        Screen.Pause(false);
        bool isAway = key == Key.None;
        AssertPaused(isAway);
        foreach (bool paused in new[] { !isAway, isAway })
        {
            GameRun.Hit(isAway ? Key.Escape : key, 0.1f, 0.2f);
            AssertPaused(paused);
        }

        static void AssertPaused(bool paused)
        {
            Assert.Equal(paused, (bool)Widgets.FindShown("btn_Play"));
            Assert.Equal(paused, Clock.Scale == 0);
        }
    }

    [Fact]
    public void A_scene_that_was_interrupted_goes_on_without_the_display()
    {
        GoToStage();
        Manager.Ui_Active(0, false);
        Screen.Pause(true);
        Screen.Pause(false);
        Manager.sc_InGamePause!.btn_Open_Game();
        GameRun.Tap("btn_Play");
        Assert.Equal((0.5f, false), (Clock.Scale, Manager.go_Ui[0].On));
    }

    [Fact]
    public void A_tap_on_the_banner_goes_on_to_the_result()
    {
        GoToStage();
        Manager.ShowLogo(0);
        GameRun.Tap("btn_LogoClose");
        Assert.Equal(EnumList.MENU.StageComplete, Manager.GetMode());
        GameRun.Until(() => Manager.sc_StageComplete!.Object.Active, 1, "the result");
        Assert.Null(Widgets.FindShown("btn_LogoClose"));
    }

    /// <summary>In hell he finds red stones, and they are his with the win.</summary>
    [Theory]
    [InlineData(0, "You keep the coins")]
    [InlineData(1, "red stones and stars are lost")]
    public void Who_is_about_to_leave_reads_what_becomes_of_his_finds(int group, string told)
    {
        GoToStage();
        Manager.SetGroupNum(group);
        Manager.sc_InGamePause!.btn_Open_Game();
        GameRun.Tap("go_btn_GoMenu");
        Assert.Contains(told, ((Label)Widgets.FindShown("Message")!).Text);
    }

    [Fact]
    public void Whoever_leaves_a_stage_gets_to_the_menu_at_full_speed()
    {
        GoToStage();
        Manager.SetObtainStar(true);
        Manager.sc_InGamePause!.btn_Open_Game();
        GameRun.Tap("go_btn_GoMenu");
        GameRun.Tap("btn_Yes");
        Assert.True(Scenes.IsAsked || Scenes.Current == "1_Menu");
        Assert.Equal((1, false, false), (Clock.Scale, Manager.isGamePlay(), Manager.GetObtainStar()));
    }
}
