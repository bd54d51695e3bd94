using Nightward.Engine.Sounds;

namespace Nightward.Engine.Tests;

public class RecipeTests
{
    const string Head = "loud -20\n", Layer = Head + "layer a\n";

    [Theory]
    [InlineData(Layer + "  white\n  lowpas 300\n  env", 4, "a layer knows no \"lowpas\" (lowpass?)")]
    [InlineData(Layer + "  white gian -3\n  env", 3, "\"white\" knows no \"gian\" (gain?)")]
    [InlineData(Layer + "  sine\n  env", 3, "\"sine\" needs a frequency")]
    [InlineData(Layer + "  sine 200 -> 100\n  env", 3, "after \"->\" comes a value, \"in\" and seconds")]
    [InlineData(Layer + "  sine 200\n", 2, "layer \"a\" never ends: it needs an \"env\" or a moving \"level\"")]
    [InlineData(Layer + "  env\nall\n  rom 2", 5, "\"all\" knows no \"rom\" (room?)")]
    [InlineData("layer a\n  env", 2, "the sound doesn't say how \"loud\" it is")]
    [InlineData(Head + "# nothing but a remark", 1, "there is no \"layer\"")]
    public void A_mistake_is_named_with_its_line(string text, int line, string reason)
    {
        var error = Assert.Throws<ContentError>(() => new SoundRecipe("sounds/shot.sound", text));
        Assert.Equal($"content/sounds/shot.sound:{line}: {reason}", error.Message);
    }

    [Fact]
    public void A_sweep_moves_in_equal_ratios_and_the_note_counts()
    {
        var line = new RecipeLine("f", 1, "sine x2 -> x0.5 in 1 -> 0 in 1 gain -6");
        Sweep sweep = line.Sweep("a frequency");
        Assert.Equal([200, 100, 50, 25, 0, 0], new[] { 0, 0.5f, 1, 1.5f, 2, 9 }.Select(t => MathF.Round(sweep.At(t, 100), 3)));
        Assert.Equal(0.501f, line.Gain(), 3);
        line.Done();
    }
}
