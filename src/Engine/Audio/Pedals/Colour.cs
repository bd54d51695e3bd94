/*
 * Changes the tone, loudness or stereo balance of a sound in place, sample by sample. The filter,
 * sway and squash pedals keep state between calls, so an instance belongs to one stream and needs
 * its blocks in order; drive and gain look at the current sample alone. The left span sets the
 * loop length, so the right one must be at least as long.
 */
namespace Nightward.Engine.Sounds;

/// <summary>A filter on both sides.</summary>
sealed class FilterPedal(FilterKind kind, Sweep frequency, float q, float gain) : Pedal
{
    Filter onLeft, onRight;
    int played;

    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++, played++)
        {
            // Computing the filter anew costs far more than running it, so a moving frequency is
            // followed only every 16 samples and a fixed one is set once.
            if (played == 0 || frequency.Moves && played % 16 == 0)
            {
                float now = frequency.At(played / (float)Clip.Rate);
                onLeft.Set(now, q, gain);
                onRight.Set(now, q, gain);
            }
            left[i] = onLeft.Next(kind, left[i]);
            right[i] = onRight.Next(kind, right[i]);
        }
        // Anything but 0 keeps a fixed filter from being set again; going back to 1 also stops the
        // count from growing without end.
        if (!frequency.Moves) played = 1;
    }
}

/// <summary>Presses the sound against a soft ceiling.</summary>
sealed class DrivePedal(float amount) : Pedal
{
    /// <summary>
    /// Scales the curve so that an input of 1 comes out as 1. With amount 1, level is 1.313 and an
    /// input of 0.5 becomes 0.607.
    /// </summary>
    readonly float level = 1 / MathF.Tanh(amount);

    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            left[i] = level * MathF.Tanh(amount * left[i]);
            right[i] = level * MathF.Tanh(amount * right[i]);
        }
    }
}

/// <summary>Plain loudness.</summary>
sealed class GainPedal(float gain) : Pedal
{
    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            left[i] *= gain;
            right[i] *= gain;
        }
    }
}

/// <summary>Lets the sound wander between left and right.</summary>
sealed class SwayPedal(float rate, float depth) : Pedal
{
    float phase;

    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            // At depth 1 this swings between -0.5 and 0.5, so one side falls to half while the
            // other rises to one and a half.
            float side = 0.5f * depth * Sine.Of(phase);
            left[i] *= 1 - side;
            right[i] *= 1 + side;
            phase += rate / Clip.Rate;
            if (phase >= 1) phase -= 1;
        }
    }
}

/// <summary>Turns down what is louder than the threshold, so that soft and loud come closer.</summary>
sealed class SquashPedal(float threshold, float ratio, float attack, float release) : Pedal
{
    readonly float ceiling = MathF.Pow(10, threshold / 20);
    /// <summary>
    /// Shares of the remaining distance covered per sample: after attack or release seconds about
    /// 63% of a jump has been followed.
    /// </summary>
    readonly float up = 1 - MathF.Exp(-1 / (attack * Clip.Rate)), down = 1 - MathF.Exp(-1 / (release * Clip.Rate));
    float loud, gain = 1;

    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            float now = Math.Max(MathF.Abs(left[i]), MathF.Abs(right[i]));
            loud += (now - loud) * (now > loud ? up : down);
            // With ratio 3, a level 8 times the ceiling gets 8^(-2/3) = 0.25 and ends at twice the
            // ceiling. Both sides share the gain, so the stereo image doesn't shift.
            if (i % 8 == 0) gain = loud > ceiling ? MathF.Pow(loud / ceiling, 1 / ratio - 1) : 1;
            left[i] *= gain;
            right[i] *= gain;
        }
    }
}
