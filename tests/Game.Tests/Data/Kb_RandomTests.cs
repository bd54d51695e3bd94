using Nightward.Engine;

namespace Nightward.Game.Tests;

public class Kb_RandomTests
{
    static Kb_Random Deck(params (int Value, int Weight)[] entries)
    {
        var deck = new Kb_Random();
        foreach (var (value, weight) in entries) deck.AddProbability(value, weight);
        return deck;
    }

    /// <summary>The first value has one outcome more than its weight.</summary>
    [Fact]
    public void Draws_follow_the_weights()
    {
        Rng.Seed(1);
        var deck = Deck((5, 0), (6, 1), (7, 3), (8, 0));
        var drawn = new int[9];
        for (int i = 0; i < 40000; i++) drawn[deck.GetRandom()]++;
        Assert.Equal(0, drawn[8]);
        Assert.InRange(drawn[5], 7500, 8500);
        Assert.InRange(drawn[6], 7500, 8500);
        Assert.Equal(4, deck.ReturnValue.Count);
    }

    [Fact]
    public void Without_any_weight_the_first_value_comes()
    {
        Assert.Equal(5, Deck((5, 0), (6, 0)).GetRandom());
        Assert.Equal(0, Deck().GetRandom());
    }

    [Fact]
    public void A_value_is_taken_out_once()
    {
        var deck = Deck((5, 1), (6, 2), (5, 3));
        deck.DelKey(5);
        deck.DelKey(9);
        Assert.Equal([6, 5], deck.ReturnValue);
        Assert.Equal("6 : 40.0%\n5 : 60.0%\n", deck.GetRandomPercent(""));
    }
}
