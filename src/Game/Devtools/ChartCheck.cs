using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>Reads a design table as the game will, and tells what it can't read and what it looks for in vain.</summary>
static class ChartCheck
{
    const string QuestWindow = "windows/Menu/Quest_View";

    sealed class AuthoredChart(string name, List<Sheet.Row> rows) : Chart(name)
    {
        public override string PlaceOf(int row) => $"content/charts/{Name}.csv:{rows[row - FirstRow].Line}";
    }

    internal static void Read(string name)
    {
        string file = $"charts/{name}.csv";
        if (!BackEnd_Manager.IsChartName(name)) throw new ContentError(file, 0, $"the game has no chart of this name{Spelling.Hint(name, BackEnd_Manager.ChartNames)}");
        var rows = Sheet.Read(Content.PathOf(file), out string[] columns);
        for (int i = 1; i < rows.Count; i++)
            if (rows[i].Line > rows[i - 1].Line + 1 + rows[i - 1].Cells.Values.Sum(cell => cell.Count('\n')))
                throw new ContentError(file, rows[i].Line - 1, "an empty line moves up all below it, and a row is found by its place");
        Chart.FindMoved(file, rows.Select(row => (row.Cells.GetValueOrDefault(columns[0], ""), row.Line)));

        var data = new SceneObject("data").Add<Data_Manager>();
        var link = new SceneObject("link").Add<BackEnd_Manager>();
        var chart = new AuthoredChart(name, rows);
        link.ChartOf = _ => chart;
        var cells = rows.Select(row => new JsonObject(row.Cells.Select(cell => KeyValuePair.Create(cell.Key, (JsonNode?)new JsonObject { ["S"] = cell.Value }))));
        csKey.SetString(name, new JsonObject { ["rows"] = new JsonArray([.. cells]) }.ToJsonString());
        link.PrefsChartOne();
        foreach (var row in rows)
            foreach (string fault in name == "Data_New" ? ChartLegend.Faults(row) : Faults(name, row).Concat(Gaps(columns, row)))
                Log.Error(new ContentError(file, row.Line, fault).Message);
        if (name == "Quest_New")
            foreach (var quest in Enum.GetValues<EnumList.QUESTLIST>().SkipLast(1).Where(quest => !rows.Exists(row => row.Cells.GetValueOrDefault("Quest") == $"{quest:d}")))
                Log.Error($"content/{file}: the quest {quest} has no row: its Quest is {quest:d}");
        link.Object.Destroy();
        data.Object.Destroy();
        foreach (string column in chart.Columns.Except(columns))
            Log.Error(new ContentError(file, 1, $"no column \"{column}\"{Spelling.Hint(column, columns.Except(chart.Columns))}").Message);
    }

    /// <summary>Only a table of texts has free rows, and notes that may be missing.</summary>
    static IEnumerable<string> Gaps(string[] columns, Sheet.Row row)
    {
        string[] empty = [.. columns.Where(column => string.IsNullOrWhiteSpace(row.Cells.GetValueOrDefault(column)))];
        if (!Languages.All.All(language => columns.Contains(language.Column))) return empty.Length > 0 ? [$"nothing stands in {string.Join(", ", empty)}"] : [];
        return Languages.All.All(language => empty.Contains(language.Column)) ? [] : Languages.Faults(l => l.Column, l => row.Cells.GetValueOrDefault(l.Column));
    }

    static IEnumerable<string> Faults(string chart, Sheet.Row row) =>
        from cell in row.Cells
        where double.TryParse(cell.Value, CultureInfo.InvariantCulture, out _)
        let fault = int.TryParse(cell.Value, CultureInfo.InvariantCulture, out int whole) ? Fault(chart, cell.Key, whole)
            : cell.Value.StartsWith('-') ? $"{cell.Value} is less than nothing" : null
        where fault is not null
        select $"{cell.Key}: {fault}";

    /// <summary>What a number stands for is asked in play only, when the quest or costume is shown or worn.</summary>
    static string? Fault(string chart, string column, int value) => (chart, column) switch
    {
        ("Quest_New", "Quest") => NoneOf<EnumList.QUESTLIST>(value) ?? Hidden((EnumList.QUESTLIST)value),
        ("Quest_New", "MoneyType") => (uint)value < Quest_Item.Kinds.Length ? null : $"{value} is none of {string.Join(", ", Quest_Item.Kinds.Select((kind, i) => $"{i} {kind}"))}",
        ("Quest_New", "QuestTextNum") => AuthoredTexts.Lacks(Text_Localization.TYPE.System, value),
        ("Quest_Mission", "Quest") => NoneOf<Quest_Mission.TYPE>(value),
        ("Quest_Mission", "RewardType") => NoneOf<EnumList.ETC_ITEMTYPE>(value),
        ("Stage_Mission", "Type") =>
            value is < Info.StageMission_EnemyPower_X5 or > Info.StageMission_BulletMul ? $"there is no condition {value}, only 1 to {Info.StageMission_BulletMul}" : null,
        ("Costume" or "CostumeBag", "Equip_Abilty" or "Ability") =>
            value is < 0 or > Costume_Manager.Ability_Attack_Laser ? $"there is no ability {value}, only 0 to {Costume_Manager.Ability_Attack_Laser}" : null,
        _ => value < 0 ? $"{value} is less than nothing" : null
    };

    static string? Hidden(EnumList.QUESTLIST quest) =>
        File.ReadAllText(Content.PathOf($"{QuestWindow}.xml")).Contains($"Quest=\"{quest}\"") ? null : $"content/{QuestWindow}.xml doesn't show it: Quest=\"{quest}\"";

    static string? NoneOf<T>(int value) where T : struct, Enum =>
        Enum.IsDefined((T)(object)value) ? null : $"{value} is none of {string.Join(", ", Enum.GetValues<T>().SkipLast(1).Select(known => $"{known:d} {known}"))}";
}
