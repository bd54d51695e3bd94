using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// What the charts make of the thirty stages for somebody who has nothing but what the game gives him.
public sealed class WholeNightTests(ITestOutputHelper output)
{
    const int GentleStages = 4, SecondChapter = 8, LongestWait = 180;

    static readonly int[] chapterEnds = [7, 14, 21, 29];

    [Fact, Trait("Speed", "Slow")]
    public void A_sensible_player_sees_the_sun_rise_and_is_kept_busy_on_the_way() => Judge(Night.Play(1, output.WriteLine), output.WriteLine);

    /// The bounds leave room for luck: `tests/night 1 2 3` holds other nights against them.
    internal static void Judge(List<Night.Row> night, Action<string> tell)
    {
        List<Night.Row> story = night.FindAll(row => !row.Hell), later = story[SecondChapter..];
        Assert.Equal([20, 26], story.Where(row => night.IndexOf(row) is > 0 and var place && night[place - 1].Hell).Select(row => row.Stage));
        Assert.All(night, row => Assert.True(row.Deaths <= 2 && row.Waited <= LongestWait, $"he is held up: {row}"));

        Assert.All(story[..GentleStages], row => Assert.True(row.Deaths == 0 && row.LeastHealth > 0.4f, $"no gentle beginning: {row}"));
        int hard = later.Count(row => row.Lost >= 1 / 3f || row.Deaths > 0);
        tell($"{hard} of the {later.Count} stages from the second chapter on take a third of his health or more");
        Assert.True(hard > later.Count / 2, "no pressure");
        Assert.InRange(chapterEnds.Average(stage => story[stage].BossSeconds), 40, 80);

        Assert.True(story.Count(row => row.Bought > 0) > story.Count * 3 / 4, "nothing to buy");
        Assert.True(story[^1].Money < story.Sum(row => row.Earned) / 6, "money is left unspent");
        foreach (var (before, after) in chapterEnds.Zip(chapterEnds[1..]))
            Assert.True(story[after].Health > story[before].Health && story[after].Power > story[before].Power, $"no growth up to stage {after}");

        HoldTheTypicalPlayerAgainst(story[1..], tell);
    }

    /// A lucky find sets one stage far off; over the night it evens out.
    static void HoldTheTypicalPlayerAgainst(List<Night.Row> story, Action<string> tell)
    {
        using var game = new GameRun();
        GameRun.LogIn();
        var ratios = story.ConvertAll(row =>
        {
            TypicalPlayer.At(row.Stage).Equip();
            MenuTest.Game.Reequip();
            var (power, health) = (Night.Power(MenuTest.Game.sc_Player), MenuTest.Game.sc_Player.Hp);
            if (TypicalPlayer.At(row.Stage).Stage == row.Stage) tell($"the typical player from stage {row.Stage} on: power {power}, health {health}");
            return (Power: (double)power / row.Power, Health: (double)health / row.Health);
        });
        foreach (var ratio in new[] { ratios.ConvertAll(of => of.Power), ratios.ConvertAll(of => of.Health) })
        {
            Assert.All(ratio, one => Assert.InRange(one, 1 / 2.5, 2.5));
            Assert.InRange(Math.Exp(ratio.Average(Math.Log)), 1 / 1.5, 1.5);
        }
    }
}
