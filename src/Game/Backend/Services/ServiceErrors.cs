using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services;

/// <summary>A request to the game server failed.</summary>
public class CrvException(string message, Exception? innerException = null) : Exception(message, innerException);

/// <summary>The server responded with an error status, or did not respond.</summary>
/// <param name="code">The HTTP status, or -1 if the game server did not respond.</param>
/// <param name="reason">Safe to log.</param>
/// <param name="content">
/// The server's message, or the whole reply if it has none. A reply can repeat the request with its secrets, so the exception's own
/// message does not contain it.
/// </param>
/// <param name="grpcStatusCode">-1 if there is none.</param>
public sealed class ApiResponseException(
    int code, string reason, string content, int grpcStatusCode = NakamaWebRequestAdapter.NoGrpcStatus)
    : CrvException($"Code {code}: {reason}"), ITemporaryError
{
    public int StatusCode => code;
    public string Reason => reason;
    public string Contents => content;
    public int GrpcStatusCode => grpcStatusCode;

    /// <summary>The member "error" of the server's reply, or null. Like the contents, it must not be logged.</summary>
    public JToken? Details { get; init; }

    /// <summary>Whether the server or a proxy has refused the request because of its size.</summary>
    public bool IsTooLarge { get; init; }

    public bool IsTemporary => NakamaWebRequestAdapter.IsTransientException(this);
}

/// <summary>All attempts of a request have failed.</summary>
public sealed class RetryExceededException(string message, IReadOnlyList<Exception> errors)
    : CrvException(message, errors.LastOrDefault()), ITemporaryError
{
    public IReadOnlyList<Exception> Errors => errors;

    // Instead of the server, a proxy can answer with a page, such as the sign-in page of a hotel.
    public bool IsTemporary => errors.LastOrDefault() is ITemporaryError { IsTemporary: true } or JsonException;

    public override string ToString() =>
        $"Exceeded max retry attempts. Errors: {string.Join(", ", errors.Select(error => error.Message))}";
}
