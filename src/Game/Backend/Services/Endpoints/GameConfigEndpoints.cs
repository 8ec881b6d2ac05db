using Newtonsoft.Json;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>The version of the publisher's server.</summary>
public sealed record ServerVersion : WireRecord
{
    [JsonProperty("go")] public string? GoVersion { get; init; }
}

[HttpGet("/v1/version")]
public sealed record GetServerInfoRequest : HttpRequestBase<ServerVersion>;

/// <summary>The reply is the text of a named configuration.</summary>
[HttpGet("/v1/game_custom_configs/{ID}")]
public sealed record GetCustomGameConfigRequest([Required] string ID) : HttpRequestBase<string>;

[HttpGet("/v1/game_custom_configs/{ID}")]
public sealed record GetCustomGameConfigRequest<T>([Required] string ID) : HttpRequestBase<T>
{
    public override bool AllowsNullReply => true;
}
