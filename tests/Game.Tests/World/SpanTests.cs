using System.Numerics;

namespace Nightward.Game.Tests;

public class SpanTests : WorldTest
{
    /// <summary>Walls as left right bottom top; spans as start end.</summary>
    [Theory]
    [InlineData("no wall", "", "-100 20000.2")]
    [InlineData("a wall over the whole band", "10 10.3 -0.1 1.25", "-100 10.2 | 10.1 20000.2")]
    [InlineData("a low obstacle and a gap at the top divide nothing", "10 10.3 -0.1 0.85 | 20 20.3 0.25 1.25", "-100 20000.2")]
    [InlineData("two walls", "10 10.3 -0.1 1.25 | 30 31 -0.1 9", "-100 10.2 | 10.1 30.2 | 30.1 20000.2")]
    public void Spans_end_at_walls(string _, string walls, string spans)
    {
        var map = Map();
        foreach (var w in Rows(walls)) Wall(w[0], w[1], w[2], w[3]);
        map.OnBlockCheck();
        var expected = Rows(spans);
        Assert.Equal(expected.Count, map.FloorBlockList_0.Count);
        for (int i = 0; i < expected.Count; i++)
        {
            Assert.Equal(expected[i][0], map.FloorBlockList_0[i].X, 0.01);
            Assert.Equal(expected[i][1], map.FloorBlockList_0[i].Y, 0.01);
        }
    }

    [Fact]
    public void Spans_are_looked_up_split_and_joined()
    {
        var map = Map();
        map.FloorBlockList_1.Clear();
        map.FloorBlockList_1.AddRange([new(0, 30), new(30.1f, 50)]);
        Assert.Equal([0, 1, 0, 0], [map.GetBlockNum(1, 0), map.GetBlockNum(1, 30.1f), map.GetBlockNum(1, 50), map.GetBlockNum(7, 40)]);

        foreach (float nothing in new float[] { 40, 30, -5 }) map.OnBlockDivide(1, nothing);
        Assert.Equal(2, map.FloorBlockList_1.Count);
        map.OnBlockDivide(1, 10);
        Assert.Equal([new(0, 9.9f), new(10.1f, 30), new(30.1f, 50)], map.FloorBlockList_1);

        map.OnBlockCombine(1, 2, 3);
        Assert.Equal(3, map.FloorBlockList_1.Count);
        map.OnBlockCombine(1, 1, 2);
        Assert.Equal([new(0, 9.9f), new Vector2(10.1f, 50)], map.FloorBlockList_1);
    }

    static List<float[]> Rows(string text) =>
        [.. text.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(r => r.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(n => float.Parse(n, System.Globalization.CultureInfo.InvariantCulture)).ToArray())];
}
