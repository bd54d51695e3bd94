namespace Nightward.Engine.Sounds;

/// <summary>A finished sound: left and right sample in turn, or one channel for both.</summary>
sealed class Clip(short[] samples, int channels, float level, float vary)
{
    public const int Rate = 48000;

    public short[] Samples { get; } = samples;

    public int Channels { get; } = channels;

    /// <summary>What a sample of 1 stands for.</summary>
    public float Level { get; } = level;

    /// <summary>The share by which each copy may be played higher or lower.</summary>
    public float Vary { get; } = vary;

    public int Frames => Samples.Length / Channels;

    public static Clip From(ReadOnlySpan<float> sound)
    {
        float peak = 1e-6f;
        foreach (float sample in sound) peak = Math.Max(peak, MathF.Abs(sample));
        var samples = new short[sound.Length];
        float scale = short.MaxValue / peak;
        for (int i = 0; i < sound.Length; i++) samples[i] = (short)MathF.Round(sound[i] * scale);
        return new Clip(samples, 1, 1 / scale, 0);
    }

    public static Clip From(ReadOnlySpan<float> left, ReadOnlySpan<float> right, float vary = 0)
    {
        float peak = 1e-6f;
        for (int i = 0; i < left.Length; i++) peak = Math.Max(peak, Math.Max(MathF.Abs(left[i]), MathF.Abs(right[i])));
        var samples = new short[left.Length * 2];
        float scale = short.MaxValue / peak;
        for (int i = 0; i < left.Length; i++)
        {
            samples[2 * i] = (short)MathF.Round(left[i] * scale);
            samples[2 * i + 1] = (short)MathF.Round(right[i] * scale);
        }
        return new Clip(samples, 2, 1 / scale, vary);
    }
}
