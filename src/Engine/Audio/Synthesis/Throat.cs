using System.Buffers;

namespace Nightward.Engine.Sounds;

/// <summary>The raw buzz of a throat, before a vowel shapes it. Rough shakes each beat of the cords, growl weakens every second one.</summary>
sealed class Throat(Sweep frequency, float gain, float rough, float growl, float breath) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        float[] frequencies = tone.Frequencies(frequency, sound.Length);
        var dice = new Dice(tone.Seed);
        float phase = 0, stretch = 1, strength = 1, last = 0, even = 0;
        bool second = false;
        for (int i = 0; i < sound.Length; i++)
        {
            // slow cords close as loudly as quick ones
            if (even == 0) even = 1200 / frequencies[i];
            // the cords open slowly, close at once and rest: the closing gives the buzz
            float open = phase < 0.45f ? 0.5f - 0.5f * MathF.Cos(MathF.PI * phase / 0.45f)
                : phase < 0.6f ? MathF.Cos(MathF.PI * 0.5f * (phase - 0.45f) / 0.15f) : 0;
            float flow = open * strength;
            sound[i] += gain * (even * (flow - last) + breath * dice.Swing() * (0.3f + open));
            last = flow;
            phase += frequencies[i] * stretch / Clip.Rate;
            if (phase < 1) continue;
            phase -= 1;
            even = 0;
            second = !second;
            stretch = 1 + rough * dice.Swing();
            strength = (1 - rough * dice.Next()) * (second ? 1 - growl : 1);
        }
        ArrayPool<float>.Shared.Return(frequencies);
    }
}

/// <summary>A mouth that moves from vowel to vowel. Size above 1 is a larger, darker head.</summary>
sealed class Mouth(Sweep first, Sweep second, Sweep third, float size) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        Filter low = default, middle = default, high = default, top = default;
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % 32 == 0)
            {
                float time = i / (float)Clip.Rate;
                low.Set(first.At(time) / size, 7);
                middle.Set(second.At(time) / size, 10);
                high.Set(third.At(time) / size, 12);
                top.Set(3500 / size, 10);
            }
            float x = sound[i];
            sound[i] = 1.6f * low.Next(FilterKind.BandPass, x) + 1.1f * middle.Next(FilterKind.BandPass, x)
                + 0.7f * high.Next(FilterKind.BandPass, x) + 0.35f * top.Next(FilterKind.BandPass, x);
        }
    }
}
