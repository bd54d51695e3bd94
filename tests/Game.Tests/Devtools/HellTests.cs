using Nightward.Engine;
using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// <summary>Hell is a slope: neither an easy half nor a wall for somebody with the gear of his time.</summary>
public sealed class HellTests(ITestOutputHelper output) : ModeTest
{
    const int Gentle = 2, Plays = 2;
    /// <summary>In six plays of each part, chance is good for a tenth.</summary>
    const float Steepest = 2.2f, Luck = 1.1f;

    /// <summary>Hell stages without a boss, and the gear that each is played with: the first
    /// ones when a gate asks for them, the others after the story.</summary>
    static readonly (int Stage, int Gear)[][] parts =
    [
        [(0, 20), (1, 20), (3, 26)],
        [(5, 35), (6, 36), (8, 38)],
        [(10, 40), (11, 41), (12, 42)],
        [(15, 45), (17, 47), (18, 48)],
        [(23, 53), (25, 55), (28, 58)]
    ];

    /// <summary>Otherwise who looks into a late stage of hell finds a wall that no player meets.</summary>
    [Theory, InlineData(true, 52), InlineData(false, 22)]
    public void A_visit_comes_with_the_gear_of_its_time(bool inHell, int gear)
    {
        Game.SetGroupNum(inHell ? 0 : 1);
        StageVisit.Enter("NW2_Stage_22", inHell);
        GameRun.Until(Game.isGamePlay, 20, "the stage");
        var expected = TypicalPlayer.At(gear);
        Assert.Equal((inHell ? 1 : 0, StageVisit.Mark(22)), (Game.GetGroupNum(), Game.GetCurrentStageNum()));
        Assert.Equal((expected.GunLv, expected.GunSteps), (Data.GetInventory(0, 0, Info.ITEMINFO_ItemLv), Data.GetInventory(0, 0, Info.ITEMINFO_UserLvUp)));
        // the next visit begins in this stage
        expected.Equip();
        Assert.DoesNotContain(Data.Unsaved(), record => record.StartsWith("equipinfo", StringComparison.Ordinal));
    }

    [Fact]
    public void Each_part_of_hell_takes_more_of_his_health_than_the_one_before()
    {
        var lost = new List<float>();
        foreach (var part in parts)
        {
            float sum = 0;
            int deaths = 0;
            foreach (var (stage, gear) in part)
                for (int seed = 1; seed <= Plays; seed++)
                {
                    Wear(gear);
                    Rng.Seed(seed);
                    StartStage(stage, hell: true, mission: false);
                    Bot bot = Play(human: true);
                    output.WriteLine($"hell {stage}, gear of {gear}: {bot}");
                    sum += bot.Record.Lost;
                    if (!IsWon) deaths++;
                    Restart();
                }
            lost.Add(sum / part.Length / Plays);
            Assert.True(deaths <= (lost.Count <= Gentle ? 0 : 1), $"he dies in {deaths} of the stages of part {lost.Count}");
        }
        string slope = string.Join(", ", lost.Select(part => $"{part:P0}"));
        output.WriteLine(slope);
        Assert.True(lost.Zip(lost[1..]).All(pair => pair.First < Luck * pair.Second) && lost[^1] < Steepest, $"no slope: {slope}");
    }
}
