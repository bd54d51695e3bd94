namespace Nightward.Service;

/// Ends an operation, undoes what it had written and becomes the answer's status code.
sealed class Refusal(int statusCode, string message) : Exception(message)
{
    public int StatusCode { get; } = statusCode;
}
