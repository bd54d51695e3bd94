using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The quests.</summary>
[Agreed]
public sealed class Nightward2_Quest : DataAsset
{
    const string Table = "Quest";

    public QuestInfo[] QuestArray = [];

    public void Load()
    {
        SheetConnector.Response -= Parse_Text;
        SheetConnector.Response += Parse_Text;
        SheetConnector.GetTable(1, Table);
    }

    void Parse_Text(SheetConnector.QUERY _query, List<string> _names, List<string> _jsons)
    {
        SheetConnector.Response -= Parse_Text;
        if (_query == SheetConnector.QUERY.Table && _names is [Table] && GT_SheetJsonHelper.JsonArray<QuestInfo>(_jsons[0]) is { } rows) QuestArray = rows;
    }
}
