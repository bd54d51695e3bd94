using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The three text tables are asked for one after the other.</summary>
static class SheetTexts
{
    static readonly string[] tables = ["GTSystem", "GTTalk", "GTItem"];

    public static void AskFirst() => SheetConnector.GetTable(0, tables[0]);

    /// <summary>Takes a text table out of an answer and asks for the next one. The type counts as in the localized texts.</summary>
    public static bool Take(SheetConnector.QUERY query, List<string> names, List<string> jsons, out int type, out Nightward2_TextList.LanguageList[] rows)
    {
        foreach (string name in names) Log.Info("Data type/table: " + name);
        (type, rows) = (-1, []);
        if (query == SheetConnector.QUERY.AllTables) LogAll(names, jsons);
        if (query != SheetConnector.QUERY.Table || names.Count == 0) return false;

        type = Array.IndexOf(tables, names[0]);
        if (type < 0 || GT_SheetJsonHelper.JsonArray<Nightward2_TextList.LanguageList>(jsons[0]) is not { } read) return false;
        rows = read;
        if (type + 1 < tables.Length) SheetConnector.GetTable(0, tables[type + 1]);
        return true;
    }

    static void LogAll(List<string> names, List<string> jsons)
    {
        var all = new StringBuilder("<color=yellow>All data tables retrieved from the cloud.\n</color>");
        for (int i = 0; i < names.Count; i++) all.Append($"<color=blue>Table Name: {names[i]}</color>\n{jsons[i]}\n");
        Log.Info(all.ToString());
    }
}
