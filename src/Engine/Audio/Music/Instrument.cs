using System.Buffers;

namespace Nightward.Engine.Sounds;

/// <summary>A voice of the band: its sound, its place in the mix, and the notes that it has already learnt.</summary>
sealed class Instrument
{
    /// <summary>Beyond so many samples it forgets its notes and learns them anew: that is quick, and a long piece has many.</summary>
    const int MostSamples = 3_000_000;

    readonly Dictionary<(int Pitch, int Length, int Take), Clip> learnt = [];
    readonly Patch patch;
    int samples;

    public Instrument(RecipeReader reader, IReadOnlySet<string> blocks)
    {
        RecipeLine line = reader.Take();
        IsDrum = line.Word == "drum";
        Name = line.Name("a name");
        if (!IsDrum)
        {
            string from = line.Name("its lowest note");
            Lowest = Sounds.Pitch.TryParse(from, out int lowest) ? lowest : throw line.Error($"\"{from}\" is no note");
        }
        Gain = line.Gain();
        Pan = line.Number("pan", 0, -1, 1);
        Hall = line.Gain("hall", -90);
        Duck = line.Number("duck", 0, 0, 1);
        Push = line.Number("push", 0, 0, 1);
        Loose = line.Number("loose", 0.004f, 0, 0.1f);
        line.Done();
        patch = Patch.Read(reader, blocks);
    }

    public string Name { get; }
    public bool IsDrum { get; }
    public int Lowest { get; }
    public float Gain { get; }
    public float Pan { get; }
    /// <summary>How much of it goes into the hall.</summary>
    public float Hall { get; }
    /// <summary>How far it steps back when a drum pushes.</summary>
    public float Duck { get; }
    public float Push { get; }
    /// <summary>Seconds by which a note may come late, as players do.</summary>
    public float Loose { get; }

    public Pedal[] Pedals() => patch.Pedals();

    /// <summary>A drum sounds a little different at each of a few blows.</summary>
    public Clip Play(int pitch, float seconds, int take)
    {
        var key = (pitch, (int)(seconds * 100), IsDrum ? take % 4 : 0);
        if (learnt.TryGetValue(key, out Clip? clip)) return clip;
        if (samples > MostSamples)
        {
            learnt.Clear();
            samples = 0;
        }
        int length = (int)(patch.Length(seconds) * Clip.Rate) + 1;
        float[] left = ArrayPool<float>.Shared.Rent(length), right = ArrayPool<float>.Shared.Rent(length);
        Array.Clear(left);
        Array.Clear(right);
        patch.Add(left.AsSpan(0, length), right.AsSpan(0, length), new Tone(Sounds.Pitch.Hertz(pitch), seconds, (uint)(key.Item3 * 31 + 1)));
        clip = patch.IsWide ? Clip.From(left.AsSpan(0, length), right.AsSpan(0, length)) : Clip.From(left.AsSpan(0, length));
        ArrayPool<float>.Shared.Return(left);
        ArrayPool<float>.Shared.Return(right);
        samples += clip.Samples.Length;
        return learnt[key] = clip;
    }
}
