using System.Text.Json;

namespace Nightward.Service;

/// <summary>What every operation of the service answers.</summary>
public sealed class ServiceResult
{
    static readonly JsonElement Empty = JsonElement.Parse("{}");

    public bool Success { get; }

    /// <summary>A decimal number as text, always filled.</summary>
    public string StatusCode { get; }

    /// <summary>The returned document; an empty object when there is nothing to return.</summary>
    public JsonElement Body { get; }

    /// <summary>The key of an inserted row, else empty.</summary>
    public string InDate { get; }

    public ServiceResult(bool success, string statusCode, JsonElement? body = null, string inDate = "")
    {
        Success = success;
        StatusCode = statusCode;
        Body = body ?? Empty;
        InDate = inDate;
    }

    public override string ToString() => $"{StatusCode} {Body.GetRawText()}";
}
