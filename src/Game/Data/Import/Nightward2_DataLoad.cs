using Nightward.Engine;

namespace Nightward.Game;

/// <summary>In a tool scene: fetches the texts and the balance table as soon as it is shown.</summary>
[Agreed]
public sealed class Nightward2_DataLoad : Component
{
    const int TextTables = 3;

    public Nightward2_TextList? Info_Text;
    public Nightward2_Data? Info_Data;
    public Nightward2_TextList.LanguageList[] Text_System = [], Text_Talk = [], Text_Item = [];
    public GT_Data[] InfoData_Array = [];
    /// <summary>How many of the text tables have arrived.</summary>
    public int AllUpdate;

    public override void Shown()
    {
        AllUpdate = 0;
        SheetConnector.Response += Parse_Text;
        SheetTexts.AskFirst();
    }

    public override void Hidden()
    {
        SheetConnector.Response -= Parse_Text;
        SheetConnector.Response -= ChangeData;
    }

    void Parse_Text(SheetConnector.QUERY _query, List<string> _names, List<string> _jsons)
    {
        if (!SheetTexts.Take(_query, _names, _jsons, out int type, out var rows)) return;
        if (type == (int)Text_Localization.TYPE.System) Text_System = rows;
        else if (type == (int)Text_Localization.TYPE.Talk) Text_Talk = rows;
        else Text_Item = rows;
        if (++AllUpdate < TextTables) return;

        SheetConnector.Response -= Parse_Text;
        SheetConnector.Response += ChangeData;
        SheetConnector.GetTable(1, Nightward2_Data.Table);
    }

    void ChangeData(SheetConnector.QUERY _query, List<string> _names, List<string> _jsons)
    {
        if (_query != SheetConnector.QUERY.Table || _names is not [Nightward2_Data.Table]) return;
        SheetConnector.Response -= ChangeData;
        if (GT_SheetJsonHelper.JsonArray<GT_Data>(_jsons[0]) is { } rows) InfoData_Array = rows;
    }
}
