namespace Nightward.Engine.Sounds;

/// <summary>What an instrument plays, as written. Bars stand between "|", the steps of a bar have equal length: "." is silence, "-" goes on.
/// Notes are names (D4), steps of the chord (1 3 5 7, 0 for its bass) or "*" for all of it; "'" and "," move them an octave up or down,
/// "+" joins some. "!" is loud, "_" soft, "?" is played every other time. Drums: x, X loud, o soft, ? every other time; blanks don't count.</summary>
sealed class Phrase(RecipeLine line, Song song, Instrument instrument, Section section)
{
    const float Loud = 1.45f, Soft = 0.55f;

    readonly List<Note> notes = [];

    /// <summary>The phrase, repeated until the section is full.</summary>
    public Note[] Notes(int beats)
    {
        string[] bars = Bars(line.Rest);
        int sounding = 0;
        for (int bar = 0; bar * song.BeatsPerBar < beats; bar++)
        {
            string text = bars[bar % bars.Length];
            string[] steps = instrument.IsDrum ? [.. text.Where(c => !char.IsWhiteSpace(c)).Select(c => c.ToString())]
                : text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (steps.Length == 0) throw line.Error($"bar {bar % bars.Length + 1} is empty: write \".\" for silence");
            float length = song.BeatsPerBar / (float)steps.Length;
            for (int i = 0; i < steps.Length; i++)
            {
                float start = bar * song.BeatsPerBar + i * length;
                if (steps[i] == ".") sounding = 0;
                else if (steps[i] == "-")
                    for (int n = notes.Count - sounding; n < notes.Count; n++) notes[n] = notes[n] with { Length = notes[n].Length + length };
                else sounding = instrument.IsDrum ? Hit(steps[i], start, length) : Play(steps[i], start, length);
            }
        }
        return [.. notes];
    }

    /// <summary>Either steps, or names of patterns one after the other.</summary>
    string[] Bars(string text)
    {
        string[] names = text.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries);
        if (names.Length == 0) throw line.Error($"\"{line.Word}\" has nothing to play");
        return song.Pattern(names[0]) is null
            ? text.Trim().Trim('|').Split('|')
            : [.. names.SelectMany(n => Bars(song.Pattern(n) ?? throw line.Error($"there is no pattern \"{n}\"")))];
    }

    int Hit(string step, float start, float length)
    {
        float loud = step switch { "x" or "?" => 1, "X" => Loud, "o" => Soft, _ => throw line.Error($"a drum knows no \"{step}\"") };
        notes.Add(new Note(start, length, 60, loud, step == "?" ? 0.5f : 1));
        return 1;
    }

    int Play(string step, float start, float length)
    {
        int before = notes.Count;
        float loud = step.Contains('!') ? Loud : step.Contains('_') ? Soft : 1, odds = step.Contains('?') ? 0.5f : 1;
        foreach (string written in step.Split('+'))
        {
            string name = written.TrimEnd('!', '_', '?');
            int octave = 12 * (name.Count(c => c == '\'') - name.Count(c => c == ','));
            name = name.TrimEnd('\'', ',');
            if (Pitch.TryParse(name, out int pitch)) notes.Add(new Note(start, length, pitch + octave, loud, odds));
            else
            {
                Chord chord = section.ChordAt(start) ?? throw line.Error($"\"{written}\" needs \"chords\" above it");
                if (name == "*")
                    foreach (int tone in chord.Voicing(instrument.Lowest)) notes.Add(new Note(start, length, tone + octave, loud, odds));
                else if (int.TryParse(name, out int degree) && degree is >= 0 and <= 15)
                    notes.Add(new Note(start, length, chord.Step(degree, instrument.Lowest) + octave, loud, odds));
                else throw line.Error($"\"{written}\" is no note");
            }
        }
        int count = notes.Count - before;
        for (int i = before; i < notes.Count; i++) notes[i] = notes[i] with { Loud = notes[i].Loud / MathF.Sqrt(count) };
        return count;
    }
}
