using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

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

    /// <summary>The gRPC status in the reply, or -1 if there is none.</summary>
    public int GrpcStatusCode { get; } = ReadGrpcStatusCode(contents);

    private static int ReadGrpcStatusCode(string contents)
    {
        try { return (int?)(JToken.Parse(contents) as JObject)?["code"] ?? -1; }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException) { return -1; }
    }
}

/// <summary>The server could not be reached in any of the attempts.</summary>
public sealed class RetryExceededException(string message, IReadOnlyList<Exception> errors)
    : CrvException(message, errors[^1]), ITemporaryError
{
    public IReadOnlyList<Exception> Errors => errors;

    public override string ToString() => $"{Message} Errors: {string.Join(", ", errors.Select(error => error.Message))}";
}
