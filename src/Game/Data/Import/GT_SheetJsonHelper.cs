using System.Text.Json;
using System.Text.Json.Serialization;

namespace Nightward.Game;

/// <summary>Reads the rows of a table from its JSON text.</summary>
public static class GT_SheetJsonHelper
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, NumberHandling = JsonNumberHandling.AllowReadingFromString };

    sealed class Holder<T>
    {
        public T[]? array = null;
    }

    /// <summary>None when the text is no table.</summary>
    public static T[]? JsonArray<T>(string json)
    {
        try { return JsonSerializer.Deserialize<Holder<T>>("{ \"array\": " + json + "}", options)?.array; }
        catch (JsonException) { return null; }
    }
}
