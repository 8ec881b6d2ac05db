using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>The version of the publisher's server.</summary>
public interface IServerInfo
{
    string? GoVersion { get; }
}

public sealed record ServerInfoModel : WireRecord, IServerInfo
{
    [JsonProperty("go")] public string? GoVersion { get; init; }
}

public sealed class GetServerInfoResponse : HttpResponseBase<ServerInfoModel>;

public sealed class GetCustomGameConfigResponse : HttpResponseBase<string>
{
    /// <summary>Null if the server has no such configuration.</summary>
    public string? Json => Result == "null" ? null : Result;
}

public sealed class GetCustomGameConfigResponse<T> : HttpResponseBase<T>
{
    /// <inheritdoc cref="GetCustomGameConfigResponse.Json"/>
    public T Config => Result;
}

[HttpGet("/v1/version")]
public sealed record GetServerInfoRequest : HttpRequestBase<GetServerInfoResponse>;

[HttpGet("/v1/game_custom_configs/{ID}")]
public sealed record GetCustomGameConfigRequest([Required] string ID) : HttpRequestBase<GetCustomGameConfigResponse>;

[HttpGet("/v1/game_custom_configs/{ID}")]
public sealed record GetCustomGameConfigRequest<T>([Required] string ID) : HttpRequestBase<GetCustomGameConfigResponse<T>>;
