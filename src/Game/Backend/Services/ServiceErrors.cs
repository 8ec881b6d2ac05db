namespace Skirmish.Backend.Services;

/// <summary>A request to the game server failed.</summary>
public class CrvException(string message, Exception? innerException = null) : Exception(message, innerException);

/// <summary>The server answered with an error status.</summary>
public sealed class ApiResponseException(int statusCode, string reason, string contents)
    : CrvException($"Code {statusCode}: {reason}\nContent: {contents}"), ITemporaryError
{
    public int StatusCode => statusCode;
    public string Reason => reason;
    public string Contents => contents;

    public bool IsTemporary => NakamaWebRequestAdapter.IsTransientException(this);
}

/// <summary>All attempts of a request have failed.</summary>
public sealed class RetryExceededException(string message, IReadOnlyList<Exception> errors)
    : CrvException(message, errors[^1]), ITemporaryError
{
    public IReadOnlyList<Exception> Errors => errors;

    public bool IsTemporary => errors[^1] is ITemporaryError { IsTemporary: true };

    public override string ToString() => $"{Message} Errors: {string.Join(", ", errors.Select(error => error.Message))}";
}
