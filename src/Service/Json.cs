using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Nightward.Service;

/// <summary>Builds the documents that the service answers with.</summary>
static class Json
{
    static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true };

    public static JsonElement Object(Action<Utf8JsonWriter> members) => JsonElement.Parse(Bytes(members).Span);

    public static ReadOnlyMemory<byte> Bytes(Action<Utf8JsonWriter> members)
    {
        var buffer = new ArrayBufferWriter<byte>(1024);
        using (var json = new Utf8JsonWriter(buffer, Options))
        {
            json.WriteStartObject();
            members(json);
            json.WriteEndObject();
        }
        return buffer.WrittenMemory;
    }

    /// <summary>A plain text member; empty when there is none.</summary>
    public static string Text(this JsonElement document, string name) =>
        document.TryGetProperty(name, out JsonElement member) && member.ValueKind == JsonValueKind.String ? member.GetString()! : "";

    public static JsonElement Rows<T>(IEnumerable<T> rows, Action<Utf8JsonWriter, T> members) => Object(json => json.Rows("rows", rows, members));

    public static void Rows<T>(this Utf8JsonWriter json, string name, IEnumerable<T> rows, Action<Utf8JsonWriter, T> members)
    {
        json.WriteStartArray(name);
        foreach (T row in rows)
        {
            json.WriteStartObject();
            members(json, row);
            json.WriteEndObject();
        }
        json.WriteEndArray();
    }

    /// <summary>A typed cell: {"S":"text"} or {"N":"5"}.</summary>
    public static void Cell(this Utf8JsonWriter json, string name, string value, bool isNumber = false)
    {
        json.WriteStartObject(name);
        json.WriteString(isNumber ? "N" : "S", value);
        json.WriteEndObject();
    }
}
