/*
 * Adds echo, chorus and reverb by writing the sound into ring buffers and reading it back later.
 * The pedals feed their buffers with the mean of left and right, and mix what they read into the
 * spans in place. EchoPedal and RoomPedal also feed their output back, so their sound outlasts the
 * input and the caller has to keep playing silence to hear the tail. Buffers and positions live on
 * between calls, so an instance serves a single stream.
 */
namespace Nightward.Engine.Sounds;

/// <summary>Repeats that fade, in turn left and right.</summary>
sealed class EchoPedal(float time, float again, float wet, float dark) : Pedal
{
    /// <summary>
    /// Both lines have the same length, so the one index "at" serves them both. At least one sample
    /// is kept, or a tiny time would leave nothing to index.
    /// </summary>
    readonly float[] one = new float[Math.Max(1, (int)(time * Clip.Rate))], two = new float[Math.Max(1, (int)(time * Clip.Rate))];
    /// <summary>
    /// Share by which a one-pole low-pass moves towards its input per sample; a lower "dark" makes
    /// the repeats duller.
    /// </summary>
    readonly float dull = 1 - MathF.Exp(-MathF.Tau * dark / Clip.Rate);
    float softOne, softTwo;
    int at;

    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            float first = one[at], second = two[at];
            softOne += (first - softOne) * dull;
            softTwo += (second - softTwo) * dull;
            // The lines feed each other, so a full trip takes twice the time and multiplies by
            // "again" twice: at 0.4 a sound returns to this line at 0.16, less what the dulling
            // takes.
            one[at] = 0.5f * (left[i] + right[i]) + softTwo * again;
            two[at] = softOne * again;
            left[i] += first * wet;
            right[i] += softOne * again * wet;
            if (++at == one.Length) at = 0;
        }
    }
}

/// <summary>Thickens a sound with two copies that drift in time, one on each side.</summary>
sealed class ChorusPedal(float rate, float depth, float wet) : Pedal
{
    /// <summary>
    /// A power of two, so that a mask can wrap the positions. The longest delay, plus one sample
    /// for the blend, must stay below it.
    /// </summary>
    const int Size = 4096;
    readonly float[] past = new float[Size];
    float phase;
    int at;

    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            past[at] = 0.5f * (left[i] + right[i]);
            // The right copy runs a quarter turn ahead of the left, so the two never drift in
            // step.
            float swing = Sine.Of(phase), other = Sine.Of(phase + 0.25f);
            left[i] = left[i] * (1 - 0.4f * wet) + wet * Past(0.012f + depth * swing);
            right[i] = right[i] * (1 - 0.4f * wet) + wet * Past(0.015f + depth * other);
            phase += rate / Clip.Rate;
            if (phase >= 1) phase -= 1;
            at = (at + 1) & (Size - 1);
        }
    }

    float Past(float seconds)
    {
        float back = Math.Max(seconds, 0.0005f) * Clip.Rate;
        int whole = (int)back;
        // The mask also wraps negative positions: 10 - 500 = -490 becomes 3606. A delay of 500.25
        // samples takes three quarters of the newer sample and one quarter of the older.
        float newer = past[(at - whole) & (Size - 1)], older = past[(at - whole - 1) & (Size - 1)];
        return newer + (back - whole) * (older - newer);
    }
}

/// <summary>A room: eight walls that throw the sound at each other until it has lost 60 dB.</summary>
sealed class RoomPedal : Pedal
{
    const int Walls = 8, Size = 8192, Mask = Size - 1;
    static readonly float[] Distances = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0533f, 0.0617f, 0.0671f, 0.0743f];
    static readonly float[] Smears = [0.0047f, 0.0036f, 0.0127f, 0.0093f];

    readonly float[][] walls = new float[Walls][], smears = new float[Smears.Length][];
    readonly int[] lengths = new int[Walls], smearAt = new int[Smears.Length];
    readonly float[] keep = new float[Walls], soft = new float[Walls], now = new float[Walls], before;
    readonly float wet, dry, dull;
    float drift;
    int at, beforeAt;

    public RoomPedal(float seconds, float wet, float dark, float delay)
    {
        // Longer reverbs get a larger room, up to 1.3 from about 2.7 seconds on. The cap also
        // bounds the wall delays, which must fit into Size.
        float size = Math.Clamp(0.35f + seconds * 0.35f, 0.3f, 1.3f);
        (this.wet, dry, dull) = (wet, 1 - 0.5f * wet, 1 - MathF.Exp(-MathF.Tau * dark / Clip.Rate));
        before = new float[Math.Max(1, (int)(delay * Clip.Rate))];
        for (int i = 0; i < Walls; i++)
        {
            walls[i] = new float[Size];
            lengths[i] = (int)(Distances[i] * size * Clip.Rate);
            // 0.001 is -60 dB, spread over the trips that fit into the given seconds. For 2
            // seconds the size is 1.05, the first wall takes 0.0312 seconds and keeps 0.898 per
            // trip.
            keep[i] = MathF.Pow(0.001f, Distances[i] * size / seconds);
        }
        for (int i = 0; i < smears.Length; i++) smears[i] = new float[(int)(Smears[i] * size * Clip.Rate)];
    }

    public override void Play(Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length; i++)
        {
            // Reading before writing makes the delay as long as the buffer, so even a delay of 0
            // comes one sample late.
            float late = before[beforeAt];
            before[beforeAt] = 0.5f * (left[i] + right[i]);
            if (++beforeAt == before.Length) beforeAt = 0;
            for (int s = 0; s < smears.Length; s++) late = Smear(s, late);

            float sum = 0;
            for (int w = 0; w < Walls; w++)
            {
                float[] wall = walls[w];
                int back = lengths[w];
                float heard = wall[(at - back) & Mask];
                // two of the walls breathe a little, which keeps long tails from ringing
                if (w < 2) heard += (wall[(at - back - 1) & Mask] - heard) * (0.5f + 0.5f * (w == 0 ? drift : -drift));
                soft[w] += (heard - soft[w]) * dull;
                // All walls must be heard before any is written, because the mix below needs the
                // full sum.
                sum += now[w] = soft[w] * keep[w];
            }
            sum *= 2f / Walls;
            // Taking a quarter of the total from each wall spreads the sound without adding
            // energy: a lone 1 becomes 0.75 there and -0.25 in the seven others, whose squares
            // again add up to 1.
            for (int w = 0; w < Walls; w++) walls[w][at] = now[w] - sum + ((w & 1) == 0 ? late : -late) * 0.5f;
            at = (at + 1) & Mask;
            // One sine turn fits exactly into the buffer, so drift passes smoothly through the
            // wrap to 0.
            if ((at & 63) == 0) drift = MathF.Sin(at * (MathF.Tau / Size));

            // Each side listens to its own four walls, which makes the tail wide even for a mono
            // input. The signs match those of the input above, so that its first returns add up
            // instead of cancelling.
            left[i] = left[i] * dry + wet * (now[0] - now[3] + now[4] - now[7]);
            right[i] = right[i] * dry + wet * (now[1] - now[2] + now[5] - now[6]);
        }
    }

    /// <summary>
    /// An all-pass: it smears a click in time but leaves the balance of frequencies alone. A 1
    /// gives -0.6 at once, 0.64 one line length later, then 0.384 and so on.
    /// </summary>
    float Smear(int s, float x)
    {
        float[] line = smears[s];
        int here = smearAt[s];
        float old = line[here], fed = x + 0.6f * old;
        line[here] = fed;
        smearAt[s] = here + 1 == line.Length ? 0 : here + 1;
        return old - 0.6f * fed;
    }
}
