using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Nightward.Engine;

/// <summary>One line of a recipe, an effect or a theme: a word, what stands after it, and settings written key=value.
/// Everything that is asked for counts as known; `End` refuses the rest.</summary>
public sealed class ContentLine
{
    readonly string[] plain;
    readonly (string Key, string Text)[] keys;
    HashSet<string>? asked;
    readonly string? twice;
    int next;
    bool isRead;

    public readonly string File, Word;
    public readonly int Number;

    ContentLine(string file, int number, string[] parts)
    {
        File = file;
        Number = number;
        Word = string.Intern(parts[0]);
        int settings = parts.Skip(1).Count(IsSetting), words = 0, known = 0;
        plain = settings == parts.Length - 1 ? [] : new string[parts.Length - 1 - settings];
        keys = settings == 0 ? [] : new (string, string)[settings];
        foreach (string part in parts.AsSpan(1))
        {
            if (!IsSetting(part))
            {
                plain[words++] = string.Intern(part);
                continue;
            }
            int equals = part.IndexOf('=');
            string key = string.Intern(part[..equals]);
            if (Has(key)) twice = key;
            else keys[known++] = (key, string.Intern(part[(equals + 1)..]));
        }
        if (known < settings) keys = keys[..known];
    }

    static bool IsSetting(string part) => part.IndexOf('=') > 0;

    /// <summary>The lines of a file without comments and empty ones. "#" begins a comment at the start or after a blank.</summary>
    public static IEnumerable<ContentLine> Read(string file) => Read(file, 1, System.IO.File.ReadLines(Content.PathOf(file)));

    /// <summary>A part of it that begins with this line.</summary>
    internal static IEnumerable<ContentLine> Read(string file, int first, IEnumerable<string> lines)
    {
        int number = first - 1;
        foreach (string line in lines)
        {
            number++;
            int comment = line.StartsWith('#') ? 0 : line.IndexOf(" #", StringComparison.Ordinal);
            var parts = (comment < 0 ? line : line[..comment]).Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length > 0) yield return new ContentLine(file, number, parts);
        }
    }

    public int Left => plain.Length - next;

    public ContentError Error(string reason) => new(File, Number, reason);

    /// <summary>For what the game gets by with.</summary>
    public void Doubt(string reason) => Content.Doubt(Error(reason));

    public string Text(string what) => next < plain.Length ? plain[next++] : throw Error($"\"{Word}\" lacks its {what}");

    public float Value(string what)
    {
        string text = Text(what);
        return Num.Parse(text, out float f) && float.IsFinite(f) ? f : throw Error($"{Spelling.NoNumber(text)}: here \"{Word}\" has its {what}");
    }

    public Vector3 Point(string what) => new(Value(what), Value(what), Value(what));

    public float? Next() => next < plain.Length ? Parse(plain[next++]) : null;

    /// <summary>What comes next, or "".</summary>
    public string Ahead => next < plain.Length ? plain[next] : "";

    public bool Skip(string word)
    {
        if (Ahead != word) return false;
        next++;
        return true;
    }

    /// <summary>False when something else than a number comes next.</summary>
    public bool TryValue(out float value)
    {
        if (!Num.Parse(Ahead, out value)) return false;
        next++;
        return true;
    }

    public Color Color(string what) => ParseColor(Text(what));

    /// <summary>To read the line once more.</summary>
    public void Rewind()
    {
        (next, asked, isRead) = (0, null, false);
    }

    public bool Has(string key) => Array.Exists(keys, k => k.Key == key);

    public string Text(string key, string otherwise) => Ask(key, out string? text) ? text : otherwise;

    public float Value(string key, float otherwise) => Ask(key, out string? text) ? Parse(text) : otherwise;

    /// <summary>A number that nobody means to be greater.</summary>
    public float Value(string key, float otherwise, float most)
    {
        float value = Value(key, otherwise);
        if (value > most) Doubt($"{key}={Num.Text(value)} is more than {Num.Text(most)}");
        return value;
    }

    /// <summary>One of a few words. Another one is let through.</summary>
    public string Choice(string key, string otherwise, params string[] words) => Known(Text(key, otherwise), words);

    public string Known(string word, params string[] words)
    {
        if (!words.Contains(word)) Doubt($"\"{word}\" means nothing here{Spelling.Choices(word, words)}");
        return word;
    }

    public Color Color(string key, Color otherwise) => Ask(key, out string? text) ? ParseColor(text) : otherwise;

    /// <summary>"1,2,3", or one number for all three.</summary>
    public Vector3 Point(string key, Vector3 otherwise)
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

    /// <summary>"1,2" or one number for both.</summary>
    public Vector2 Range(string key, Vector2 otherwise)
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

    public void End()
    {
        if (next < plain.Length) throw Error($"\"{plain[next]}\" is too much for \"{Word}\"");
        if (isRead && asked is null) return;
        foreach (var (key, _) in keys)
            if (asked is null || !asked.Contains(key)) throw Error($"unknown key \"{key}\" of \"{Word}\"{Spelling.Hint(key, asked ?? [])}");
        if (twice is not null) throw Error($"\"{twice}\" is written twice");
        (asked, isRead) = (null, true);
    }

    bool Ask(string key, [NotNullWhen(true)] out string? text)
    {
        text = null;
        if (keys.Length == 0) return false;
        (asked ??= []).Add(key);
        foreach (var setting in keys)
            if (setting.Key == key) text = setting.Text;
        return text is not null;
    }

    float Parse(string text) => Num.Parse(text, out float f) && float.IsFinite(f) ? f : throw Error(Spelling.NoNumber(text));

    Color ParseColor(string text) => Engine.Color.TryParse(text, out var c) ? c : throw Error($"\"{text}\" is no colour: write six hexadecimal digits");
}
