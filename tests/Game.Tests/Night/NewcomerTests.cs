using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// <summary>The first hour has no wall for who plays with one hand and skips most of the menu.</summary>
public sealed class NewcomerTests(ITestOutputHelper output)
{
    const int Seeds = 4;

    /// <summary>Each stage at the first or second try; a single one may be unlucky.</summary>
    [Theory]
    [InlineData(3, false), InlineData(4, true)]
    public void Somebody_with_a_mouse_and_little_gear_gets_past(int stage, bool wears)
    {
        var hours = Enumerable.Range(1, Seeds).Select(seed => Newcomer.Play(seed, stage + 1, wears, output.WriteLine)).ToList();
        for (int i = 0; i <= stage; i++)
        {
            int[] deaths = [.. hours.Select(hour => hour[i])];
            Assert.True(deaths.Average() <= 1, $"he dies {string.Join(", ", deaths)} times in stage {i}");
        }
    }
}
