namespace Nightward.Engine;

/// <summary>What a layer is asked to play: the note in hertz, how long it is held, and its own share of chance.</summary>
/// <param name="Note">the frequency that a recipe's <c>x</c> values are multiples of</param>
/// <param name="Pitch">a factor on every frequency of the sources, noted or not</param>
/// <param name="Held">seconds from the start of the note to its release</param>
/// <param name="Seed">equal seeds give equal noise</param>
/// <param name="Bend">a factor on the pitch for every sample, or nothing</param>
internal readonly record struct Tone(float Note, float Held, uint Seed, float Pitch = 1, float[]? Bend = null)
{
    /// <summary>The frequency of every sample; give the array back to the pool.</summary>
    public float[] Frequencies(Curve frequency, int length)
    {
        var all = System.Buffers.ArrayPool<float>.Shared.Rent(length);
        frequency.Fill(all.AsSpan(0, length), Note);
        if (Bend != null)
            for (int i = 0; i < length; i++) all[i] *= Pitch * Bend[i];
        else if (Pitch != 1)
            for (int i = 0; i < length; i++) all[i] *= Pitch;
        return all;
    }
}
