using Xunit.Abstractions;
using Xunit.Sdk;

namespace Nightward.Game.Tests;

/// <summary>What the charts make of the thirty stages for somebody who has nothing but what the game gives him.</summary>
public sealed class WholeNightTests(ITestOutputHelper output)
{
    const int GentleStages = 4, SecondChapter = 8, MostDeaths = 2;

    /// <summary>Until two keys have grown back.</summary>
    const float LongestWait = 600;

    /// <summary>The factor by which early or late finds set three nights off.</summary>
    const double Luck = 1.8;

    static readonly int[] chapterEnds = [7, 14, 21, 29];

    /// <summary>Whatever changes the order of chance plays other nights, and one group of three in seven is odd in something: then six others
    /// decide, and of those one group in fifty is. What breaks on the way isn't chance.</summary>
    [Fact]
    public void A_sensible_player_sees_the_sun_rise_and_is_kept_busy_on_the_way()
    {
        var nights = Play([1, 2, 3], Tell);
        try { Judge(nights, Tell); }
        catch (XunitException odd)
        {
            Tell($"six more nights, since {odd.Message}");
            Judge(Play([4, 5, 6, 7, 8, 9], Tell), Tell);
        }
    }

    /// <summary>The runner shows nothing of a test that passes, so ./test names a file for the tables and prints it.</summary>
    void Tell(string line)
    {
        output.WriteLine(line);
        if (Environment.GetEnvironmentVariable("NIGHTWARD_TEST_TABLES") is { } file) File.AppendAllLines(file, [line]);
    }

    internal static List<List<Night.Row>> Play(IEnumerable<int> seeds, Action<string> tell) => [.. seeds.Select(seed => Night.Play(seed, tell))];

    /// <summary>One night may be lucky from end to end, so what is said of the curve is said of all of them together. tests/night takes other seeds.</summary>
    internal static void Judge(List<List<Night.Row>> nights, Action<string> tell)
    {
        nights.ForEach(HeGetsOnAndGrows);
        List<Night.Row> story = [.. nights.SelectMany(night => night).Where(row => !row.Hell)];

        tell("hits of those met, by kind: " + BotCensus.Tell(story.SelectMany(row => row.Kinds).GroupBy(kind => kind.Key).OrderBy(kind => kind.Key)
            .Select(kind => KeyValuePair.Create(kind.Key, (kind.Sum(k => k.Value.Met), kind.Sum(k => k.Value.Hits))))));

        new StageTolls(story, nights.Count, chapterEnds).Judge(tell);
        var first = story.FindAll(row => row.Stage < GentleStages);
        Assert.True(first.Sum(row => row.Deaths) <= 1 && first.Average(row => row.Lost) < 0.25f, "the beginning isn't gentle");
        var later = story.FindAll(row => row.Stage >= SecondChapter);
        int hard = later.Count(row => row.Lost >= 1 / 3f || row.Deaths > 0);
        tell($"from the second chapter on, {hard} of {later.Count} stages take a third of his health or more");
        // it is more than half of them, and off by a tenth in three nights
        Assert.True(hard > later.Count / 3, "no pressure");

        float unarmed = later.Average(row => row.Unarmed);
        Assert.True(unarmed < 0.1f, $"a fight is waiting: no gun is loaded in {unarmed:0 %} of it");

        var bosses = story.FindAll(row => chapterEnds.Contains(row.Stage));
        Assert.All(bosses, row => Assert.True(row.Phases == 3 && row.BossSeconds > 15, $"no fight: {row}"));
        // some 30 seconds, and off by a fifth in a few nights
        Assert.InRange(bosses.Average(row => row.BossSeconds), 24, 60);
        float toBosses = bosses.Average(row => row.Lost), toOthers = story.FindAll(row => row.Stage >= GentleStages && !chapterEnds.Contains(row.Stage)).Average(row => row.Lost);
        // it is 1.4 times as much, and off by a quarter in three nights
        Assert.True(toBosses > toOthers, $"the chapters' bosses take {toBosses:0 %} of his health, and other stages {toOthers:0 %}");

        HoldTheTypicalPlayerAgainst(story.FindAll(row => row.Stage > 0), tell);
    }

    static void HeGetsOnAndGrows(List<Night.Row> night)
    {
        Assert.Equal([20, 26], night.Zip(night[1..]).Where(pair => pair.First.Hell && !pair.Second.Hell).Select(pair => pair.Second.Stage));
        Assert.All(night, row => Assert.True(row.Deaths <= MostDeaths && row.Waited <= LongestWait, $"he is held up: {row}"));

        var story = night.FindAll(row => !row.Hell);
        Assert.True(story.Count(row => row.Bought > 0) > story.Count * 3 / 4, "nothing to buy");
        Assert.True(story[^1].Money < story.Sum(row => row.Earned) / 6, "money is left unspent");
        foreach (var (before, after) in chapterEnds.Zip(chapterEnds[2..]))
            Assert.True(story[after].Health > story[before].Health && story[after].Power > story[before].Power, $"no growth from stage {before} to {after}");
    }

    static void HoldTheTypicalPlayerAgainst(List<Night.Row> story, Action<string> tell)
    {
        using var game = new GameRun();
        GameRun.LogIn();
        foreach (var stretch in story.GroupBy(row => TypicalPlayer.At(row.Stage)))
        {
            stretch.Key.Equip();
            MenuTest.Game.Reequip();
            var (power, health) = (Night.Power(MenuTest.Game.Gunner), MenuTest.Game.Gunner.Hp);
            var (hisPower, hisHealth) = (Mean(stretch.Select(row => row.Power)), Mean(stretch.Select(row => row.Health)));
            string line = $"from stage {stretch.Key.Stage} on he has power {hisPower:0} and health {hisHealth:0}, the typical player {power} and {health}";
            tell(line);
            Assert.True(IsNear(power, hisPower) && IsNear(health, hisHealth), line);
        }

        static double Mean(IEnumerable<int> values) => Math.Exp(values.Average(value => Math.Log(value)));
        static bool IsNear(double one, double other) => Math.Max(one / other, other / one) < Luck;
    }
}
