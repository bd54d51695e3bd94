namespace Nightward.Engine;

/// <summary>Numbers that look drawn but follow from their seed alone, for what has to look the same every time. They leave `Rng` untouched.</summary>
public sealed class Pattern(int seed)
{
    readonly Random random = new(seed);

    /// <summary>From 0 to below 1.</summary>
    public float Unit() => (float)random.NextDouble();

    public int Below(int count) => random.Next(count);
}
