using System.Text.Json;

namespace Nightward.Service;

/// What every operation of the service answers.
public sealed class ServiceResult
{
    static readonly JsonElement Empty = JsonElement.Parse("{}");

    public bool Success { get; }

    /// A decimal number as text, always filled.
    public string StatusCode { get; }

    /// The returned document; an empty object when there is nothing to return.
    public JsonElement Body { get; }

    /// The key of an inserted row, else empty.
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
