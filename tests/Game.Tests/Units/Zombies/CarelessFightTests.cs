using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// <summary>No boss falls to who jumps about with his finger on the trigger. These are the most fights, so they have a class, and thereby a process, to themselves.</summary>
public sealed class CarelessFightTests(ITestOutputHelper output) : BossFightTest(output)
{
    readonly ITestOutputHelper output = output;

    /// <summary>Whether he wins more than seven of 24 fights, of which those are left out that can't change it any more.</summary>
    bool WinsOften(string scene, float x, int floor, BossFight.Player player)
    {
        const int times = 24, luck = 7;
        int wins = 0, losses = 0;
        while (wins <= luck && losses < times - luck)
            if (FightOnce(scene, x, floor, player, wins + losses + 1).IsWon) wins++;
            else losses++;
        output.WriteLine($"== {scene}: {player} wins {wins} of {wins + losses}");
        return wins > luck;
    }

    [Theory, MemberData(nameof(Bosses))]
    public void Who_jumps_without_looking_does_not_win(string scene, float x, int floor)
    {
        BossFight.Player[] players =
        [
            BossFight.Player.JumpsAndFires, BossFight.Player.HoldsEverything, BossFight.Player.JumpsEachSecond,
            BossFight.Player.JumpsNowAndThen, BossFight.Player.JumpsToAndFro
        ];
        Assert.DoesNotContain(players, player => WinsOften(scene, x, floor, player));
    }
}
