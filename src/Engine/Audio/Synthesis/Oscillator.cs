using System.Buffers;

namespace Nightward.Engine.Sounds;

enum Wave { Sine, Triangle, Saw, Square }

/// <summary>A steady wave, or a choir of several that are slightly out of tune with each other.</summary>
sealed class Oscillator(Wave wave, Sweep frequency, float gain, int voices, float spread, float width) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        float[] frequencies = tone.Frequencies(frequency, sound.Length);
        var dice = new Dice(tone.Seed);
        float loud = gain / MathF.Sqrt(voices);
        for (int voice = 0; voice < voices; voice++)
        {
            float cents = voices == 1 ? 0 : spread * (2f * voice / (voices - 1) - 1);
            // a choir starts anywhere in its wave, a single voice always at its zero so that blows stay alike
            Add(sound, frequencies, MathF.Pow(2, cents / 1200) / Clip.Rate, voices == 1 ? 0 : dice.Next(), loud);
        }
        ArrayPool<float>.Shared.Return(frequencies);
    }

    void Add(Span<float> sound, float[] frequencies, float detune, float phase, float loud)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            float step = Math.Min(frequencies[i] * detune, 0.5f);
            sound[i] += loud * wave switch
            {
                Wave.Sine => Sine.Of(phase),
                Wave.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
                Wave.Saw => 2 * phase - 1 - Corner(phase, step),
                _ => (phase < width ? 1 : -1) + Corner(phase, step) - Corner(phase < width ? phase - width + 1 : phase - width, step),
            };
            phase += step;
            if (phase >= 1) phase -= 1;
        }
    }

    /// <summary>Rounds the jump at the end of a wave over two samples, so that it doesn't ring back as a false tone.</summary>
    static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            phase /= step;
            return phase + phase - phase * phase - 1;
        }
        if (phase > 1 - step)
        {
            phase = (phase - 1) / step;
            return phase * phase + phase + phase + 1;
        }
        return 0;
    }
}

/// <summary>A sine whose pitch is shaken by a second one: bells, electric pianos, metal.</summary>
sealed class Modulated(Sweep frequency, float gain, float ratio, Sweep depth) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        float[] frequencies = tone.Frequencies(frequency, sound.Length);
        float[] depths = ArrayPool<float>.Shared.Rent(sound.Length);
        depth.Fill(depths.AsSpan(0, sound.Length));
        float carrier = 0, shaker = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] += gain * Sine.Of(carrier + depths[i] / MathF.Tau * Sine.Of(shaker));
            carrier += frequencies[i] / Clip.Rate;
            shaker += frequencies[i] * ratio / Clip.Rate;
            carrier -= MathF.Floor(carrier);
            shaker -= MathF.Floor(shaker);
        }
        ArrayPool<float>.Shared.Return(depths);
        ArrayPool<float>.Shared.Return(frequencies);
    }
}
