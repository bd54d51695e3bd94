using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// <summary>What every boss owes a player: a fight at once, something new in each third of his health, and no victory for a finger on the trigger.</summary>
public sealed class BossFightTests(ITestOutputHelper output) : BossFightTest(output)
{
    /// <summary>The picture reaches so far to the gunner's left, and farther to his right.</summary>
    const float Picture = 2.64f;

    [Theory, MemberData(nameof(Bosses))]
    public void Who_only_stands_and_fires_does_not_win(string scene, float x, int floor)
    {
        const int times = 20;
        int won = Fight(scene, x, floor, BossFight.Player.HoldsFire, times).Count(fight => fight.IsWon);
        Assert.True(won <= times / 3, $"{won} of {times} are more than luck");
    }

    [Theory, MemberData(nameof(Bosses))]
    public void Each_third_brings_something_new_near_and_far(string scene, float x, int floor)
    {
        foreach (var player in new[] { BossFight.Player.StandsInHim, BossFight.Player.KeepsAway })
        {
            var attacks = Fight(scene, x, floor, player, 1)[0].Attacks;
            for (int third = 0; third < 3; third++)
                Assert.True(attacks.Exists(attack => attack.Third == third && !attacks.Exists(old => old.Third < third && old.Name == attack.Name)),
                    $"nothing new in third {third + 1} for who {player}");
        }
    }

    [Theory, MemberData(nameof(Bosses))]
    public void A_sensible_player_is_kept_busy(string scene, float x, int floor)
    {
        // in a few fights a day's luck would count as much as the boss
        const int times = 16, unlucky = 3;
        var fights = Fight(scene, x, floor, BossFight.Player.Sensible, times);
        var idle = fights.FindAll(fight => fight.FirstAttack >= 2 || fight.LongestPause >= 6);
        Assert.True(idle.Count == 0, $"he waits for the boss:\n{string.Join('\n', idle)}");
        var failed = fights.FindAll(fight => !fight.IsWon || fight.Stars == 0);
        Assert.True(failed.Count <= unlucky, $"he fails:\n{string.Join('\n', failed)}");
        Assert.InRange(fights.Average(fight => fight.Lost), 0.2f, 0.9f);
        Assert.All(fights[0].Repertory, attack => Assert.True(attack.Dist.Y <= Picture, $"{attack.Name} comes from outside the picture"));

        var attacks = fights.SelectMany(fight => fight.Attacks).ToList();
        var most = attacks.CountBy(attack => attack.Name).MaxBy(kind => kind.Value);
        Assert.True(most.Value <= attacks.Count / 2, $"{most.Value} of {attacks.Count} attacks are {most.Key}");
        for (int third = 1; third < 3; third++)
            Assert.True(attacks.Exists(attack => attack.Third == third && !attacks.Exists(old => old.Third < third && old.Name == attack.Name)), $"nothing new in third {third + 1}");
    }
}
