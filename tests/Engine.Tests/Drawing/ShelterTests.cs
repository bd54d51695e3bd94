using System.Numerics;

namespace Nightward.Engine.Tests;

public class ShelterTests : EngineTest
{
    /// <summary>A street on its ground, and a deck over a part of it with a hatch.</summary>
    [Theory]
    [InlineData(-3, 1, false)]    // in the street
    [InlineData(-3, -0.5f, false)]    // before its kerb
    [InlineData(1, 1, true)]      // under the deck
    [InlineData(1, 3.5f, false)]  // on it
    [InlineData(2.5f, 1, false)]  // under the hatch
    [InlineData(3.5f, 1, true)]
    [InlineData(-1, 1, false)]    // before a wall
    public void Rain_falls_on_roofs_and_not_under_them(float x, float y, bool dry)
    {
        Box(-5, -0.25f, 5, 0);
        Box(-5, -2, 5, -0.25f);
        Box(0, 2.75f, 2, 3);
        Box(3, 2.75f, 5, 3);
        Box(-1.5f, 0, -0.5f, 3);
        Shelter.Find(new(0, 1, -20), 10, Layers.All);
        Assert.Equal(dry, Shelter.Covers(x, y));
    }

    static void Box(float left, float bottom, float right, float top) =>
        NewBox(new((left + right) / 2, (bottom + top) / 2, 0), new(right - left, top - bottom, 2));
}
