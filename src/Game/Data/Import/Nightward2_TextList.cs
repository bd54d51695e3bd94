namespace Nightward.Game;

/// The three text tables in all six languages.
public sealed class Nightward2_TextList
{
    public LanguageList[] Text_System = [], Text_Talk = [], Text_Item = [];

    /// One text in every language.
    public sealed class LanguageList
    {
        public string English = "", ChineseSimplified = "", Japan = "", Russian = "", Korea = "", ChineseTraditional = "";
    }
}
