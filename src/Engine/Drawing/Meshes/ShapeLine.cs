using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Nightward.Engine;

/// One line of a recipe: a word, what stands after it, and settings written key=value. Everything that is asked for counts as known; `End` refuses the rest.
sealed class ShapeLine
{
    readonly List<string> plain = [];
    readonly Dictionary<string, string> keys = [];
    readonly HashSet<string> asked = [];
    int next;

    internal readonly string File, Word;
    internal readonly int Number;

    ShapeLine(string file, int number, string[] parts)
    {
        File = file;
        Number = number;
        Word = parts[0];
        foreach (string part in parts.AsSpan(1))
        {
            int equals = part.IndexOf('=');
            if (equals < 0) plain.Add(part);
            else if (!keys.TryAdd(part[..equals], part[(equals + 1)..])) throw Error($"\"{part[..equals]}\" is written twice");
        }
    }

    /// The lines of a file without comments and empty ones. "#" begins a comment at the start or after a blank.
    internal static IEnumerable<ShapeLine> Read(string file)
    {
        int number = 0;
        foreach (string line in System.IO.File.ReadLines(Content.PathOf(file)))
        {
            number++;
            int comment = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
            var parts = (comment < 0 ? line : line[..comment]).Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length > 0) yield return new ShapeLine(file, number, parts);
        }
    }

    internal int Left => plain.Count - next;

    internal ContentError Error(string reason) => new(File, Number, reason);

    internal string Text(string what) => next < plain.Count ? plain[next++] : throw Error($"\"{Word}\" lacks its {what}");

    internal float Value(string what) => Parse(Text(what));

    internal Vector3 Point(string what) => new(Value(what), Value(what), Value(what));

    internal float? Next() => next < plain.Count ? Parse(plain[next++]) : null;

    internal Color Color(string what) => ParseColor(Text(what));

    /// To read the line once more.
    internal void Rewind()
    {
        next = 0;
        asked.Clear();
    }

    internal bool Has(string key) => keys.ContainsKey(key);

    internal string Text(string key, string otherwise) => Ask(key, out string? text) ? text : otherwise;

    internal float Value(string key, float otherwise) => Ask(key, out string? text) ? Parse(text) : otherwise;

    internal Color Color(string key, Color otherwise) => Ask(key, out string? text) ? ParseColor(text) : otherwise;

    /// "1,2,3", or one number for all three.
    internal Vector3 Point(string key, Vector3 otherwise)
    {
        if (!Ask(key, out string? text)) return otherwise;
        var parts = text.Split(',');
        return parts.Length switch
        {
            1 => new(Parse(parts[0])),
            3 => new(Parse(parts[0]), Parse(parts[1]), Parse(parts[2])),
            _ => throw Error($"\"{key}={text}\" needs one number or three")
        };
    }

    /// "1,2" or one number for both.
    internal Vector2 Range(string key, Vector2 otherwise)
    {
        if (!Ask(key, out string? text)) return otherwise;
        var parts = text.Split(',');
        return parts.Length switch
        {
            1 => new(Parse(parts[0])),
            2 => new(Parse(parts[0]), Parse(parts[1])),
            _ => throw Error($"\"{key}={text}\" needs one number or two")
        };
    }

    internal void End()
    {
        if (next < plain.Count) throw Error($"\"{plain[next]}\" is too much for \"{Word}\"");
        foreach (string key in keys.Keys)
            if (!asked.Contains(key)) throw Error($"unknown key \"{key}\" of \"{Word}\"");
    }

    bool Ask(string key, [NotNullWhen(true)] out string? text)
    {
        asked.Add(key);
        return keys.TryGetValue(key, out text);
    }

    float Parse(string text) => Num.Parse(text, out float f) && float.IsFinite(f) ? f : throw Error($"\"{text}\" is no number");

    Color ParseColor(string text) => Engine.Color.TryParse(text, out var c) ? c : throw Error($"\"{text}\" is no colour: write six hexadecimal digits");
}
