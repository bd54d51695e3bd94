namespace Nightward.Engine.Sounds;

/// <summary>Quick chance for sounds: the same seed gives the same sound on every machine.</summary>
struct Dice(uint seed)
{
    uint state = seed * 2654435761u + 0x9E3779B9u | 1u;

    /// <summary>From 0 up to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state >> 8) * (1f / (1 << 24));
    }

    /// <summary>From -1 up to 1.</summary>
    public float Swing() => Next() * 2 - 1;
}
