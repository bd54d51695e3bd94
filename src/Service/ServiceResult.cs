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

    /// The entity tag of a document that seldom changes, else empty.
    public string Tag { get; private init; } = "";

    public ServiceResult(bool success, string statusCode, JsonElement? body = null, string inDate = "")
    {
        Success = success;
        StatusCode = statusCode;
        Body = body ?? Empty;
        InDate = inDate;
    }

    /// An answer as both carriers bring it: a status and a document.
    internal static ServiceResult Of(int status, JsonElement? body = null, string tag = "") =>
        new(status is >= 200 and < 300, status.ToString(), body, body?.Text("inDate") ?? "") { Tag = tag };

    internal static ServiceResult Failed(int status, string message) => Of(status, Json.Object(json => json.WriteString("message", message)));

    public override string ToString() => $"{StatusCode} {Body.GetRawText()}";
}
