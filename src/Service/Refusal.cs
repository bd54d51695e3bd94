namespace Nightward.Service;

/// <summary>Ends an operation, undoes what it had written and becomes the answer's status code.</summary>
sealed class Refusal(int statusCode, string message) : Exception(message)
{
    public int StatusCode { get; } = statusCode;
}
