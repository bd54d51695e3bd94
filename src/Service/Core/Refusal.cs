namespace Nightward.Service;

/// <summary>Ends an operation, undoes what it had written and becomes the answer's status code.</summary>
sealed class Refusal(int statusCode, string message, string reason = "") : Exception(message)
{
    public int StatusCode { get; } = statusCode;

    /// <summary>A word by which a game knows this refusal among those of the same status.</summary>
    public string Reason { get; } = reason;
}
