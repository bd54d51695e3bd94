namespace Nightward.Engine.Sounds;

/// A voice of the band: its sound, its place in the mix, and the notes that it has already learnt.
sealed class Instrument
{
    readonly Dictionary<(int Pitch, int Length, int Take), Clip> learnt = [];
    readonly Patch patch;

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
    /// How much of it goes into the hall.
    public float Hall { get; }
    /// How far it steps back when a drum pushes.
    public float Duck { get; }
    public float Push { get; }
    /// Seconds by which a note may come late, as players do.
    public float Loose { get; }

    public Pedal[] Pedals() => patch.Pedals();

    /// The same note sounds a little different in each of a few takes.
    public Clip Play(int pitch, float seconds, int take)
    {
        var key = (pitch, (int)(seconds * 100), take % (IsDrum ? 4 : 2));
        if (learnt.TryGetValue(key, out Clip? clip)) return clip;
        int length = (int)(patch.Length(seconds) * Clip.Rate) + 1;
        float[] left = new float[length], right = new float[length];
        patch.Add(left, right, new Tone(Sounds.Pitch.Hertz(pitch), seconds, (uint)(key.Item3 * 31 + 1)));
        return learnt[key] = Clip.From(left, right);
    }
}
