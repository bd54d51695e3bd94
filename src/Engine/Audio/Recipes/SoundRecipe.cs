/*
 * Turns the text of an effect's recipe into finished clips. The constructor reads the head lines
 * up to the first block word, then hands the same reader to Patch.Read, and any line left after
 * that is an error. Render plays the patch as one tone into two buffers, runs the pedals over
 * them, scales the result to the loudness asked for, limits it and cuts off the faint end.
 */
namespace Nightward.Engine.Sounds;

/// <summary>How one effect is made, and how loud it is beside the others.</summary>
sealed class SoundRecipe
{
    const float Note = 261.63f, Held = 60;

    static readonly HashSet<string> Blocks = ["layer", "all"];

    readonly Patch patch;
    readonly float vary;

    public SoundRecipe(string file, string text)
    {
        var reader = new RecipeReader(file, text);
        float? loud = null;
        while (reader.Next is { } line && !Blocks.Contains(line.Word))
        {
            reader.Take();
            switch (line.Word)
            {
                case "loud": loud = line.Number("dB below full scale", -60, 0); break;
                case "vary": vary = line.Number("a share", 0, 0.5f); break;
                default: throw line.Error($"unknown word \"{line.Word}\" before the first layer");
            }
            line.Done();
        }
        Loud = loud ?? throw reader.Error("the sound doesn't say how \"loud\" it is");
        patch = Patch.Read(reader, Blocks);
        if (reader.Next is { } more) throw more.Error($"\"{more.Word}\" comes too late");
    }

    /// <summary>The loudness of its loudest moment, in dB below full scale.</summary>
    public float Loud { get; }

    public IEnumerable<(string Layer, float Loud)> Balance => patch.Balance(new Tone(Note, Held, 1));

    /// <summary>What varies is made a few times, so that no blow is quite like the last.</summary>
    public Clip[] Takes() => [.. Enumerable.Range(1, vary > 0 ? 3 : 1).Select(take => Render((uint)take))];

    public Clip Render(uint take = 1)
    {
        int length = (int)((patch.Length(Held) + patch.Tail) * Clip.Rate) + 1;
        float[] left = new float[length], right = new float[length];
        patch.Add(left, right, new Tone(Note, Held, take));
        foreach (Pedal pedal in patch.Pedals()) pedal.Play(left, right);

        // Turns decibels into a factor: a peak of -18 with Loud at -12 is 6 dB short, so gain is
        // 10^(6/20), about 2.
        float gain = MathF.Pow(10, (Loud - Loudness.Peak(left, right)) / 20);
        var limiter = new Limiter();
        int end = 0;
        for (int i = 0; i < length; i++)
        {
            left[i] *= gain;
            right[i] *= gain;
            limiter.Play(ref left[i], ref right[i]);
            // Checked after gain and limiter, so the threshold, about -64 dB, applies to the final
            // loudness; one side above it is enough to keep the frame.
            if (Math.Max(MathF.Abs(left[i]), MathF.Abs(right[i])) > 0.0006f) end = i + 1;
        }
        // The fade counts back from the cut, so the last frame is multiplied by 0 and doesn't
        // click; it takes 5 ms, or the whole clip if that is shorter.
        int fade = Math.Min(end, Clip.Rate / 200);
        for (int i = 0; i < fade; i++)
        {
            left[end - 1 - i] *= i / (float)fade;
            right[end - 1 - i] *= i / (float)fade;
        }
        return Clip.From(left.AsSpan(0, end), right.AsSpan(0, end), vary);
    }
}
