namespace Nightward.Engine.Sounds;

/// <summary>A struck body: a handful of tones of its own that ring down, the higher ones sooner.</summary>
sealed class Struck(IReadOnlyList<Sweep> frequencies, float gain, float fall, float soft) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        var dice = new Dice(tone.Seed);
        float lowest = frequencies.Min(f => f.At(0, 1));
        for (int partial = 0; partial < frequencies.Count; partial++)
        {
            float frequency = frequencies[partial].At(0, tone.Note) * tone.Pitch;
            if (frequency > Clip.Rate * 0.45f) continue;
            float above = frequencies[partial].At(0, 1) / lowest;
            float seconds = fall / MathF.Pow(above, 0.3f + soft), loud = gain / MathF.Pow(above, soft) * (0.85f + 0.3f * dice.Next());
            Grain.Add(sound, frequency, 1, seconds, loud, 0);
        }
    }
}

/// <summary>A shower of small tones at random: broken glass, coins, debris, drops of water.</summary>
sealed class Shower(Sweep rate, float gain, float from, float to, float fall, float bend) : Step
{
    public override void Apply(Span<float> sound, in Tone tone)
    {
        var dice = new Dice(tone.Seed);
        float time = 0, length = sound.Length / (float)Clip.Rate;
        while (true)
        {
            float often = Math.Max(rate.At(time), 0.5f);
            time -= MathF.Log(1 - dice.Next()) / often;
            if (time >= length) return;
            float frequency = from * MathF.Pow(to / from, dice.Next()) * tone.Pitch, size = dice.Next();
            Grain.Add(sound[(int)(time * Clip.Rate)..], frequency, bend, fall * (0.5f + dice.Next()), gain * (0.15f + size * size), dice.Next());
        }
    }
}

/// <summary>One tone that rings down, added to a sound.</summary>
static class Grain
{
    public static void Add(Span<float> sound, float frequency, float bend, float seconds, float loud, float phase)
    {
        int length = Math.Min(sound.Length, (int)(seconds * Clip.Rate));
        float decay = MathF.Pow(0.001f, 1 / (seconds * Clip.Rate));
        float turn = MathF.Tau * Math.Min(frequency, Clip.Rate * 0.45f) / Clip.Rate, angle = phase * MathF.Tau;
        if (bend == 1)
        {
            // a pointer that turns and shrinks: far cheaper than a sine for each sample
            float x = MathF.Cos(angle) * loud, y = MathF.Sin(angle) * loud, c = MathF.Cos(turn) * decay, s = MathF.Sin(turn) * decay;
            for (int i = 0; i < length; i++)
            {
                sound[i] += y;
                (x, y) = (x * c - y * s, x * s + y * c);
            }
            return;
        }
        float glide = MathF.Pow(bend, 1 / (seconds * Clip.Rate));
        for (int i = 0; i < length; i++, angle += turn, turn *= glide, loud *= decay) sound[i] += loud * MathF.Sin(angle);
    }
}
