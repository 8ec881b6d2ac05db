using Skirmish.Backend.Services;

namespace Skirmish.Backend.Nakama;

/// <summary>The server refused a call of the client.</summary>
public sealed class NakamaApiException(int statusCode, string contents, int grpcStatusCode, ApiResponseException? response = null)
    : CrvException(response?.Message ?? $"Code {statusCode}", response), ITemporaryError
{
    /// <summary>The HTTP status; -1 without an answer of the game server.</summary>
    public int StatusCode => statusCode;

    /// <inheritdoc cref="ApiResponseException"/>
    public string Contents => contents;

    /// <summary>The server's own code for the error; -1 without one.</summary>
    public int GrpcStatusCode => grpcStatusCode;

    public bool IsTemporary => response is { IsTemporary: true };
}
