using System.Text.RegularExpressions;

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

    /// <summary>Puts the values into a text for its "{0}", "{1}" and so on. What a translator mistyped stays as it is.</summary>
    public static string Fill(string text, params ReadOnlySpan<string> values)
    {
        for (int i = 0; i < values.Length; i++) text = text.Replace($"{{{i}}}", values[i]);
        return text;
    }

    /// <summary>What a translator forgot or mistyped in one text, by the names that the languages have there.</summary>
    internal static IEnumerable<string> Faults(Func<Language, string> name, Func<Language, string?> text)
    {
        string[] empty = [.. All.Where(language => string.IsNullOrWhiteSpace(text(language))).Select(name)];
        if (empty.Length > 0) yield return $"no text for {string.Join(", ", empty)}";
        var english = All[Info.LANGUAGE_ENGLISH];
        foreach (var language in All.Where(language => !empty.Contains(name(language)) && Places(language) != Places(english)))
            yield return $"{name(language)} has {Places(language)} where {name(english)} has {Places(english)}";

        string Places(Language language) => string.Join(' ', Regex.Matches(text(language) ?? "", @"\{\d+\}").Select(place => place.Value).Distinct().Order().DefaultIfEmpty("nothing"));
    }
}
