namespace Nightward.Engine.Sounds;

/// <summary>What a layer is asked to play. "x" values of a recipe are multiples of the note; Pitch and Bend (one factor a sample) move every source.
/// Held is the time from the start to the release; equal seeds give equal noise.</summary>
readonly record struct Tone(float Note, float Held, uint Seed, float Pitch = 1, float[]? Bend = null)
{
    /// <summary>The frequency of every sample; give the array back to the pool.</summary>
    public float[] Frequencies(Sweep frequency, int length)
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
