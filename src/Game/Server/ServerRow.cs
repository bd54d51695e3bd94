using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A row of the service: each column holds a cell with one member, whose name tells the kind. Either kind is read as what is asked for.</summary>
readonly struct ServerRow(JsonElement cells, Chart? chart = null, int number = 0)
{
    /// <summary>Tells how often the player had saved when the row was written.</summary>
    public const string SaveCountColumn = "_SaveTime";

    /// <summary>Tells which copy the count is of.</summary>
    public const string SaverColumn = "_SaveTimeBy";

    const string Never = "0-0-0";
    const int FirstYear = 1970, LastYear = 2085;

    public IEnumerable<string> Columns => cells.EnumerateObject().Select(c => c.Name);

    public IEnumerable<Service.Columns.Cell> Cells
    {
        get
        {
            ServerRow row = this;
            return cells.EnumerateObject().Select(c =>
                new Service.Columns.Cell(c.Name, row.Text(c.Name), c.Value.ValueKind == JsonValueKind.Object && c.Value.TryGetProperty("N", out _)));
        }
    }

    public int SaveCount => SaveLedger.CountOf(Text(SaveCountColumn));

    /// <summary>Whether the copy with this mark wrote the row last, though the answer may never have come.</summary>
    public bool IsFrom(string mark) => Text(SaverColumn) == Saver(SaveCount, mark);

    public static void AddSaveCount(Service.Columns columns, int count, string mark)
    {
        columns.Add(SaveCountColumn, count);
        columns.Add(SaverColumn, Saver(count, mark));
    }

    static string Saver(int count, string mark) => $"{count} {mark}";

    public static ServerRow Of(IEnumerable<Service.Columns.Cell> cells)
    {
        var row = new JsonObject();
        foreach (var (name, value, isNumber) in cells) row[name] = new JsonObject { [isNumber ? "N" : "S"] = value };
        return new(JsonElement.Parse(row.ToJsonString()));
    }

    /// <summary>The first row of a document, the only one that matters in a player's tables.</summary>
    public static bool First(JsonElement document, out ServerRow row)
    {
        row = default;
        if (!Rows(document, out JsonElement rows) || rows.GetArrayLength() == 0) return false;
        row = new(rows[0]);
        return true;
    }

    public static IEnumerable<ServerRow> All(JsonElement document, Chart? chart = null) =>
        Rows(document, out JsonElement rows) ? rows.EnumerateArray().Select((r, i) => new ServerRow(r, chart, i + Chart.FirstRow)) : [];

    static bool Rows(JsonElement document, out JsonElement rows)
    {
        rows = default;
        return document.ValueKind == JsonValueKind.Object && document.TryGetProperty("rows", out rows) && rows.ValueKind == JsonValueKind.Array;
    }

    public bool Has(string column) => cells.TryGetProperty(column, out _);

    /// <summary>Empty when the column is missing.</summary>
    public string Text(string column)
    {
        chart?.Columns.Add(column);
        if (!cells.TryGetProperty(column, out JsonElement cell) || cell.ValueKind != JsonValueKind.Object) return "";
        foreach (JsonProperty member in cell.EnumerateObject()) return TextOf(member.Value);
        return "";
    }

    /// <summary>Leaves the field as it is when the column is missing.</summary>
    public void Read(string column, ref string field)
    {
        if (Has(column)) field = Text(column);
    }

    public void Read(string column, ref int field)
    {
        if (Has(column)) field = Int(column);
    }

    public int Int(string column)
    {
        string text = Text(column);
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value)) return value;
        if (text != "") Mistake(column, Spelling.NoWholeNumber(text));
        return 0;
    }

    public float Float(string column)
    {
        string text = Text(column);
        if (Num.Parse(text, out float value) && float.IsFinite(value)) return value;
        if (text != "") Mistake(column, Spelling.NoNumber(text));
        return 0;
    }

    void Mistake(string column, string reason) => Log.Error($"{(chart is null ? "" : chart.PlaceOf(number) + ": ")}{column}: {reason}");

    /// <summary>A day such as 2019-3-1 in game seconds; -1 for none, 0 when the column is missing.</summary>
    public int Date(string column)
    {
        if (!Has(column)) return 0;
        string text = Text(column);
        string[] parts = text.Split('-');
        if (parts is [var year, var month, var day] && int.TryParse(year, out int y) && y > 0 && int.TryParse(month, out int m) && int.TryParse(day, out int d)
            && m is >= 1 and <= 12 && d >= 1 && d <= DateTime.DaysInMonth(Math.Min(y, DateTime.MaxValue.Year), m))
            return SecondsOf(y, m, d);
        if (text is not ("" or Never)) Mistake(column, $"\"{text}\" is no day such as 2019-3-1");
        return -1;
    }

    /// <summary>Game seconds hold no more than these years: beyond them "for ever" would wrap round into the past.</summary>
    public static int SecondsOf(int year, int month, int day) => year is < FirstYear or > LastYear
        ? Info.GetTime_IntToSecond(Math.Clamp(year, FirstYear, LastYear + 1), 1, 1)
        : Info.GetTime_IntToSecond(year, month, day);

    /// <summary>The text form of a text or a number alike.</summary>
    public static string TextOf(JsonElement value) => value.ValueKind == JsonValueKind.String ? value.GetString()! : value.GetRawText();
}
