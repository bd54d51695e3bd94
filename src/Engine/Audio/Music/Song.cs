/*
 * Reads a piece in one pass: the first word of a line picks the case, and instruments, pedals and
 * sections then take their own lines from the shared reader. A section looks up instruments,
 * patterns and BeatsPerBar while it is read, so those must stand above it. The "song" line may
 * stand anywhere, because its names are looked up after the loop. SongPlayer then walks through
 * Sections in that order.
 */
namespace Nightward.Engine.Sounds;

/// <summary>A piece of music as written: instruments, patterns and sections, and the order in which they are played for ever.</summary>
sealed class Song
{
    /// <summary>
    /// These words end the block before them. A word handled below but missing here would be read
    /// by a section as the name of an instrument.
    /// </summary>
    static readonly HashSet<string> Blocks = ["tempo", "beats", "swing", "song", "pattern", "instrument", "drum", "hall", "mix", "section", "layer", "all"];

    readonly Dictionary<string, string> patterns = [];

    public Song(string file, string text)
    {
        var reader = new RecipeReader(file, text);
        var sections = new Dictionary<string, Section>();
        RecipeLine? order = null;
        while (reader.Next is { } line)
        {
            switch (line.Word)
            {
                case "tempo": Tempo = Number(reader, 30, 240); break;
                // Sections turn bars into beats as they are read, so a later change doesn't reach
                // those above it.
                case "beats": BeatsPerBar = (int)Number(reader, 1, 12); break;
                case "swing": Swing = Number(reader, 0, 0.6f); break;
                case "song": order = reader.Take(); break;
                case "pattern":
                    reader.Take();
                    // A later pattern of the same name replaces the earlier one, while a second
                    // section of one name is an error.
                    patterns[line.Name("a name")] = line.Rest;
                    break;
                case "instrument":
                // The line is not taken here, since the constructor reads it itself to tell a drum
                // from an instrument.
                case "drum": Instruments.Add(new Instrument(reader, Blocks)); break;
                case "hall":
                    reader.Take().Done();
                    Hall = Patch.ReadPedals(reader, Blocks).Pedals;
                    break;
                case "mix":
                    reader.Take().Done();
                    Mix = Patch.ReadPedals(reader, Blocks).Pedals;
                    break;
                case "section":
                    var section = new Section(this, reader, Blocks);
                    if (!sections.TryAdd(section.Name, section)) throw line.Error($"there are two sections \"{section.Name}\"");
                    break;
                default: throw line.Error($"unknown word \"{line.Word}\"");
            }
        }
        if (order == null) throw reader.Error("there is no \"song\" that puts the sections in order");
        // A name may come more than once: "A B A" puts the same Section object into the list
        // twice.
        foreach (string name in order.Rest.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Sections.Add(sections.GetValueOrDefault(name) ?? throw order.Error($"there is no section \"{name}\""));
        if (Sections.Count == 0) throw order.Error("the song has no sections");
    }

    public float Tempo { get; private set; } = 100;
    public int BeatsPerBar { get; private set; } = 4;
    /// <summary>The share of a sixteenth by which every second one comes late.</summary>
    public float Swing { get; private set; }
    public List<Instrument> Instruments { get; } = [];
    public List<Section> Sections { get; } = [];
    /// <summary>
    /// Holds makers, not pedals, so that each SongPlayer builds its own.
    /// </summary>
    public IReadOnlyList<Func<Pedal>> Hall { get; private set; } = [];
    public IReadOnlyList<Func<Pedal>> Mix { get; private set; } = [];

    /// <summary>
    /// The length of one round: 64 beats at tempo 120 are 32 seconds.
    /// </summary>
    public float Seconds => Sections.Sum(s => s.Beats) * 60 / Tempo;

    public Instrument? Find(string instrument) => Instruments.Find(i => i.Name == instrument);

    /// <summary>
    /// Null tells Phrase that the text is no pattern name but steps to play.
    /// </summary>
    public string? Pattern(string name) => patterns.GetValueOrDefault(name);

    static float Number(RecipeReader reader, float least, float most)
    {
        RecipeLine line = reader.Take();
        float value = line.Number("a number", least, most);
        line.Done();
        return value;
    }
}
