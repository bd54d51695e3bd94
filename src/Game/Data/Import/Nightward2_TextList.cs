using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The three text tables in all languages.</summary>
public sealed class Nightward2_TextList : DataAsset
{
    public LanguageList[] Text_System = [], Text_Talk = [], Text_Item = [];

    /// <summary>One text in every language.</summary>
    public sealed class LanguageList
    {
        public string English = "", ChineseSimplified = "", Japan = "", Russian = "", Korea = "", ChineseTraditional = "";

        /// <summary>Takes each language from the cell of its column.</summary>
        public static LanguageList Of(Func<string, string> cell)
        {
            var texts = new LanguageList();
            foreach (var language in Languages.All) language.InRow(texts) = cell(language.Column);
            return texts;
        }

        public string In(int language) => Languages.Text(this, language, l => l.InRow);
    }

    public void Load()
    {
        SheetConnector.Response -= Parse_Text;
        SheetConnector.Response += Parse_Text;
        SheetTexts.AskFirst();
    }

    void Parse_Text(SheetConnector.QUERY _query, List<string> _names, List<string> _jsons)
    {
        if (!SheetTexts.Take(_query, _names, _jsons, out int type, out var rows)) return;
        EDIT_SetText(type, rows);
        if (type == (int)Text_Localization.TYPE.Item) SheetConnector.Response -= Parse_Text;
    }

    public void EDIT_SetText(int _type, LanguageList[] _textArray)
    {
        LanguageList[] copy = [.. _textArray];
        if (_type == (int)Text_Localization.TYPE.System) Text_System = copy;
        else if (_type == (int)Text_Localization.TYPE.Talk) Text_Talk = copy;
        else if (_type == (int)Text_Localization.TYPE.Item) Text_Item = copy;
    }
}
