/*
 * Asks for the server's version and for custom configurations by id. These requests take no
 * Session, so they can be sent before a player logs in. A configuration is available as JSON text
 * or as a type of the caller's choice.
 */
using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>The version of the publisher's server.</summary>
public sealed record ServerInfo : WireRecord
{
    [JsonProperty("go")] public string? GoVersion { get; init; }
}

/// <inheritdoc cref="ServerInfo"/>
public interface IServerInfo
{
    string? GoVersion { get; }
}

public sealed class ServerInfoModel(ServerInfo info) : IServerInfo
{
    /// <summary>
    /// Hides the parameter of the same name; a null record fails here and not in GoVersion.
    /// </summary>
    private readonly ServerInfo info = info ?? throw new ArgumentNullException(nameof(info));

    public string? GoVersion => info.GoVersion;
}

public sealed class GetServerInfoResponse : HttpResponseBase<ServerInfo>;

public sealed class GetCustomGameConfigResponse : HttpResponseBase<string>
{
    /// <summary>"null" if the server has no such configuration.</summary>
    public string Json => Result;
}

public sealed class GetCustomGameConfigResponse<T> : HttpResponseBase<T>
{
    /// <summary>Null if the server has no such configuration.</summary>
    public T Config => Result;
}

[HttpGet("/v1/version")]
public sealed record GetServerInfoRequest : HttpRequestBase<GetServerInfoResponse>;

[HttpGet("/v1/game_custom_configs/{ID}")]
public sealed record GetCustomGameConfigRequest([Required] string ID) : HttpRequestBase<GetCustomGameConfigResponse>;

/// <summary>
/// Uses the same path as the request without a type argument. Choose a nullable T, since Config can
/// be null.
/// </summary>
[HttpGet("/v1/game_custom_configs/{ID}")]
public sealed record GetCustomGameConfigRequest<T>([Required] string ID) : HttpRequestBase<GetCustomGameConfigResponse<T>>;
