namespace Nightward.Engine;

/// <summary>Helps authors who mistyped a name.</summary>
public static class Spelling
{
    const int MostListed = 16, Nearest = 6;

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
        var (name, wrong) = known.Select(k => (k, Difference(written.ToLowerInvariant(), k.ToLowerInvariant()))).DefaultIfEmpty().MinBy(pair => pair.Item2);
        return name is not null && wrong <= Math.Min(written.Length / 3 + 1, 3) && wrong < written.Length ? $" ({name}?)" : "";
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
