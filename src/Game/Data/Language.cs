namespace Nightward.Game;

/// <summary>A language: its code, which is also its attribute in a caption, its column in the charts, and the fields that hold its texts.</summary>
public sealed record Language(string Code, string Column, Language.Field<Nightward2_TextList.LanguageList> InRow, Language.Field<Caption> InCaption)
{
    public delegate ref string Field<T>(T texts);

    static readonly string[] letters = ["A", "B", "C", "D", "E"];

    /// <summary>The words for 10^4, 10^8, 10^12, 10^16 and 10^20. Languages that count in thousands have none and take the letters of damage numbers.</summary>
    public string[] Units { get; init; } = letters;

    /// <summary>What stands between a label and its value.</summary>
    public string Colon { get; init; } = " : ";

    /// <summary>What stands between the words of a list.</summary>
    public string Comma { get; init; } = ", ";
}
