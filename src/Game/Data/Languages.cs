namespace Nightward.Game;

/// <summary>All languages that the game speaks. content/README.md tells how to add one.</summary>
public static class Languages
{
    /// <summary>What stands between a label and its value, in all of them.</summary>
    public const string Colon = " : ";

    /// <summary>Everywhere else a language is its place in this list; rules name some as `Info.LANGUAGE_…`.</summary>
    public static readonly IReadOnlyList<Language> All =
    [
        new("en", "English", row => ref row.English, caption => ref caption.En) { Thousands = ["K", "M", "B", "T", "Qa", "Qi"] },
        new("zh", "ChineseSimplified", row => ref row.ChineseSimplified, caption => ref caption.Zh) { Units = ["万", "亿", "兆", "京", "垓"] },
        new("ja", "Japan", row => ref row.Japan, caption => ref caption.Ja) { Units = ["万", "億", "兆", "京", "垓"] },
        new("ru", "Russian", row => ref row.Russian, caption => ref caption.Ru)
        {
            Thousands = [" тыс.", " млн", " млрд", " трлн", " квадрлн", " квинтлн"],
            Numbers = new() { NumberGroupSeparator = "\u00A0", NumberDecimalSeparator = "," }
        },
        new("ko", "Korea", row => ref row.Korea, caption => ref caption.Ko) { Units = ["만", "억", "조", "경", "해"] },
        new("tw", "ChineseTraditional", row => ref row.ChineseTraditional, caption => ref caption.Tw) { Units = ["萬", "億", "兆", "京", "垓"] }
    ];

    public static bool Has(int number) => number >= 0 && number < All.Count;

    /// <summary>English where there is no such language.</summary>
    public static Language Of(int number) => All[Has(number) ? number : Info.LANGUAGE_ENGLISH];

    /// <summary>-1 for none.</summary>
    public static int Number(string code) => All.ToList().FindIndex(language => language.Code == code);

    /// <summary>The text in this language, else in English.</summary>
    public static string Text<T>(T texts, int number, Func<Language, Language.Field<T>> field) =>
        field(Of(number))(texts) is { Length: > 0 } text ? text : field(Of(Info.LANGUAGE_ENGLISH))(texts);
}
