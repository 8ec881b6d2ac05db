using Newtonsoft.Json;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>How to reach a game server.</summary>
public sealed record NakamaConnectionParams
{
    [JsonProperty("serverScheme")] public string ServerScheme { get; init; } = Uri.UriSchemeHttps;
    [JsonProperty("serverHost")] public string ServerHost { get; init; } = "";
    [JsonProperty("serverPort")] public int ServerPort { get; init; } = 443;

    /// <summary>Secret; it comes from the environment and is never stored.</summary>
    [JsonIgnore] public string ServerKey { get; init; } = "";

    /// <summary>A session that expires within this time is replaced. Sessions must last longer.</summary>
    [JsonProperty("refreshTokenExpirySeconds")] public int RefreshTokenExpirySeconds { get; init; } = 60;

    [JsonProperty("globalRetryMs")] public int GlobalRetryMs { get; init; } = 300;

    /// <summary>The number of attempts, including the first.</summary>
    [JsonProperty("globalRetryCount")] public int GlobalRetryCount { get; init; } = 5;

    [JsonProperty("socketConnectTimeoutMs")] public int SocketConnectTimeoutMs { get; init; } = 3000;

    [JsonIgnore] public Uri Address => new UriBuilder(ServerScheme, ServerHost, ServerPort).Uri;

    /// <summary>The server answers requests to this address while it runs.</summary>
    [JsonIgnore] public string ProbeUrl => $"{new Uri(Address, "healthcheck")}";

    public static NakamaConnectionParams Of(Uri address) =>
        new() { ServerScheme = address.Scheme, ServerHost = address.Host, ServerPort = address.Port };

    // The key must not reach the log.
    public override string ToString() => $"{Address}";
}
