using System.Buffers;

namespace Nightward.Engine.Sounds;

/// <summary>A filter over the whole layer.</summary>
sealed class Sieve(FilterKind kind, Sweep frequency, float q, float gain) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        Filter filter = default;
        filter.Set(frequency.At(0, tone.Note), q, gain);
        for (int i = 0; i < sound.Length; i++)
        {
            if (frequency.Moves && i % 16 == 0) filter.Set(frequency.At(i / (float)Clip.Rate, tone.Note), q, gain);
            sound[i] = filter.Next(kind, sound[i]);
        }
    }
}

/// <summary>Presses the sound against a soft ceiling: warm at 1 to 2, torn from 5 on.</summary>
sealed class Drive(float amount) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        float level = 1 / MathF.Tanh(amount);
        for (int i = 0; i < sound.Length; i++) sound[i] = level * MathF.Tanh(amount * sound[i]);
    }
}

/// <summary>Loudness that follows a curve of its own, from 0 to 1.</summary>
sealed class Swell(Sweep level) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        float[] levels = ArrayPool<float>.Shared.Rent(sound.Length);
        level.Fill(levels.AsSpan(0, sound.Length));
        for (int i = 0; i < sound.Length; i++) sound[i] *= levels[i];
        ArrayPool<float>.Shared.Return(levels);
    }
}

/// <summary>Loudness that wavers.</summary>
sealed class Tremolo(Sweep rate, float depth) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        float phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] *= 1 - depth * (0.5f - 0.5f * Sine.Of(phase + 0.25f));
            if (i % 16 == 0) phase += 16 * rate.At(i / (float)Clip.Rate) / Clip.Rate;
        }
    }
}

/// <summary>How a sound begins and ends: rises, holds, falls to the level that it keeps while the note is held, then lets go.</summary>
sealed class Envelope(float attack, float hold, float fall, float sustain, float release) : Step
{
    public float Length(float held) => sustain > 0 ? held + release : Math.Min(attack + hold + fall, held + release);

    public override void Apply(Span<float> sound, in Tone tone)
    {
        int let = Math.Min((int)(tone.Held * Clip.Rate), sound.Length), rise = Math.Min((int)(attack * Clip.Rate), let),
            top = Math.Min(rise + (int)(hold * Clip.Rate), let);
        float level = 0;
        for (int i = 0; i < rise; i++) sound[i] *= level = i / (attack * Clip.Rate);
        if (top > rise) level = 1;
        if (let > top) level = Fall(sound[top..let], fall, 1, sustain);
        if (let < sound.Length) Fall(sound[let..], release, level, 0);
    }

    /// <summary>Falls as a ringing thing fades, 60 dB in the given time, and comes to rest exactly at the lower level.</summary>
    static float Fall(Span<float> sound, float seconds, float from, float to)
    {
        const float Rest = 0.001f;
        float left = 1, keep = MathF.Pow(Rest, 1 / (seconds * Clip.Rate)), level = from;
        for (int i = 0; i < sound.Length; i++, left *= keep)
        {
            level = left <= Rest ? to : to + (from - to) * (left - Rest) / (1 - Rest);
            sound[i] *= level;
        }
        return level;
    }
}
