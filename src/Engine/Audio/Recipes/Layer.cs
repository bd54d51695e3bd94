/*
 * Reads one layer of a sound recipe and renders it. Read turns its lines into settings and a list
 * of steps; Add runs those steps over a scratch buffer, once for each repeat, and mixes the result
 * into the caller's left and right. Length tells beforehand how many seconds that takes, and Add
 * relies on it for the size of its buffer. Rendering changes no field, so a layer can be played
 * again with another Tone.
 */
using System.Buffers;

namespace Nightward.Engine.Sounds;

/// <summary>One strand of a sound: a chain of lines that make and change it, placed in time and between the ears.</summary>
sealed class Layer
{
    /// <summary>
    /// Serves only the spelling hints. A word added to one of the switches below belongs here too,
    /// or no hint will offer it.
    /// </summary>
    static readonly string[] words = ("env level at pan gain repeat vibrato sine triangle saw square fm white pink brown struck shower string voice vowel "
        + "lowpass highpass bandpass peak drive tremolo").Split(' ');
    /// <summary>
    /// Rows are the three curves that Mouth gets, columns the vowels in the order a, e, i, o, u,
    /// which RecipeLine turns into 0 to 4. So "o" is 3 and picks 570, 840 and 2410.
    /// </summary>
    static readonly float[][] Vowels =
        [[730, 530, 270, 570, 300], [1090, 1840, 2290, 840, 870], [2440, 2480, 3010, 2410, 2240]];

    /// <summary>
    /// Kept in the order of the recipe, which matters: a drive after the envelope distorts less as
    /// the sound fades, one before it doesn't.
    /// </summary>
    readonly List<Step> steps = [];
    Envelope? envelope;
    Sweep? level;
    float start, pan, gain = 1;
    int times = 1;
    float every, loose, fade = 1, climb = 1;
    Sweep? shake;
    float shakeDepth, shakeAfter;

    /// <summary>Reads a layer up to the first word that belongs to no layer.</summary>
    public static Layer Read(RecipeReader reader, IReadOnlySet<string> blocks)
    {
        RecipeLine head = reader.Take();
        var layer = new Layer { Name = head.Rest };
        // The line that ends the layer is only looked at, not taken, so the caller finds it next.
        // "blocks" must therefore contain "layer", or the next layer's head would be read as a
        // line of this one.
        while (reader.Next is { } line && !blocks.Contains(line.Word))
        {
            layer.Read(reader.Take());
            // Comes after the layer has asked for its values, since whatever is left by then
            // counts as a mistake.
            line.Done();
        }
        // Length depends on this check: without an envelope it uses the level without testing for
        // null.
        if (layer.envelope == null && layer.level is not { Moves: true })
            throw head.Error($"layer \"{head.Rest}\" never ends: it needs an \"env\" or a moving \"level\"");
        return layer;
    }

    public string Name { get; private init; } = "";

    public bool IsWide => pan != 0;

    /// <summary>
    /// Seconds from the start of the sound to the end of the last repeat, for a note held that
    /// long.
    /// </summary>
    public float Length(float held)
    {
        // The shorter end wins. A level that moves to 0 ends the layer even under a longer
        // envelope; one that stops above 0 counts only where there is no envelope.
        float one = Math.Min(envelope?.Length(held) ?? float.MaxValue,
            level is { Moves: true, Last: <= 0 } ? level.Time : envelope == null ? level!.Time : float.MaxValue);
        // Leaves room for loose repeats: 3 of them every 0.1 seconds with loose 0.5 add 2 * 0.1 *
        // 1.5 = 0.3 seconds.
        return start + one + (times - 1) * every * (1 + loose);
    }

