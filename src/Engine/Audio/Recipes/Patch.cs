/*
 * Reads a group of layers with the pedals behind them, and renders the layers. Read collects the
 * layers and, after an "all" line, the pedals; ReadPedals does the latter part by itself for other
 * callers. Pedals are kept as factories, because a pedal remembers what it has played and each
 * sounding needs fresh ones. Add renders only the layers; the caller runs the result through
 * Pedals() and allows Tail more seconds for it to fade.
 */
namespace Nightward.Engine.Sounds;

/// <summary>Layers that sound together, and the pedals that all of them run through: an effect, or an instrument of a piece of music.</summary>
sealed class Patch
{
    static readonly string[] words = "lowpass highpass bandpass peak drive gain sway squash chorus echo room".Split(' ');

    readonly List<Layer> layers = [];
    readonly List<Func<Pedal>> pedals = [];

    /// <summary>Seconds that the pedals go on after the layers have ended.</summary>
    public float Tail { get; set; }

    /// <summary>
    /// Stops at the first line that belongs to neither layers nor pedals and leaves it to the
    /// caller. "blocks" must contain "all" as well as "layer", since a layer reads on until it
    /// meets one of those words.
    /// </summary>
    public static Patch Read(RecipeReader reader, IReadOnlySet<string> blocks)
    {
        var patch = new Patch();
        while (reader.Next is { Word: "layer" }) patch.layers.Add(Layer.Read(reader, blocks));
        // The error points at the line found instead of a layer, or at the reader itself when the
        // recipe has ended. Length relies on there being at least one layer, as Max fails on an
        // empty list.
        if (patch.layers.Count == 0) throw (reader.Next?.Error("here belongs a \"layer\"") ?? reader.Error("there is no \"layer\""));
        if (reader.Next is not { Word: "all" }) return patch;
        // "all" takes no values of its own, so Done complains about anything behind it.
        reader.Take().Done();
        (List<Func<Pedal>> found, float tail) = ReadPedals(reader, blocks);
        patch.pedals.AddRange(found);
        patch.Tail = tail;
        return patch;
    }

    /// <summary>
    /// The tails add up, because the pedals run one after another: an echo's last repeat still has
    /// to fade in the room behind it.
    /// </summary>
    public static (List<Func<Pedal>> Pedals, float Tail) ReadPedals(RecipeReader reader, IReadOnlySet<string> blocks)
    {
        var pedals = new List<Func<Pedal>>();
        float tail = 0;
        while (reader.Next is { } line && !blocks.Contains(line.Word))
        {
            pedals.Add(Pedal(reader.Take(), ref tail));
            line.Done();
        }
        return (pedals, tail);
    }

    /// <summary>Whether left and right differ before the pedals.</summary>
    public bool IsWide => layers.Exists(l => l.IsWide);

    /// <summary>
    /// The longest layer decides. The tail of the pedals isn't included.
    /// </summary>
    public float Length(float held) => layers.Max(l => l.Length(held));

    public void Add(Span<float> left, Span<float> right, in Tone tone)
    {
        uint seed = tone.Seed;
        // The seed moves on before each layer, so that two layers of noise don't play the same
        // samples.
        foreach (Layer layer in layers) layer.Add(left, right, tone with { Seed = seed += 7919 });
    }

    /// <summary>How loud each layer is by itself: one that lies far below the others isn't heard.</summary>
    public IEnumerable<(string Layer, float Loud)> Balance(Tone tone)
    {
        foreach (Layer layer in layers)
        {
            // The extra sample makes up for the fraction that the cast cuts off.
            int length = (int)(layer.Length(tone.Held) * Clip.Rate) + 1;
            float[] left = new float[length], right = new float[length];
            layer.Add(left, right, tone);
            yield return (layer.Name, Loudness.Peak(left, right));
        }
    }

    public Pedal[] Pedals() => [.. pedals.Select(make => make())];

    /// <summary>
    /// Reads and checks the values now and only builds the pedal later, so a mistake shows when the
    /// recipe is read and not when it is played. The cases share one scope, which is why similar
    /// values have different names.
    /// </summary>
    static Func<Pedal> Pedal(RecipeLine line, ref float tail)
    {
        switch (line.Word)
        {
            case "lowpass": return Filter(line, FilterKind.LowPass);
            case "highpass": return Filter(line, FilterKind.HighPass);
            case "bandpass": return Filter(line, FilterKind.BandPass);
            case "peak": return Filter(line, FilterKind.Peak);
            case "drive":
                // The lower bound keeps tanh(amount) away from 0, by which DrivePedal divides.
                float amount = line.Number("an amount", 0.1f, 100);
                return () => new DrivePedal(amount);
            case "gain":
                float gain = MathF.Pow(10, line.Number("dB", -90, 40) / 20);
                return () => new GainPedal(gain);
            case "sway":
                (float rate, float depth) = (line.Number("a rate", 0.01f, 50), line.Number("depth", 0.5f, 0, 1));
                return () => new SwayPedal(rate, depth);
            case "squash":
                (float threshold, float ratio) = (line.Number("a threshold in dB", -60, 0), line.Number("ratio", 3, 1, 50));
                (float attack, float release) = (line.Number("attack", 0.01f, 0.0001f, 1), line.Number("release", 0.15f, 0.005f, 5));
                return () => new SquashPedal(threshold, ratio, attack, release);
            case "chorus":
                (float speed, float drift, float share) =
                    (line.Number("a rate", 0.01f, 20), line.Number("depth", 0.003f, 0, 0.011f), line.Number("wet", 0.5f, 0, 1));
                return () => new ChorusPedal(speed, drift, share);
            case "echo":
                (float time, float again) = (line.Number("seconds", 0.001f, 5), line.Number("again", 0.4f, 0, 0.95f));
                (float loud, float dark) = (line.Number("wet", 0.3f, 0, 1), line.Number("dark", 3000, 50, 20000));
                // Counts the repeats until 0.003 is left, plus two. For 0.3 seconds and again 0.4
                // that is 0.3 * (2 + 6.34), about 2.5 seconds. An "again" of 0 counts as 0.01.
                tail += time * (2 + MathF.Log(0.003f) / MathF.Log(Math.Max(again, 0.01f)));
                return () => new EchoPedal(time, again, loud, dark);
            case "room":
                (float seconds, float wet) = (line.Number("seconds", 0.05f, 30), line.Number("wet", 0.2f, 0, 1));
                (float damp, float late) = (line.Number("dark", 5000, 100, 20000), line.Number("late", 0, 0, 0.5f));
                tail += seconds + late;
                return () => new RoomPedal(seconds, wet, damp, late);
            default: throw line.Error($"\"all\" knows no \"{line.Word}\"{Spelling.Hint(line.Word, words)}");
        }
    }

    static Func<Pedal> Filter(RecipeLine line, FilterKind kind)
    {
        Sweep frequency = line.Sweep("a frequency");
        (float q, float gain) = (line.Number("q", 0.7f, 0.1f, 100), line.Number("gain", 0, -40, 40));
        // Pedals from this factory share the frequency curve, but each has its own filter memory.
        return () => new FilterPedal(kind, frequency, q, gain);
    }
}
