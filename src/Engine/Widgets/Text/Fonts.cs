using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Nightward.Engine;

/// <summary>The typefaces. Chinese, Japanese and Korean draw the same signs differently, so each has a family of its own.</summary>
public static class Fonts
{
    /// <summary>"fvar", and where it tells how many weights have a name.</summary>
    const uint VariationTable = 0x66766172;
    const int VariationCount = 12;

    static readonly string[] common = ["Noto Sans CJK SC", "Noto Sans SC", "Segoe UI", "Helvetica Neue", "Noto Sans", "DejaVu Sans"];
    static readonly Dictionary<string, string[]> families = new()
    {
        ["zh"] = ["Noto Sans CJK SC", "Noto Sans SC", "Source Han Sans SC", "Source Han Sans CN", "Microsoft YaHei", "PingFang SC", "WenQuanYi Micro Hei", "WenQuanYi Zen Hei"],
        ["tw"] = ["Noto Sans CJK TC", "Noto Sans TC", "Source Han Sans TC", "Source Han Sans TW", "Microsoft JhengHei", "PingFang TC"],
        ["ja"] = ["Noto Sans CJK JP", "Noto Sans JP", "Source Han Sans", "Source Han Sans JP", "Yu Gothic UI", "Meiryo", "Hiragino Sans", "IPAPGothic"],
        ["ko"] = ["Noto Sans CJK KR", "Noto Sans KR", "Source Han Sans K", "Source Han Sans KR", "Malgun Gothic", "Apple SD Gothic Neo", "NanumGothic"],
    };

    static readonly Dictionary<(string Family, bool Bold), int> faceNumbers = [];
    static readonly List<Face> faces = [];
    static readonly Dictionary<(int Sign, bool Bold), Sign> signs = [];
    static string language = "en";
    static string[] candidates = Candidates();
    static string[]? installed;

    /// <summary>Its code, such as "en"; "zh" and "tw" are simplified and traditional Chinese.</summary>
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

    /// <summary>Signs of so many strokes that fatter ones would run together.</summary>
    internal static bool HasDenseSigns => families.ContainsKey(language);

    /// <summary>Changes with the language: texts are laid out again.</summary>
    internal static int Version { get; private set; }

    internal static Face FaceOf(int number) => faces[number];

    internal static ushort BlankOf(int face) => faces[face].Blank;

    /// <summary>False on a machine without a single font for Latin letters.</summary>
    public static bool Any => SKFontManager.Default.FontFamilyCount > 0 && CanShow("A");

    /// <summary>False when no font of this machine has one of its signs.</summary>
    public static bool CanShow(string text) => text.EnumerateRunes().All(sign => Rune.IsWhiteSpace(sign) || Find(sign, false).Glyph != 0);

    /// <summary>Where a sign is found and how far it moves the pen at size 1.</summary>
    internal static Sign Find(Rune sign, bool bold)
    {
        if (signs.TryGetValue((sign.Value, bold), out var found)) return found;
        return signs[(sign.Value, bold)] = Search(sign, bold);
    }

    static Sign Search(Rune sign, bool bold)
    {
        foreach (string family in candidates)
            if (Look(family, sign, bold) is { } known) return known;
        using var other = SKFontManager.Default.MatchCharacter(sign.Value);
        if (other is not null && Look(other.FamilyName, sign, bold) is { } matched) return matched;
        // on Linux nothing is ever matched: any font will do that has the sign
        if ((installed ??= Installed()).FirstOrDefault(family => Has(family, sign)) is { } last && Look(last, sign, bold) is { } found) return found;
        int first = Open(candidates.FirstOrDefault(f => Open(f, bold) is not null) ?? SKTypeface.Default.FamilyName, bold) ?? 0;
        return new(first, 0, faces[first].Advance(0));
    }

    static Sign? Look(string family, Rune sign, bool bold) =>
        Open(family, bold) is { } n && faces[n].Has(sign.Value, out ushort glyph) ? new(n, glyph, faces[n].Advance(glyph)) : null;

    /// <summary>The language's own family first, then those of the others.</summary>
    static string[] Candidates() => [.. families.GetValueOrDefault(language, common).Concat(common).Concat(families.Values.SelectMany(f => f)).Distinct()];

    /// <summary>Plain letters first.</summary>
    static string[] Installed() => [.. SKFontManager.Default.FontFamilies.OrderByDescending(family => family.Contains("Sans"))];

    static bool Has(string family, Rune sign) => SKFontManager.Default.MatchFamily(family)?.ContainsGlyph(sign.Value) == true;

    static int? Open(string family, bool bold)
    {
        if (faceNumbers.TryGetValue((family, bold), out int known)) return known < 0 ? null : known;
        var typeface = SKFontManager.Default.MatchFamily(family, bold ? SKFontStyle.Bold : SKFontStyle.Normal);
        if (typeface is not null) faces.Add(new Face(InWeight(typeface, bold ? SKFontStyleWeight.Bold : SKFontStyleWeight.Normal), bold));
        int number = typeface is null ? -1 : faces.Count - 1;
        faceNumbers[(family, bold)] = number;
        return number < 0 ? null : number;
    }

    /// <summary>On Linux a font of variable weight is opened in its first one, often hairline thin. The upper half of the index chooses another.</summary>
    static SKTypeface InWeight(SKTypeface typeface, SKFontStyleWeight weight)
    {
        if (!OperatingSystem.IsLinux() || typeface.FontWeight == (int)weight || !typeface.TryGetTableData(VariationTable, out byte[] table)) return typeface;
        int count = BinaryPrimitives.ReadUInt16BigEndian(table.AsSpan(VariationCount));
        for (int i = 1; i <= count; i++)
        {
            var named = SKFontManager.Default.CreateTypeface(typeface.OpenStream(out int index), index | i << 16);
            if (named?.FontWeight == (int)weight && named.FontWidth == typeface.FontWidth) return named;
            named?.Dispose();
        }
        return typeface;
    }
}
