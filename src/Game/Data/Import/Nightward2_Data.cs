using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The balance table.</summary>
public sealed class Nightward2_Data : DataAsset
{
    public const string Table = "Data_0";

    public GT_Data[] DataArray = [];

    public void Load()
    {
        SheetConnector.Response -= Parse_Data;
        SheetConnector.Response += Parse_Data;
        SheetConnector.GetTable(1, Table);
    }

    void Parse_Data(SheetConnector.QUERY _query, List<string> _names, List<string> _jsons)
    {
        SheetConnector.Response -= Parse_Data;
        if (_query == SheetConnector.QUERY.Table && _names is [Table] && GT_SheetJsonHelper.JsonArray<GT_Data>(_jsons[0]) is { } rows) SetData(rows);
    }

    public void SetData(GT_Data[] _data) => DataArray = [.. _data];
}
