namespace Nightward.Game.Tests;

public class BalanceTests
{
    [Theory]
    [InlineData(0, 0, 1, 5)]
    [InlineData(2, 0, 5, 10)]
    [InlineData(1, 0, 35, 70)]
    // power 2 x 1.5 and (4 + int(10 x 0.25)) x 2: 3 and 12 a level
    [InlineData(0, 10, 35, 130)]
    [InlineData(3, 10, 245, 910)]
    // from level 15 on the first hell step adds 5 a level; the third would, but the second is out of reach
    [InlineData(0, 15, 125, 295)]
    public void Zombie_power(int group, int level, int min, int max)
    {
        _ = Table();
        Info.GetZombieLvPower(0, group, level, out int maxPower, out int minPower);
        Assert.Equal((min, max), (minPower, maxPower));
    }

    [Theory]
    // 50 + (level + 5) x level x 2 + 0.5 x (0 + 1 + ... + level - 1)
    [InlineData(0, 0, 50)]
    [InlineData(0, 10, 372)]
    [InlineData(1, 9, 2976)]
    [InlineData(3, 10, 2976)]
    [InlineData(0, 15, 702 + 300 * 20000)]
    public void Zombie_health(int group, int level, int hp)
    {
        _ = Table();
        Assert.Equal(hp, Info.GetZombieLvHp(0, group, level).GetInt());
    }

    [Theory]
    [InlineData(0, 501, 0)]
    [InlineData(7, 501, 7)]
    [InlineData(8, 506, 0)]
    [InlineData(23, 511, 7)]
    public void Hell_steps_lie_in_three_rows(int step, int row, int column)
    {
        Info.GetHellModeCompleteCheck_DataNum(step, out int gotColumn, out int gotRow);
        Assert.Equal((row, column), (gotRow, gotColumn));
    }

    [Fact]
    public void Stage_rewards()
    {
        _ = new RulesWorld().Row(493, 12.5f, 0.1f);
        Assert.Equal((1, 38, 1, 3), (Info.GetMoneyValue(0), Info.GetMoneyValue(3), Info.GetStoneRedValue(3), Info.GetStoneRedValue(20)));
    }

    static RulesWorld Table() => new RulesWorld()
        .Row(500, 50, 2, 4, 1.5f, 2, 2, 0.25f, 0.5f)
        .Row(501, 30, 1000, 20)
        .Row(503, 5, 70, 70)
        .Row(504, 300, 9, 9)
        .Row(505, 20000, 9, 9);
}
