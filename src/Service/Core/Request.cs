using System.Text.Json;

namespace Nightward.Service;

/// <summary>What an operation is asked with: named texts, and the columns of a write.</summary>
public sealed class Request
{
    const string ColumnsMember = "columns";

    public Dictionary<string, string> Values { get; } = [];

    public Columns Columns { get; set; } = [];

    /// <summary>The caller, as the carrier has found him by his token.</summary>
    public string Account { get; set; } = "";

    /// <summary>An operation that waits for news answers when this ends. Without one it doesn't wait.</summary>
    public CancellationToken Patience { get; set; }

    /// <summary>The entity tag of the answer that the caller has already.</summary>
    internal string KnownTag { get; init; } = "";

    public string this[string name]
    {
        get => Values.GetValueOrDefault(name, "");
        set => Values[name] = value;
    }

    internal int Number(string name) => int.TryParse(this[name], out int number) ? number : throw new Refusal(400, $"\"{name}\" is a whole number.");

    /// <summary>Takes the members of a body. Throws InvalidOperationException or FormatException at one that no game would send.</summary>
    public void Read(JsonElement body)
    {
        foreach (JsonProperty member in body.EnumerateObject())
        {
            if (member.Name != ColumnsMember) this[member.Name] = member.Value.ToString();
            else
                foreach (JsonProperty cell in member.Value.EnumerateObject())
                    if (cell.Value.ValueKind == JsonValueKind.Number) Columns.Add(cell.Name, cell.Value.GetInt32());
                    else Columns.Add(cell.Name, cell.Value.GetString() ?? throw new FormatException());
        }
    }

    /// <summary>The body with these of the values.</summary>
    internal ReadOnlyMemory<byte> Write(IEnumerable<string> names) => Json.Bytes(json =>
    {
        foreach (string name in names) json.WriteString(name, this[name]);
        if (Columns.Count == 0) return;
        json.WriteStartObject(ColumnsMember);
        foreach (Columns.Cell cell in Columns)
            if (cell.IsNumber) json.WriteNumber(cell.Name, int.Parse(cell.Value));
            else json.WriteString(cell.Name, cell.Value);
        json.WriteEndObject();
    });
}
