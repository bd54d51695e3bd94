using System.Text.Json;

namespace Nightward.Service;

/// <summary>What every operation of the service answers.</summary>
public sealed class ServiceResult
{
    /// <summary>The reason that a login is refused with while the operators shut the account out.</summary>
    public const string ShutOut = "shutOut";

    static readonly JsonElement Empty = JsonElement.Parse("{}");

    public bool Success { get; }

    /// <summary>A decimal number as text, always filled.</summary>
    public string StatusCode { get; }

    /// <summary>The returned document; an empty object when there is nothing to return.</summary>
    public JsonElement Body { get; }

    /// <summary>The key of an inserted row, else empty.</summary>
    public string InDate { get; }

    /// <summary>The entity tag of a document that seldom changes, else empty.</summary>
    public string Tag { get; private init; } = "";

    /// <summary>How long the service asks the caller to wait before he tries again; zero when it names no time.</summary>
    public TimeSpan Wait { get; init; }

    public ServiceResult(bool success, string statusCode, JsonElement? body = null, string inDate = "")
    {
        Success = success;
        StatusCode = statusCode;
        Body = body ?? Empty;
        InDate = inDate;
    }

    /// <summary>An answer as both carriers bring it: a status and a document.</summary>
    internal static ServiceResult Of(int status, JsonElement? body = null, string tag = "", TimeSpan wait = default) =>
        new(status is >= 200 and < 300, status.ToString(), body, body?.Text("inDate") ?? "") { Tag = tag, Wait = wait };

    internal static ServiceResult Failed(int status, string message, string reason = "", TimeSpan wait = default) => Of(status, Json.Object(json =>
    {
        json.WriteString("message", message);
        if (reason != "") json.WriteString("reason", reason);
    }), wait: wait);

    public override string ToString() => $"{StatusCode} {Body.GetRawText()}";
}