    /// <summary>
    /// Adds to what the spans already hold, so that layers can pile up in the same buffers.
    /// Whatever reaches past the end of left is cut off, and right must be at least as long.
    /// </summary>
    public void Add(Span<float> left, Span<float> right, in Tone tone)
    {
        float loudLeft = gain * MathF.Sqrt(0.5f * (1 - pan)) * 1.414f, loudRight = gain * MathF.Sqrt(0.5f * (1 + pan)) * 1.414f;
        // Takes the start and the repeats off again, which leaves the seconds of a single repeat.
        float one = Length(tone.Held) - start - (times - 1) * every * (1 + loose), pitch = tone.Pitch, at = start;
        var dice = new Dice(tone.Seed + 77);
        float[] rented = ArrayPool<float>.Shared.Rent((int)(one * Clip.Rate));
        // The pool may hand out a longer array with old contents, hence the slice here and the
        // Clear before each repeat.
        Span<float> sound = rented.AsSpan(0, (int)(one * Clip.Rate));
        float[]? bend = shake == null ? null : Shake(sound.Length);
        for (int time = 0; time < times; time++)
        {
            sound.Clear();
            // Each repeat gets its own seed, so that noise and other chance don't sound the same
            // every time.
            Tone now = tone with { Seed = tone.Seed + (uint)time * 101, Pitch = pitch, Bend = bend };
            foreach (Step step in steps) step.Apply(sound, now);
            // A repeat that begins beyond the buffer gets a negative length, and the loop below
            // then does nothing.
            int from = (int)(at * Clip.Rate), length = Math.Min(sound.Length, left.Length - from);
            for (int i = 0; i < length; i++)
            {
                left[from + i] += loudLeft * sound[i];
                right[from + i] += loudRight * sound[i];
            }
            // Counted from the even grid and not from the previous repeat, so that loose timing
            // doesn't add up to a drift.
            at = start + every * (time + 1 + loose * dice.Next());
            loudLeft *= fade;
            loudRight *= fade;
            pitch *= climb;
        }
        ArrayPool<float>.Shared.Return(rented);
    }

    void Read(RecipeLine line)
    {
        switch (line.Word)
        {
            case "env":
                steps.Add(envelope =
                    new Envelope(line.Number("attack", 0.001f, 0.0001f, 60), line.Number("hold", 0, 0, 60), line.Number("fall", 0.2f, 0.001f, 60),
                    line.Number("sustain", 0, 0, 1), line.Number("release", 0.05f, 0.001f, 60)));
                break;
            case "level":
                steps.Add(new Swell(level = line.Sweep("a level")));
                break;
            // A plain value, as for "pan", "gain" and the repeat count: it stands right behind the
            // word, while named values may come in any order.
            case "at": start = line.Number("seconds", 0, 60); break;
            case "pan": pan = line.Number("a place from -1 to 1", -1, 1); break;
            case "gain": gain = MathF.Pow(10, line.Number("dB", -90, 40) / 20); break;
            case "repeat":
                (times, every) = ((int)line.Number("a count", 1, 200), line.Number("every", 0.1f, 0.001f, 10));
                (loose, fade, climb) = (line.Number("loose", 0, 0, 1), line.Gain("fade"), line.Number("climb", 1, 0.1f, 10));
                break;
            case "vibrato":
                (shake, shakeDepth, shakeAfter) = (line.Sweep("a rate"), line.Number("depth", 0.2f, 0, 24), line.Number("after", 0, 0, 60));
                break;
            default:
                steps.Add(Sound(line));
                break;
        }
    }

