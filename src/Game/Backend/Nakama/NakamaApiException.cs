using Newtonsoft.Json.Linq;
using Skirmish.Backend.Services;

namespace Skirmish.Backend.Nakama;

/// <summary>The server refused a call of the client.</summary>
public sealed class NakamaApiException(int statusCode, string contents, int grpcStatusCode, ApiResponseException? response = null)
    : CrvException(response?.Message ?? $"Code {statusCode}", response), ITemporaryError
{
    /// <summary>The HTTP status, or -1 if the game server did not respond.</summary>
    public int StatusCode => statusCode;

    /// <inheritdoc cref="ApiResponseException"/>
    public string Contents => contents;

    /// <summary>The gRPC status code, or -1 if there is none.</summary>
    public int GrpcStatusCode => grpcStatusCode;

    /// <inheritdoc cref="ApiResponseException.Details"/>
    public JToken? Details => response?.Details;

    public bool IsTemporary => response is { IsTemporary: true };
}
