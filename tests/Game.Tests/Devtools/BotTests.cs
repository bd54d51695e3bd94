using System.Diagnostics;
using Nightward.Engine;
using Xunit.Abstractions;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Stages played to their end with a player's keys.</summary>
public sealed class BotTests(ITestOutputHelper output) : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_first_stage_is_cleared_with_all_stars_fifty_times_faster_than_time_goes_by()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Clear(0);
        Assert.Equal([true, true, true, true], Info.GetStar_bool(Manager.Instance.GetStageStar(0, 0, 0)));
        GameRun.Tap("go_btn_GoMenu");
        GameRun.Until(() => Manager.Instance.GetMode() == MENU.Map, 20, "the menu");
        Assert.Equal((1, 1), (Manager.Instance.GetMaxStageNum(0), Manager.Instance.sc_Menu!.CurrentNum));

        // warm by now; other programs' work doesn't count
        TimeSpan before = Process.GetCurrentProcess().TotalProcessorTime;
        float played = GameRun.Clear(0);
        double worked = (Process.GetCurrentProcess().TotalProcessorTime - before).TotalSeconds;
        Assert.True(played / worked > 50, $"{played:0} s of play took {worked:0.0} s");
    }

    /// <summary>Nobody gives him anything but the game.</summary>
    [Fact]
    public void A_new_player_gets_on_with_what_he_finds()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        for (int scene = 0; scene < 4; scene++)
        {
            int mark = Manager.Instance.GetMaxStageNum(0);
            output.WriteLine($"{scene}: {GameRun.Clear(mark):0} s, health {Manager.Instance.Gunner.CurrentHp} of {Manager.Instance.Gunner.Hp}, "
                + $"guns {ZItem.GetGunCount()}, hammers {ZItem.GetHammerCount()}");
            GameRun.LeaveResult();
        }
    }

    [Fact]
    public void Slow_and_fast_machines_play_alike()
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Manager.Instance.GetMode() == MENU.Map, 20, "the menu");
        var times = new List<float>();
        // the opening scene comes only the first time
        foreach (int rate in new[] { 60, 15, 60, 240 })
        {
            StageVisit.Enter("NW2_Stage_0");
            GameRun.Until(() => Scenes.Current == "NW2_Stage_0", 20, "the stage");
            times.Add(GameRun.Clear(frame: 1f / rate));
            GameRun.LeaveResult();
        }
        times.RemoveAt(0);
        Assert.True(times.Max() < times.Min() * 1.2f, string.Join(" s, ", times));
    }

    /// <summary>Each with another chance and on another machine.</summary>
    public static IEnumerable<object[]> Plays =>
        from scene in Stages.Names
        where !scene.StartsWith("Challenge_", StringComparison.Ordinal)
        from play in new[] { (Seed: 1, Rate: 60), (Seed: 2, Rate: 30), (Seed: 3, Rate: 10) }
        select new object[] { scene, play.Seed, play.Rate };

    [Theory, MemberData(nameof(Plays))]
    public void Every_stage_is_cleared_with_all_its_stars(string scene, int seed, int rate)
    {
        GameRun.LogIn(false);
        Rng.Seed(seed);
        StageVisit.Enter(scene);
        var bot = new Bot();
        GameRun.Clear(frame: 1f / rate, bot: bot);
        output.WriteLine(bot.ToString());
        // the last star of a boss's timer has to be within reach, not certain
        bool mayBeLate = seed > 1 && Stages.Survey(scene).Marks.HasBoss;
        Assert.True(BotRecord.Stars == 4 || mayBeLate && BotRecord.Stars == 3 && Manager.Instance.GetStageTmpStar(3), bot.ToString());
    }
}
