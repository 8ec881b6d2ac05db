using Newtonsoft.Json;
using Skirmish.Backend.Accounts.Login;

namespace Skirmish.Backend.Accounts;

/// <summary>The section "authentication".</summary>
public sealed record AuthenticationConfig
{
    /// <summary>Whether the player can sign in to a platform account.</summary>
    [JsonProperty("isEnable")] public bool IsEnable { get; init; } = true;

    /// <summary>Applies on Android only, as <see cref="IsAppleAutoLogin"/> applies on iOS.</summary>
    [JsonProperty("isGooglePlayAutoLogin")] public bool IsGooglePlayAutoLogin { get; init; }

    [JsonProperty("isAppleAutoLogin")] public bool IsAppleAutoLogin { get; init; }

    /// <summary>Whether the first log-in to an existing account takes its progress without a question.</summary>
    [JsonProperty("isAutoDetectAccount")] public bool IsAutoDetectAccount { get; init; }

    public RemoteServicesAuthParams GetRemoteServicesAuthParams() => new(IsEnable,
        OperatingSystem.IsAndroid() && IsGooglePlayAutoLogin || OperatingSystem.IsIOS() && IsAppleAutoLogin, IsAutoDetectAccount);
}
