using System.Text.Json;

namespace Nightward.Service;

/// What every operation of the service answers.
public sealed class ServiceResult
{
    /// The reason that a login is refused with while the operators shut the account out.
    public const string ShutOut = "shutOut";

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

    /// How long the service asks the caller to wait before he tries again; zero when it names no time.
    public TimeSpan Wait { get; init; }

    public ServiceResult(bool success, string statusCode, JsonElement? body = null, string inDate = "")
    {
        Success = success;
        StatusCode = statusCode;
        Body = body ?? Empty;
        InDate = inDate;
    }

    /// An answer as both carriers bring it: a status and a document.
    internal static ServiceResult Of(int status, JsonElement? body = null, string tag = "", TimeSpan wait = default) =>
        new(status is >= 200 and < 300, status.ToString(), body, body?.Text("inDate") ?? "") { Tag = tag, Wait = wait };

    internal static ServiceResult Failed(int status, string message, string reason = "", TimeSpan wait = default) => Of(status, Json.Object(json =>
    {
        json.WriteString("message", message);
        if (reason != "")
            json.WriteString("reason", reason);
    }), wait: wait);

    public override string ToString() => $"{StatusCode} {Body.GetRawText()}";
}