    /// <summary>
    /// Plain values are taken in the order of the calls, left to right, so a frequency has to be
    /// asked for before any other plain value.
    /// </summary>
    static Step Sound(RecipeLine line) => line.Word switch
    {
        "sine" => Wave(line, Sounds.Wave.Sine),
        "triangle" => Wave(line, Sounds.Wave.Triangle),
        "saw" => Wave(line, Sounds.Wave.Saw),
        "square" => Wave(line, Sounds.Wave.Square),
        "fm" => new Modulated(line.Sweep("a frequency"), line.Gain(), line.Number("ratio", 1, 0, 50), line.Sweep("depth", 1)),
        "white" => new Noise(NoiseColour.White, line.Gain()),
        "pink" => new Noise(NoiseColour.Pink, line.Gain()),
        "brown" => new Noise(NoiseColour.Brown, line.Gain()),
        "struck" => new Struck(Values(line), line.Gain(), line.Number("fall", 0.5f, 0.002f, 60), line.Number("soft", 0.5f, 0, 4)),
        "shower" => new Shower(line.Sweep("a number for each second"), line.Gain(), line.Number("from", 1000, 20, 20000), line.Number("to", 4000, 20, 20000),
            line.Number("fall", 0.05f, 0.001f, 5), line.Number("bend", 1, 0.05f, 20)),
        "string" => new Plucked(line.Sweep("a frequency"), line.Gain(), line.Number("fall", 2, 0.01f, 60), line.Number("soft", 0.3f, 0, 1)),
        "voice" => new Throat(line.Sweep("a frequency"), line.Gain(), line.Number("rough", 0.02f, 0, 1),
            line.Number("growl", 0, 0, 1), line.Number("breath", 0.02f, 0, 4)),
        "vowel" => Vowel(line),
        "lowpass" => Filter(line, FilterKind.LowPass),
        "highpass" => Filter(line, FilterKind.HighPass),
        "bandpass" => Filter(line, FilterKind.BandPass),
        "peak" => Filter(line, FilterKind.Peak),
        "drive" => new Drive(line.Number("an amount", 0.1f, 100)),
        "tremolo" => new Tremolo(line.Sweep("a rate"), line.Number("depth", 0.5f, 0, 1)),
        _ => throw line.Error($"a layer knows no \"{line.Word}\"{Spelling.Hint(line.Word, words)}"),
    };

    static Oscillator Wave(RecipeLine line, Wave wave) => new(wave, line.Sweep("a frequency"), line.Gain(),
        (int)line.Number("voices", 1, 1, 16), line.Number("spread", 12, 0, 200), line.Number("width", 0.5f, 0.02f, 0.98f));

    static Sieve Filter(RecipeLine line, FilterKind kind) =>
        new(kind, line.Sweep("a frequency"), line.Number("q", 0.7f, 0.1f, 100), line.Number("gain", 0, -40, 40));

    static Mouth Vowel(RecipeLine line)
    {
        Sweep way = line.Sweep("one of a, e, i, o, u");
        return new Mouth(way.Map(v => Vowels[0][(int)v]), way.Map(v => Vowels[1][(int)v]), way.Map(v => Vowels[2][(int)v]), line.Number("size", 1, 0.3f, 3));
    }

    /// <summary>
    /// Takes the plain values until none is left. The first is asked for outright, so a line
    /// without any fails with a message.
    /// </summary>
    static List<Sweep> Values(RecipeLine line)
    {
        var all = new List<Sweep> { line.Sweep("frequencies") };
        while (line.HasMore) all.Add(line.Sweep("frequencies"));
        return all;
    }

    /// <summary>
    /// Factors on the pitch, one per sample but constant over 32, which saves most of the powers.
    /// The depth is in semitones: 0.2 swings up to 2^(0.2/12) = 1.0116.
    /// </summary>
    float[] Shake(int length)
    {
        const int Stride = 32;
        var bend = new float[length];
        float phase = 0;
        for (int i = 0; i < length; i += Stride)
        {
            // The vibrato is silent until shakeAfter and then grows to its full depth within a
            // quarter of a second.
            float time = i / (float)Clip.Rate, depth = shakeDepth * Math.Clamp((time - shakeAfter) * 4, 0, 1);
            bend.AsSpan(i, Math.Min(Stride, length - i)).Fill(MathF.Pow(2, depth / 12 * Sine.Of(phase)));
            // Adds up the phase instead of multiplying time by rate, so that a moving rate causes
            // no jumps.
            phase += Stride * shake!.At(time) / Clip.Rate;
        }
        return bend;
    }
}
