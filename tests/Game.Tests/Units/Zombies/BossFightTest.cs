using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// <summary>Fights with every boss.</summary>
public abstract class BossFightTest(ITestOutputHelper output)
{
    /// <summary>The stage, and a place in the area that brings him.</summary>
    public static TheoryData<string, float, int> Bosses => new()
    {
        { "NW2_Stage_7", 50, 1 },
        { "NW2_Stage_14", 57, 0 },
        { "NW2_Stage_16", 67, 3 },
        { "NW2_Stage_21", 58, 0 },
        { "NW2_Stage_24", 21, 0 },
        { "NW2_Stage_27", 74, 0 },
        { "NW2_Stage_29", 38.5f, 5 }
    };

    private protected BossFight FightOnce(string scene, float x, int floor, BossFight.Player player, int seed)
    {
        using var game = new GameRun();
        var fight = new BossFight(scene, x, floor, seed, player);
        output.WriteLine(fight.ToString());
        return fight;
    }

    private protected List<BossFight> Fight(string scene, float x, int floor, BossFight.Player player, int times) =>
        [.. Enumerable.Range(1, times).Select(seed => FightOnce(scene, x, floor, player, seed))];
}
