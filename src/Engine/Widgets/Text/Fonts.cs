using System.Text;
using SkiaSharp;

namespace Nightward.Engine;

/// The typefaces. Chinese, Japanese and Korean draw the same signs differently, so each has a family of its own.
public static class Fonts
{
    static readonly string[] common = ["Noto Sans CJK SC", "Noto Sans SC", "Segoe UI", "Helvetica Neue"];
    static readonly Dictionary<string, string[]> families = new()
    {
        ["zh"] = ["Noto Sans CJK SC", "Noto Sans SC", "Microsoft YaHei", "PingFang SC"],
        ["tw"] = ["Noto Sans CJK TC", "Noto Sans TC", "Microsoft JhengHei", "PingFang TC"],
        ["ja"] = ["Noto Sans CJK JP", "Noto Sans JP", "Yu Gothic UI", "Meiryo", "Hiragino Sans"],
        ["ko"] = ["Noto Sans CJK KR", "Noto Sans KR", "Malgun Gothic", "Apple SD Gothic Neo"],
    };

    static readonly Dictionary<(string Family, bool Bold), int> faceNumbers = [];
    static readonly List<Face> faces = [];
    static readonly Dictionary<(int Sign, bool Bold), Sign> signs = [];
    static string language = "en";
    static string[] candidates = Candidates();

    /// Its code, such as "en"; "zh" and "tw" are simplified and traditional Chinese.
    public static string Language
    {
        get => language;
        set
        {
            if (value == language) return;
            language = value;
            candidates = Candidates();
            signs.Clear();
            Version++;
        }
    }

    /// Changes with the language: texts are laid out again.
    internal static int Version { get; private set; }

    internal static Face FaceOf(int number) => faces[number];

    internal static ushort BlankOf(int face) => faces[face].Blank;

    /// False on a machine without a single font for Latin letters.
    public static bool Any => SKFontManager.Default.FontFamilyCount > 0 && CanShow("A");

    /// False when no font of this machine has one of its signs.
    public static bool CanShow(string text) => text.EnumerateRunes().All(sign => Rune.IsWhiteSpace(sign) || Find(sign, false).Glyph != 0);

    /// Where a sign is found and how far it moves the pen at size 1.
    internal static Sign Find(Rune sign, bool bold)
    {
        if (signs.TryGetValue((sign.Value, bold), out var found)) return found;
        return signs[(sign.Value, bold)] = Search(sign, bold);
    }

    static Sign Search(Rune sign, bool bold)
    {
        foreach (string family in candidates)
            if (Open(family, bold) is { } n && faces[n].Has(sign.Value, out ushort glyph)) return new(n, glyph, faces[n].Advance(glyph));
        using var other = SKFontManager.Default.MatchCharacter(sign.Value);
        if (other is not null && Open(other.FamilyName, bold) is { } last && faces[last].Has(sign.Value, out ushort id))
            return new(last, id, faces[last].Advance(id));
        int first = Open(candidates.FirstOrDefault(f => Open(f, bold) is not null) ?? SKTypeface.Default.FamilyName, bold) ?? 0;
        return new(first, 0, faces[first].Advance(0));
    }

    /// The language's own family first, then those of the others.
    static string[] Candidates() => [.. families.GetValueOrDefault(language, common).Concat(common).Concat(families.Values.SelectMany(f => f)).Append("Noto Sans").Append("DejaVu Sans").Distinct()];

    static int? Open(string family, bool bold)
    {
        if (faceNumbers.TryGetValue((family, bold), out int known)) return known < 0 ? null : known;
        var typeface = SKFontManager.Default.MatchFamily(family, bold ? SKFontStyle.Bold : SKFontStyle.Normal);
        if (typeface is not null) faces.Add(new Face(typeface, bold));
        int number = typeface is null ? -1 : faces.Count - 1;
        faceNumbers[(family, bold)] = number;
        return number < 0 ? null : number;
    }
}
