/*
 * Reads its lines from the recipe until a word that opens another block, and turns them into
 * notes, chords and sweeps that SongPlayer looks up while it plays. Lines take effect in the order
 * written: a phrase is worked out at once and asks ChordAt for its chords, so "chords" must stand
 * above it. Instruments, patterns and the beats of a bar must be known to the song before the
 * section begins.
 */
namespace Nightward.Engine.Sounds;

/// <summary>A passage of a piece: some bars with their chords and what each instrument plays over them.</summary>
sealed class Section
{
    readonly Song song;
    readonly List<Chord> chords = [];
    readonly Dictionary<string, Note[]> parts = [];
    readonly Dictionary<string, (Sweep? Gain, Sweep? Open)> moves = [];
    float chordBeats = 1;

    public Section(Song song, RecipeReader reader, IReadOnlySet<string> blocks)
    {
        this.song = song;
        RecipeLine head = reader.Take();
        Name = head.Name("a name");
        Beats = (int)head.Number("a number of bars", 1, 64) * song.BeatsPerBar;
        head.Done();
        while (reader.Next is { } line && !blocks.Contains(line.Word)) Read(reader.Take());
    }

    public string Name { get; }
    public int Beats { get; }

    /// <summary>
    /// An instrument without a line here gets no notes, so it rests.
    /// </summary>
    public Note[] Part(string instrument) => parts.GetValueOrDefault(instrument, []);

    /// <summary>The dB that an instrument is raised by, and the frequency that it is muffled above, at a share of the section.</summary>
    public (float Gain, float Open) Moves(string instrument, float share) =>
        moves.TryGetValue(instrument, out var move) ? (move.Gain?.At(share) ?? 0, move.Open?.At(share) ?? 20000) : (0, 20000);

    void Read(RecipeLine line)
    {
        switch (line.Word)
        {
            case "chords":
                ReadChords(line);
                return;
            case "swell":
            case "open":
                string name = line.Name("an instrument");
                if (song.Find(name) is null) throw line.Error($"there is no instrument \"{name}\"");
                // One value holds for the whole section. The wide range serves both decibels and
                // hertz.
                float from = line.Number("a first value", -90, 20000), to = line.HasMore ? line.Number("a last value", -90, 20000) : from;
                line.Done();
                var sweep = new Sweep(from);
                sweep.Add(to, false, 1);
                // Keeps the other half of the pair, so that "swell" and "open" can both apply to
                // one instrument; a second line of the same kind replaces the first.
                var now = moves.GetValueOrDefault(name);
                moves[name] = line.Word == "swell" ? (sweep, now.Open) : (now.Gain, sweep);
                return;
        }
        Instrument instrument = song.Find(line.Word) ?? throw line.Error($"there is no instrument \"{line.Word}\"");
        if (parts.ContainsKey(line.Word)) throw line.Error($"\"{line.Word}\" already plays here");
        parts[line.Word] = new Phrase(line, song, instrument, this).Notes(Beats);
    }

    /// <summary>
    /// Beats count from the start of the section, and the chords repeat when they run out. The
    /// small addition keeps a beat that was rounded just below a change from getting the chord
    /// before it.
    /// </summary>
    public Chord? ChordAt(float beat) => chords.Count == 0 ? null : chords[(int)(beat / chordBeats + 0.001f) % chords.Count];

    /// <summary>Chords are kept in equal steps, fine enough for the bar that has most of them.</summary>
    void ReadChords(RecipeLine line)
    {
        string[][] bars = [.. line.Rest.Split('|').Select(b => b.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        // With 4 beats, "Dm | G C" has 2 steps of 2 beats and is kept as Dm, Dm, G, C. A bar of 2
        // beside one of 3 is refused, as 3 steps can't be shared out evenly.
        int steps = bars.Max(b => b.Length);
        chordBeats = song.BeatsPerBar / (float)steps;
        foreach (string[] bar in bars)
        {
            if (bar.Length == 0 || steps % bar.Length != 0) throw line.Error($"a bar can't have {bar.Length} chords where another has {steps}");
            foreach (string text in bar)
            {
                Chord chord = Chord.Parse(text) ?? throw line.Error($"\"{text}\" is no chord");
                for (int i = 0; i < steps / bar.Length; i++) chords.Add(chord);
            }
        }
    }
}
