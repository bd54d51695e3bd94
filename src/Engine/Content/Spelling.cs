namespace Nightward.Engine;

/// <summary>Helps authors who mistyped a name.</summary>
public static class Spelling
{
    const int MostListed = 16, Nearest = 6, LongestSeconds = 120;
    static readonly char[] unit = [.. "msdegx% "];

    /// <summary>Stands behind the name of what is there but can't be read: it has a message of its own.</summary>
    public const string Broken = " (which has a mistake itself)";

    /// <summary>The hint if there is one; else what may be written, or the nearest where there is too much of it.</summary>
    public static string Choices(string written, IEnumerable<string> known)
    {
        string[] names = [.. known];
        if (names.Length == 0) return "";
        if (Hint(written, names) is { Length: > 0 } hint) return hint;
        if (names.Length <= MostListed) return $" (one of {string.Join(", ", names)})";
        var nearest = names.OrderBy(name => Difference(written.ToLowerInvariant(), name.ToLowerInvariant())).Take(Nearest);
        return $" (the nearest of {names.Length}: {string.Join(", ", nearest)})";
    }

    /// <summary>" (width?)" when one of the known names is nearly the written one, else "".</summary>
    public static string Hint(string written, IEnumerable<string> known)
    {
        known = known.ToList();
        if (known.Contains(written)) return Broken;
        var (name, wrong) = known.Select(k => (k, Difference(written.ToLowerInvariant(), k.ToLowerInvariant()))).DefaultIfEmpty().MinBy(pair => pair.Item2);
        return name is not null && wrong <= Math.Min(written.Length / 3 + 1, 3) && wrong < written.Length ? $" ({name}?)" : "";
    }

    public static string NoNumber(string text) => $"\"{text}\" is no number{Digits(text)}";

    public static string NoWholeNumber(string text) => $"\"{text}\" is no whole number{Digits(text)}";

    /// <summary>Why nobody can mean so many seconds, or none. Those who write thousandths are told.</summary>
    public static string? TooLong(float seconds) =>
        seconds <= LongestSeconds ? null : $"{Num.Text(seconds)} seconds are {Num.Text(MathF.Round(seconds / 60, 1))} minutes ({Num.Text(seconds / 1000)}?)";

    /// <summary>What the text may have meant: letters that look like digits, a comma for the point, or a unit behind it.</summary>
    static string Digits(string text)
    {
        string likely = text.Replace('O', '0').Replace('o', '0').Replace('l', '1').Replace('I', '1').Replace(',', '.').TrimEnd(unit);
        return likely != text && Num.Parse(likely, out float _) ? $" ({likely}?)" : "";
    }

    /// <summary>How many letters have to be added, dropped, changed or swapped with their neighbour.</summary>
    static int Difference(string a, string b)
    {
        var d = new int[a.Length + 1, b.Length + 1];
        for (int i = 0; i <= a.Length; i++)
            for (int j = 0; j <= b.Length; j++)
            {
                if (i == 0 || j == 0)
                {
                    d[i, j] = i + j;
                    continue;
                }
                d[i, j] = Math.Min(Math.Min(d[i - 1, j], d[i, j - 1]) + 1, d[i - 1, j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1));
                if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1]) d[i, j] = Math.Min(d[i, j], d[i - 2, j - 2] + 1);
            }
        return d[a.Length, b.Length];
    }
}
