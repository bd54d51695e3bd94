using System.Diagnostics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// Stages played to their end with a player's keys.
public sealed class BotTests : IDisposable
{
    const float Frame = 1 / 60f, Longest = 600;

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    /// Starts a stage in the menu and plays it. Returns the seconds it took.
    static float Clear(int stage)
    {
        GameRun.Until(() => Manager.Instance.GetMode() == MENU.Map, 20, "the menu");
        GameRun.Run(1);
        Menu menu = Manager.Instance.sc_Menu!;
        menu.CurrentNum = stage;
        menu.OnGamePlay();
        GameRun.Until(() => Manager.Instance.isGamePlay(), 20, "the play");
        var bot = new Bot();
        float time = 0;
        for (; Manager.Instance.GetMode() == MENU.GamePlay; time += Frame)
        {
            Assert.True(time < Longest, $"he got no farther than {Manager.Instance.GetPlayerPos()}");
            bot.Play(Frame);
            Loop.Frame(Frame);
        }
        bot.Rest();
        Assert.Equal((MENU.StageComplete, 0), (Manager.Instance.GetMode(), Log.Errors));
        return time;
    }

    [Fact, Trait("Speed", "Slow")]
    public void The_first_stage_is_cleared_with_all_stars_fifty_times_faster_than_time_goes_by()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        Clear(0);
        Assert.Equal([true, true, true, true], Info.GetStar_bool(Manager.Instance.GetStageStar(0, 0, 0)));
        GameRun.Tap("go_btn_GoMenu");
        GameRun.Until(() => Manager.Instance.GetMode() == MENU.Map, 20, "the menu");
        Assert.Equal((1, 1), (Manager.Instance.GetMaxStageNum(0), Manager.Instance.sc_Menu!.CurrentNum));

        // warm by now; other programs' work doesn't count
        TimeSpan before = Process.GetCurrentProcess().TotalProcessorTime;
        float played = Clear(0);
        double worked = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds;
        Assert.True(played / worked > 50, $"{played:0} s of play took {worked:0.0} s");
        Console.WriteLine($"{played:0} s of play took {worked:0.0} s");
    }
}
