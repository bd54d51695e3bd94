using System.Globalization;
using System.Text.RegularExpressions;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One line of a stage file: a keyword, values in order, and `name=value` pairs. Whatever is left over at the end is a mistake.</summary>
sealed partial class StageLine
{
    readonly string file;
    readonly List<string> words = [];
    readonly Dictionary<string, string> named = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> asked = [];

    StageLine(string file, int number, string text)
    {
        this.file = file;
        Number = number;
        foreach (Match token in Token().Matches(text))
        {
            if (token.Groups["comment"].Success) break;
            string word = token.Value.Replace("\"", "");
            int equals = word.IndexOf('=');
            if (equals <= 0 || token.Value[0] == '"') words.Add(word);
            else if (!named.TryAdd(word[..equals], word[(equals + 1)..])) throw Error($"\"{word[..equals]}\" is given twice");
        }
        if (words.Count == 0) return;
        Keyword = words[0];
        words.RemoveAt(0);
    }

    internal int Number { get; }
    internal string Keyword { get; } = "";

    /// <summary>More values in order are left.</summary>
    internal bool More => words.Count > 0;

    [GeneratedRegex("""(?<comment>#.*)|([^\s"]+"[^"]*"|"[^"]*"|\S+)""")]
    private static partial Regex Token();

    [GeneratedRegex(@"^@([0-5])([+-][0-9.]+)?$")]
    private static partial Regex Height();

    [GeneratedRegex(@"^@([0-5])-([0-5])$")]
    private static partial Regex Storeys();

    /// <summary>A line that can't be split is added to the mistakes.</summary>
    internal static List<StageLine> Read(string file, string[] texts, List<ContentError> mistakes)
    {
        var lines = new List<StageLine>();
        for (int i = 0; i < texts.Length; i++)
            try
            {
                var line = new StageLine(file, i + 1, texts[i]);
                if (line.Keyword.Length > 0) lines.Add(line);
            }
            catch (ContentError error) { mistakes.Add(error); }
        return lines;
    }

    internal ContentError Error(string reason) => new(file, Number, reason);

    /// <summary>For what the game gets by with.</summary>
    internal void Doubt(string reason) => Content.Doubt(Error(reason));

    internal string Text(string what)
    {
        if (words.Count == 0) throw Error($"{Keyword} needs {what}");
        string word = words[0];
        words.RemoveAt(0);
        return word;
    }

    /// <summary>A number in order.</summary>
    internal float X(string what) => ToNumber(Text(what));

    /// <summary>A height: a number, "@1" for the top of floor 1, or "@1+0.25".</summary>
    internal float Y(string what = "a height such as @0") => ToHeight(Text(what));

    internal float ToHeight(string text)
    {
        if (!text.StartsWith('@')) return ToNumber(text);
        var match = Height().Match(text);
        if (!match.Success) throw Error($"\"{text}\" is no height: write a number, @1 or @1+0.25");
        return (match.Groups[1].Value[0] - '0') * Info.FloorHeight + (match.Groups[2].Success ? ToNumber(match.Groups[2].Value) : 0);
    }

    /// <summary>"@0-1": the tops of two floors.</summary>
    internal (float Low, float High) Range()
    {
        string text = Text("its floors such as @0-1");
        var match = Storeys().Match(text);
        if (!match.Success) throw Error($"\"{text}\" is no range of floors such as @0-1");
        int low = match.Groups[1].Value[0] - '0', high = match.Groups[2].Value[0] - '0';
        if (low >= high) throw Error($"\"{text}\" has its lower floor last");
        return (low * Info.FloorHeight, high * Info.FloorHeight);
    }

    internal float ToNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float f) && float.IsFinite(f) ? f : throw Error(Spelling.NoNumber(text));

    /// <summary>A single word somewhere in the line.</summary>
    internal bool Flag(string word) => words.Remove(word);

    /// <summary>A named value, taken out of the line; none when it isn't there.</summary>
    internal string? Take(string name)
    {
        asked.Add(name);
        return named.Remove(name, out string? value) ? value : null;
    }

    /// <summary>The same, left where it is.</summary>
    internal string? Peek(string name) => named.GetValueOrDefault(name);

    internal float Take(string name, float otherwise) => Take(name) is { } text ? ToNumber(text) : otherwise;

    internal float Seconds(string name, float otherwise)
    {
        float seconds = Take(name, otherwise);
        if (Spelling.TooLong(seconds) is { } reason) Doubt(reason);
        return seconds;
    }

    /// <summary>How many stand in a row.</summary>
    internal int Count()
    {
        const int Most = 500;
        float count = Take("n", 1);
        if (count > Most) Doubt($"n={Num.Text(count)} is more than {Most}");
        return (int)count;
    }

    /// <summary>False for what lies to the left or right of this stretch.</summary>
    internal bool Reaches(float from, float to)
    {
        float[] places = [.. words.Select(AsNumber).SkipWhile(n => n is null).TakeWhile(n => n is not null).Select(n => n!.Value)];
        if (places.Length == 0) return true;
        float row = AsNumber(Peek("n")) is { } count ? count * (AsNumber(Peek("step")) ?? 1) : 0;
        return places[0] < to && Math.Max(places[0], places.ElementAtOrDefault(1)) + row > from;
    }

    static float? AsNumber(string? text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float f) ? f : null;

    /// <summary>Named values that nobody took yet.</summary>
    internal List<KeyValuePair<string, string>> TakeRest()
    {
        var rest = named.ToList();
        named.Clear();
        return rest;
    }

    internal void End()
    {
        if (words.Count > 0) throw Error($"\"{words[0]}\" is too much for {Keyword}");
        foreach (string name in named.Keys) throw Error($"unknown key \"{name}\" of {Keyword}{Spelling.Hint(name, asked)}");
    }
}
