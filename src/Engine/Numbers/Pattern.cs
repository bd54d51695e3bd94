namespace Nightward.Engine;

/// Numbers that look drawn but follow from their seed alone, for what has to look the same every time. They leave `Rng` untouched.
public sealed class Pattern(int seed)
{
    readonly Random random = new(seed);

    /// From 0 to below 1.
    public float Unit() => (float)random.NextDouble();

    public int Below(int count) => random.Next(count);
}
