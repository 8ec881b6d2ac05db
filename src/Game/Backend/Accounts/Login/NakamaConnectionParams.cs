using Newtonsoft.Json;

namespace Skirmish.Backend.Accounts.Login;

/// <inheritdoc cref="IRemoteServicesConnectionParams"/>
[JsonObject(MemberSerialization.OptIn)]
public sealed record NakamaConnectionParams : IRemoteServicesConnectionParams
{
    [JsonProperty("serverPort")] public int ServerPort { get; init; } = 443;
    [JsonProperty("serverScheme")] public string ServerScheme { get; init; } = Uri.UriSchemeHttps;
    [JsonProperty("serverHost")] public string ServerHost { get; init; } = "";
    [JsonProperty("serverKey")] public string ServerKey { get; init; } = "";
    [JsonProperty("refreshTokenExpirySeconds")] public int RefreshTokenExpirySeconds { get; init; } = 60;
    [JsonProperty("globalRetryMs")] public int GlobalRetryMs { get; init; } = 300;
    [JsonProperty("globalRetryCount")] public int GlobalRetryCount { get; init; } = 5;
    [JsonProperty("socketConnectTimeoutMs")] public int SocketConnectTimeoutMs { get; init; } = 3000;

    public static NakamaConnectionParams Of(Uri address) =>
        new() { ServerScheme = address.Scheme, ServerHost = address.Host, ServerPort = address.Port };

    // The key must not reach the log.
    public override string ToString() => $"{this.GetAddress()}";
}
