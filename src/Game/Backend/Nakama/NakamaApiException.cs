using Skirmish.Backend.Services;

namespace Skirmish.Backend.Nakama;

/// <summary>The server refused a call of the client.</summary>
public sealed class NakamaApiException(int statusCode, string contents, int grpcStatusCode, Exception? innerException = null)
    : CrvException($"Code {statusCode}: {contents}", innerException), ITemporaryError
{
    /// <summary>The HTTP status; -1 without a response.</summary>
    public int StatusCode => statusCode;

    public string Contents => contents;
    public int GrpcStatusCode => grpcStatusCode;

    public bool IsTemporary => InnerException is ITemporaryError { IsTemporary: true };
}
