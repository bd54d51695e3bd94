using System.Globalization;
using System.Text;
using ADRaffy.ENSNormalize;

namespace Nightward.Service;

/// How texts look to a reader, whatever script their letters are from. Case doesn't count, and i, l and 1 are one.
public static class Looks
{
    /// Letters over those that they look like. Of Greek also the capitals, which look like others than the small ones.
    const string
        Letters = "іӏıi1|0оοσавеѕјкмнрстухүһԁԛԝѵгьёїзбΑΒΕΖΗΙΚΜΝΡΤΥΧαβγεηικμνρτυχωάέίόύ",
        Alike = "llllllooooabesjkmhpctyxyhdqwvrbëï36abezhlkmnptyxabyenlkuvptuxwáéíóú";

    static readonly Dictionary<Rune, Rune> common = Letters.EnumerateRunes().Zip(Alike.EnumerateRunes()).ToDictionary(pair => pair.First, pair => pair.Second);

    /// Loaded for the first sign that needs it, which takes a moment.
    static readonly Lazy<Dictionary<int, int>> rare = new(ReadRare);

    /// Two names with the same answer can't be told apart.
    public static string Of(string name) => string.Concat(Signs(name)).Replace("rn", "m").Replace("vv", "w");

    /// Each accent in one sign with its letter, where there is such a sign.
    internal static string Composed(string text) => text.EnumerateRunes().Any(IsPart)
        ? string.Concat(ENSNormalize.NF.NFC(text.EnumerateRunes().Select(sign => sign.Value)).Select(char.ConvertFromUtf32)) : text;

    /// One for each sign of the composed text.
    internal static Rune[] Signs(string text) => [.. Composed(text).EnumerateRunes().Select(Look)];

    static bool IsPart(Rune sign) => sign.Value is >= 0x1100 and < 0x1200
        || Rune.GetUnicodeCategory(sign) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;

    static Rune Look(Rune sign)
    {
        if (!IsCommon(sign.Value) && rare.Value.TryGetValue(sign.Value, out int usual))
            sign = new Rune(usual);
        if (common.TryGetValue(sign, out Rune alike))
            return alike;
        Rune small = Rune.ToLowerInvariant(sign);
        return common.GetValueOrDefault(small, small);
    }

    /// Latin, Greek and Cyrillic, which the table above covers, and the scripts of the Far East, which look like no others.
    static bool IsCommon(int sign) => sign is < 0x250 or (>= 0x370 and < 0x530) or (>= 0x2E80 and < 0xA000) or (>= 0xAC00 and < 0xD7A4);

    /// Letters in circles, bold or wide, and those of rare scripts.
    static Dictionary<int, int> ReadRare()
    {
        Dictionary<int, int> usual = ENSNormalize.ENSIP15.Mapped.Where(sign => sign.Value.Count == 1).ToDictionary(sign => sign.Key, sign => sign.Value[0]);
        foreach (Whole alike in ENSNormalize.ENSIP15.Wholes)
            if (alike.Valid.Order().FirstOrDefault(char.MaxValue) is < 128 and var latin)
                foreach (int sign in alike.Confused)
                    usual[sign] = latin;
        return usual;
    }
}
