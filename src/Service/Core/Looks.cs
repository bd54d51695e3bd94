using System.Globalization;
using System.Text;
using ADRaffy.ENSNormalize;

namespace Nightward.Service;

/// <summary>How texts look to a reader, whatever script their letters are from. Case doesn't count.</summary>
public static class Looks
{
    /// <summary>Letters over those that they look like. Of Greek also the capitals, which look like others than the small ones.</summary>
    const string
        Letters = "іӏıi1|ǀ0оοσавеѕјкмнрстухүһԁԛԝѵгьёїзбΑΒΕΖΗΙΚΜΝΡΤΥΧαβγεηικμνρτυχωάέίόύーエカタトニハヘベペロ",
        Usual = "lllllllooooabesjkmhpctyxyhdqwvrbëï36abezhlkmnptyxabyenlkuvptuxwáéíóú一工力夕卜二八へべぺ口";

    const int LongestText = 1000;

    static readonly Dictionary<Rune, Rune> common = Letters.EnumerateRunes().Zip(Usual.EnumerateRunes()).ToDictionary(pair => pair.First, pair => pair.Second);

    /// <summary>Loaded for the first sign that needs it, which takes a moment.</summary>
    static readonly Lazy<Dictionary<int, int>> rare = new(ReadRare);

    /// <summary>The same for all names that can't be told apart, and for those that differ in i and l alone.</summary>
    public static string Of(string name) => string.Concat(Signs(name)).Replace("rn", "m").Replace("vv", "w");

    /// <summary>Whether two names can't be told apart. Maria and Marla can, but a capital I may be taken for either letter.</summary>
    public static bool Alike(string name, string other) =>
        Of(name) == Of(other) && !Strokes(name).Zip(Strokes(other)).Any(pair => pair is ('i', 'l') or ('l', 'i'));

    /// <summary>Each accent in one sign with its letter, where there is such a sign. A text too long for a name or a line stays as it is:
    /// to bring endless accents into their order takes minutes.</summary>
    internal static string Composed(string text) => text.Length <= LongestText && text.EnumerateRunes().Any(IsPart)
        ? string.Concat(ENSNormalize.NF.NFC(text.EnumerateRunes().Select(sign => sign.Value)).Select(char.ConvertFromUtf32)) : text;

    /// <summary>One for each sign of the composed text.</summary>
    internal static Rune[] Signs(string text) => [.. Composed(text).EnumerateRunes().Select(Look)];

    /// <summary>One for each sign that looks like an upright stroke: i, l, or a blank for what may be both.</summary>
    static IEnumerable<char> Strokes(string name) => Composed(name).EnumerateRunes().Where(sign => Look(sign).Value == 'l')
        .Select(sign => sign.Value switch { 'i' or 'і' => 'i', 'l' or 'L' or '1' or '|' => 'l', _ => ' ' });

    static bool IsPart(Rune sign) => sign.Value is >= 0x1100 and < 0x1200
        || Rune.GetUnicodeCategory(sign) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;

    static Rune Look(Rune sign)
    {
        if (!IsCommon(sign.Value) && rare.Value.TryGetValue(sign.Value, out int usual)) sign = new Rune(usual);
        if (common.TryGetValue(sign, out Rune alike)) return alike;
        Rune small = Rune.ToLowerInvariant(sign);
        return common.GetValueOrDefault(small, small);
    }

    /// <summary>Latin, Greek, Cyrillic and the scripts of the Far East, which the table above covers.</summary>
    static bool IsCommon(int sign) => sign is < 0x250 or (>= 0x370 and < 0x530) or (>= 0x2E80 and < 0xA000) or (>= 0xAC00 and < 0xD7A4);

    /// <summary>Letters in circles, bold or wide, and those of rare scripts.</summary>
    static Dictionary<int, int> ReadRare()
    {
        Dictionary<int, int> usual = ENSNormalize.ENSIP15.Mapped.Where(sign => sign.Value.Count == 1).ToDictionary(sign => sign.Key, sign => sign.Value[0]);
        foreach (Whole alike in ENSNormalize.ENSIP15.Wholes)
            if (alike.Valid.Order().FirstOrDefault(char.MaxValue) is < 128 and var latin)
                foreach (int sign in alike.Confused) usual[sign] = latin;
        return usual;
    }
}
