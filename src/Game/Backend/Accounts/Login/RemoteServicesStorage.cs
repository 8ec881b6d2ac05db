using System.Security.Cryptography;
using Skirmish.Engine.Device;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>The ids and secrets of the last log-ins. The ids are preferences, the secrets are in the secure store.</summary>
public sealed class RemoteServicesStorage(SecureStore secrets)
{
    private const string
        UserIdKey = "auth_user_id", AccountIdKey = "auth_account_id", PlatformUserIdKey = "auth_platform_user_id_",
        TokenKey = "auth_token_", RefreshTokenKey = "auth_refresh_token_", DeviceIdKey = "auth_device_id",
        InformedKey = "auth_player_informed";

    private const int DeviceIdBytes = 16;

    /// <summary>The public id of the last log-in: <see cref="RemoteServicesAuthProviderAbstract.UserId"/>.</summary>
    public string UserId
    {
        get => Preferences.GetString(UserIdKey);
        set => Preferences.SetString(UserIdKey, value);
    }

    /// <summary>The id of the account at the game server.</summary>
    public string AccountId
    {
        get => Preferences.GetString(AccountIdKey);
        set => Preferences.SetString(AccountIdKey, value);
    }

    public bool HasUserId => !string.IsNullOrWhiteSpace(UserId);
    public bool HasAccountId => !string.IsNullOrWhiteSpace(AccountId);

    /// <summary>Whether the player has been told about accounts.</summary>
    public bool IsUserInformed => Preferences.GetInteger(InformedKey) > 0;

    public bool AreSecretsLoaded => secrets.IsLoaded;

    private static Preferences Preferences => Host.Current.Preferences;

    /// <summary>Must complete before a log-in.</summary>
    /// <inheritdoc cref="SecureStore.Load"/>
    public Task LoadSecrets() => secrets.Load();

    public bool HasPlatformUserId(RemoteServicesPlatformType platformType) =>
        !string.IsNullOrWhiteSpace(GetPlatformUserId(platformType));

    public string GetPlatformUserId(RemoteServicesPlatformType platformType) =>
        Preferences.GetString($"{PlatformUserIdKey}{platformType:D}");

    public void SetPlatformUserId(RemoteServicesPlatformType platformType, string value) =>
        Preferences.SetString($"{PlatformUserIdKey}{platformType:D}", value);

    public string GetAuthToken(RemoteServicesPlatformType platformType) => GetSecret($"{TokenKey}{platformType:D}");

    public string GetAuthRefreshToken(RemoteServicesPlatformType platformType) =>
        GetSecret($"{RefreshTokenKey}{platformType:D}");

    /// <summary>An empty text deletes it.</summary>
    public void SetAuthToken(RemoteServicesPlatformType platformType, string authToken) =>
        SetSecret($"{TokenKey}{platformType:D}", authToken);

    /// <inheritdoc cref="SetAuthToken"/>
    public void SetAuthRefreshToken(RemoteServicesPlatformType platformType, string refreshToken) =>
        SetSecret($"{RefreshTokenKey}{platformType:D}", refreshToken);

    public void ClearPlatformUserId(RemoteServicesPlatformType platformType)
    {
        Preferences.Delete(UserIdKey);
        Preferences.Delete($"{PlatformUserIdKey}{platformType:D}");
        SetAuthToken(platformType, "");
        SetAuthRefreshToken(platformType, "");
    }

    /// <summary>
    /// The secret that this profile logs in with. It is random, because other programs can compute everything that only
    /// identifies this computer.
    /// </summary>
    public string GetOrCreateDeviceId()
    {
        if (secrets.Get(DeviceIdKey) is { Length: > 0 } existing) return existing;
        var created = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(DeviceIdBytes));
        secrets.Set(DeviceIdKey, created).Forget();
        return created;
    }

    private string GetSecret(string key)
    {
        // Old versions kept the tokens with the preferences.
        if (Preferences.GetString(key) is { Length: > 0 } plain) SetSecret(key, plain);
        return secrets.Get(key);
    }

    private void SetSecret(string key, string value)
    {
        secrets.Set(key, value).Forget();
        Preferences.Delete(key);
    }
}
