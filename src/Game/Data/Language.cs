using System.Globalization;

namespace Nightward.Game;

/// <summary>A language: its code, which is also its attribute in a caption, its column in the charts, and the fields that hold its texts.</summary>
public sealed record Language(string Code, string Column, Language.Field<Nightward2_TextList.LanguageList> InRow, Language.Field<Caption> InCaption)
{
    public delegate ref string Field<T>(T texts);

    /// <summary>The words for 10^4, 10^8, 10^12, 10^16 and 10^20; a language that tells none has the letters of damage numbers.</summary>
    public string[] Units { get; init; } = Kb_BicInt.Letters;

    /// <summary>Where one counts in thousands, the words for 10^3, 10^6 and so on.</summary>
    public string[] Thousands { get; init; } = [];

    /// <summary>How its readers group thousands and mark decimals.</summary>
    public NumberFormatInfo Numbers { get; init; } = NumberFormatInfo.InvariantInfo;
}
