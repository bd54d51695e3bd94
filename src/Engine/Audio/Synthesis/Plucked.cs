namespace Nightward.Engine.Sounds;

/// <summary>A plucked string: a burst of noise that runs round and loses its edge at every turn.</summary>
sealed class Plucked(Sweep frequency, float gain, float fall, float soft) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        float pitch = frequency.At(0, tone.Note) * tone.Pitch;
        // the smoothing below delays by half a sample
        float period = Clip.Rate / pitch - 0.5f;
        int whole = (int)period;
        float part = period - whole;
        var ring = new float[whole + 2];
        var dice = new Dice(tone.Seed);
        float dull = 0, keep = MathF.Pow(0.001f, 1 / (pitch * fall)), edge = 1 - soft * 0.9f;
        for (int i = 0; i < ring.Length; i++) ring[i] = dull += (dice.Swing() - dull) * edge;
        int at = 0;
        float before = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            // ring.Length samples back is at itself; whole and whole + 1 back lie just after it
            int newer = at + ring.Length - whole, older = newer - 1;
            if (newer >= ring.Length) newer -= ring.Length;
            if (older >= ring.Length) older -= ring.Length;
            float now = ring[newer] + part * (ring[older] - ring[newer]);
            float next = keep * 0.5f * (now + before);
            before = now;
            sound[i] += gain * now;
            ring[at] = next;
            if (++at == ring.Length) at = 0;
        }
    }
}
