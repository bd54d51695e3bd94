using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Nightward.Service;

/// <summary>The design tables as one document, converted from the game's sheets. Empty cells are left out.
/// On a server an operator's sheet takes the place of the game's of the same name.</summary>
sealed class Charts(string folder, bool chatOn)
{
    public sealed record Set(JsonElement Body, string Tag);

    const string TestEnding = "_Test";

    /// <summary>Development builds read these under a name of their own; without a sheet of that name they get the plain one.</summary>
    static readonly string[] WithTestChart = ["Quest_Mission", "Data_New", "Costume", "Attendance_New"];

    /// <summary>In all other charts the game finds a row by its place.</summary>
    static readonly string[] Lists = ["LocalPoupon", "LocalPoupon_Email", "Store_Cash_Discount"];

    readonly Dictionary<string, List<Sheet.Row>> replaced = [];
    readonly Dictionary<string, WatchedSheet> watched = [];
    readonly Lock gate = new();
    Set? current;

    public Set Current
    {
        get
        {
            lock (gate) return current ??= Build();
        }
    }

    /// <summary>The operator's sheets in this folder, and those that were there before.</summary>
    public IEnumerable<WatchedSheet> Files(string operatorFolder)
    {
        if (Directory.Exists(operatorFolder))
            foreach (string path in Directory.EnumerateFiles(operatorFolder, "*.csv")) watched.TryAdd(path, new WatchedSheet(path, Replace));
        return watched.Values;
    }

    /// <summary>Charts that were served, with the game's own rows after the last one that an earlier server knows.</summary>
    public static JsonElement Complete(JsonElement served, string ownFolder)
    {
        JsonElement own = new Charts(ownFolder, chatOn: false).Current.Body.GetProperty("charts"), known = served.GetProperty("charts");
        return Json.Object(json =>
        {
            json.WriteStartObject("charts");
            foreach (JsonProperty chart in own.EnumerateObject())
            {
                JsonElement[] rows = [.. chart.Value.GetProperty("rows").EnumerateArray()];
                if (known.TryGetProperty(chart.Name, out JsonElement theirs) && theirs.ValueKind == JsonValueKind.Object
                    && theirs.TryGetProperty("rows", out JsonElement list) && list.ValueKind == JsonValueKind.Array)
                    rows = [.. list.EnumerateArray(), .. Lists.Contains(chart.Name) ? [] : rows.Skip(list.GetArrayLength())];
                json.WriteStartObject(chart.Name);
                json.WriteStartArray("rows");
                foreach (JsonElement row in rows) row.WriteTo(json);
                json.WriteEndArray();
                json.WriteEndObject();
            }
            json.WriteEndObject();
        });
    }

    void Replace(string path)
    {
        string name = Path.GetFileNameWithoutExtension(path);
        List<Sheet.Row>? rows = File.Exists(path) ? ReadLikeTheGames(path, WithTestChart.FirstOrDefault(plain => plain + TestEnding == name) ?? name) : null;
        lock (gate)
        {
            if (rows == null) replaced.Remove(name);
            else replaced[name] = rows;
            current = null;
        }
    }

    /// <summary>The game's own chart shows what the game can read: these columns, numbers where it has only numbers, and no fewer rows.</summary>
    List<Sheet.Row> ReadLikeTheGames(string path, string name)
    {
        string ownPath = Path.Combine(folder, name + ".csv");
        if (!File.Exists(ownPath)) throw Sheet.Wrong(path, 1, "the game has no chart of this name");
        List<Sheet.Row> own = Sheet.Read(ownPath, out string[] columns), rows = Sheet.Read(path, out string[] names);
        if (!names.ToHashSet().SetEquals(columns)) throw Sheet.Wrong(path, 1, $"the columns are {string.Join(", ", columns)}");
        if (rows.Count < own.Count && !Lists.Contains(name)) throw Sheet.Wrong(path, rows.Count > 0 ? rows[^1].Line : 1, $"the game needs {own.Count} rows");
        foreach (string column in columns)
        {
            List<string> usual = [.. own.Select(row => row.Cells.GetValueOrDefault(column)).OfType<string>()];
            if (usual.Count > 0 && usual.TrueForAll(IsNumber)
                && rows.Find(row => row.Cells.TryGetValue(column, out string? cell) && !IsNumber(cell)) is { } wrong)
                throw wrong.Wrong($"\"{column}\" holds numbers");
        }
        return rows;
    }

    static bool IsNumber(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number);

    Set Build()
    {
        var charts = new SortedDictionary<string, List<Sheet.Row>>(StringComparer.Ordinal);
        foreach (string path in Directory.EnumerateFiles(folder, "*.csv")) charts[Path.GetFileNameWithoutExtension(path)] = Sheet.Read(path);
        if (chatOn && charts.GetValueOrDefault("Active") is [var chatSwitch, ..]) chatSwitch.Cells["Active"] = "1";
        foreach ((string name, List<Sheet.Row> rows) in replaced) charts[name] = rows;
        foreach (string name in WithTestChart.Where(charts.ContainsKey)) charts.TryAdd(name + TestEnding, charts[name]);
        ReadOnlyMemory<byte> document = Json.Bytes(json =>
        {
            json.WriteStartObject("charts");
            foreach ((string name, List<Sheet.Row> rows) in charts) Write(json, name, rows);
            json.WriteEndObject();
        });
        return new Set(JsonElement.Parse(document.Span), $"\"{Convert.ToHexStringLower(SHA256.HashData(document.Span))[..32]}\"");
    }

    static void Write(Utf8JsonWriter json, string name, List<Sheet.Row> rows)
    {
        json.WriteStartObject(name);
        json.Rows("rows", rows, (json, row) =>
        {
            foreach ((string column, string text) in row.Cells) json.Cell(column, text);
        });
        json.WriteEndObject();
    }
}
