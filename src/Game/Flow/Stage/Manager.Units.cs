namespace Nightward.Game;

public sealed partial class Manager
{
    static readonly string[] letters = ["A", "B", "C", "D", "E"];
    static readonly string[] korean = ["만", "억", "조", "경", "해"];
    static readonly string[] japanese = ["万", "億", "兆", "京", "垓"];
    static readonly string[] simplified = ["万", "亿", "兆", "京", "垓"];
    static readonly string[] traditional = ["萬", "億", "兆", "京", "垓"];

    /// The words for 10^4, 10^8, 10^12, 10^16 and 10^20. Languages that count in thousands have none and take the letters of damage numbers.
    public string[] TxtUnit => Text_LanguageNum switch
    {
        Info.LANGUAGE_KOREA => korean,
        Info.LANGUAGE_JAPAN => japanese,
        Info.LANGUAGE_CHINESE_SIMPLIFIED => simplified,
        Info.LANGUAGE_CHINES_TRADITIONAL => traditional,
        _ => letters
    };
}
