/*
 * Splits a recipe line into a word, plain values and named values, and hands them out on request.
 * The text is parsed at the first request for a value, so Name, Append and changes to Rest have to
 * come before it. Plain values are taken in order and named ones by name; what was asked for is
 * remembered. Done comes last and reports whatever is left, using the remembered names for its
 * hint.
 */
using System.Globalization;

namespace Nightward.Engine.Sounds;

/// <summary>One line of a recipe: a word, then values, then named values, as in "saw 110 -> 55 in 0.2 voices 3 gain -6".
/// Every value must be taken by somebody, so that a misspelt name is found.</summary>
sealed class RecipeLine
{
    readonly string file;
    readonly int number;
    readonly List<Sweep> values = [];
    readonly Dictionary<string, Sweep> named = [];
    readonly HashSet<string> asked = [];
    int taken;
    bool read;

    public RecipeLine(string file, int number, string text)
    {
        (this.file, this.number) = (file, number);
        // The text must begin with its word: a leading blank would give an empty one.
        int end = text.IndexOfAny([' ', '\t']);
        Word = end < 0 ? text : text[..end];
        Rest = end < 0 ? "" : text[end..].Trim();
    }

    public string Word { get; }

    /// <summary>Everything after the word, for lines with a grammar of their own.</summary>
    public string Rest { get; set; }

    /// <summary>Goes on with a line that starts with a bar.</summary>
    public void Append(string text) => Rest += " " + text;

    public Exception Error(string reason) => new ContentError(file, number, reason);

    /// <summary>The first word after this one, which names something.</summary>
    public string Name(string meaning)
    {
        string[] parts = Rest.Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries);
        Rest = parts.Length > 1 ? parts[1] : "";
        return parts.Length > 0 ? parts[0] : throw Error($"\"{Word}\" needs {meaning}");
    }

    /// <summary>The next plain value.</summary>
    public Sweep Sweep(string meaning)
    {
        Read();
        return taken < values.Count ? values[taken++] : throw Error($"\"{Word}\" needs {meaning}");
    }

    public bool HasMore
    {
        get
        {
            Read();
            return taken < values.Count;
        }
    }

    public float Number(string meaning, float least = float.MinValue, float most = float.MaxValue) => Within(Sweep(meaning), meaning, least, most);

    /// <summary>
    /// Taking removes the entry, so what remains at Done is unknown. The name is noted even if the
    /// line lacks it, so that the hint for a misspelt one can offer it.
    /// </summary>
    public Sweep Sweep(string name, float otherwise)
    {
        Read();
        asked.Add(name);
        return named.Remove(name, out Sweep? curve) ? curve : new Sweep(otherwise);
    }

    /// <summary>
    /// The default passes the same check as a written value, so it has to lie within the range too.
    /// </summary>
    public float Number(string name, float otherwise, float least, float most) => Within(Sweep(name, otherwise), name, least, most);

    /// <summary>The factor that a "gain" in dB stands for.</summary>
    public float Gain(string name = "gain", float otherwise = 0) => MathF.Pow(10, Number(name, otherwise, -90, 40) / 20);

    /// <summary>Complains about whatever nobody has taken.</summary>
    public void Done()
    {
        Read();
        foreach (string name in named.Keys) throw Error($"\"{Word}\" knows no \"{name}\"{Spelling.Hint(name, asked)}");
        if (taken < values.Count) throw Error($"\"{Word}\" has too many values");
    }

    float Within(Sweep curve, string meaning, float least, float most)
    {
        float value = curve.Last;
        // A plain number has no time to move along, so a curve with "->" is refused here;
        // otherwise its last value counts, with both bounds allowed.
        if (curve.Moves) throw Error($"\"{Word}\": {meaning} can't move");
        if (value < least || value > most) throw Error(FormattableString.Invariant($"\"{Word}\": {meaning} must lie within {least} and {most}"));
        return value;
    }

    /// <summary>
    /// Example: "110 -&gt; 55 in 0.2 voices 3" gives a plain curve from 110 to 55 and the named
    /// value voices = 3.
    /// </summary>
    void Read()
    {
        if (read) return;
        read = true;
        string[] parts = Rest.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < parts.Length;)
        {
            // Whatever can't be read as a value is taken for a name, and a value must follow it.
            string? name = TryValue(parts[i], out _, out _) ? null : parts[i++];
            // Only a name can have used up the last part, so it isn't null here. One with a digit
            // in it is more likely a mistyped number and gets that message.
            if (i == parts.Length) throw Error(name!.Any(char.IsDigit) ? Spelling.NoNumber(name!) : $"\"{name}\" needs a value behind it");
            if (!TryValue(parts[i], out float value, out bool ofNote)) throw Error(Spelling.NoNumber(parts[i]));
            var curve = new Sweep(value, ofNote);
            // Each further leg takes four parts: the arrow, a value, "in" and seconds. Several
            // legs may follow one another.
            for (i++; i < parts.Length && parts[i] == "->"; i += 4)
            {
                // The length is tested first, since the other tests look up to three parts ahead.
                if (i + 3 >= parts.Length || parts[i + 2] != "in" || !TryValue(parts[i + 1], out value, out ofNote)
                    || !TryValue(parts[i + 3], out float seconds, out _) || seconds <= 0)
                    throw Error("after \"->\" comes a value, \"in\" and seconds");
                curve.Add(value, ofNote, seconds);
            }
            if (name == null) values.Add(curve);
            else if (!named.TryAdd(name, curve)) throw Error($"\"{name}\" is given twice");
        }
    }

    bool TryValue(string text, out float value, out bool ofNote)
    {
        // A leading x marks a value as ofNote: "x2" gives 2 with the flag set. A lone "x" stays a
        // name.
        ofNote = text.Length > 1 && text[0] == 'x';
        // On a "vowel" line the letters a, e, i, o, u stand for 0 to 4; other text gives -1 and is
        // parsed as a number.
        value = text.Length == 1 && Word == "vowel" ? "aeiou".IndexOf(text[0]) : -1;
        // The invariant culture keeps the point as decimal sign, whatever the player's system
        // uses.
        return value >= 0 || float.TryParse(ofNote ? text.AsSpan(1) : text, NumberStyles.Float, CultureInfo.InvariantCulture, out value);
    }
}
