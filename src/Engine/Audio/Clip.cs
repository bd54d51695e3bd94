namespace Nightward.Engine;

/// <summary>A finished sound: left and right sample in turn.</summary>
internal sealed class Clip(short[] samples, float vary = 0)
{
    public const int Rate = 48000;

    public short[] Samples { get; } = samples;

    /// <summary>The share by which each copy may be played higher or lower.</summary>
    public float Vary { get; } = vary;

    public int Frames => Samples.Length / 2;

    public static Clip From(ReadOnlySpan<float> left, ReadOnlySpan<float> right, float vary = 0)
    {
        var samples = new short[left.Length * 2];
        for (int i = 0; i < left.Length; i++)
        {
            samples[2 * i] = (short)MathF.Round(Math.Clamp(left[i], -1, 1) * short.MaxValue);
            samples[2 * i + 1] = (short)MathF.Round(Math.Clamp(right[i], -1, 1) * short.MaxValue);
        }
        return new Clip(samples, vary);
    }
}
