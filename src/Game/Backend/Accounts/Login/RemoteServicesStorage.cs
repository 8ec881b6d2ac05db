/*
 * Splits what the log-in remembers between two stores: user and account ids go to the preferences,
 * while tokens, the email log-in and the device id go to the secure store. Tokens and platform
 * user ids are kept once per platform, under keys that contain the platform's number. Reads and
 * writes of tokens pass through GetSecret and SetSecret, which also move plain copies out of the
 * preferences. Writes to the secure store are started but not awaited.
 */
using System.Security.Cryptography;
using Skirmish.Engine.Device;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Keeps the ids with the preferences, and the secrets in the secure store.</summary>
public sealed class RemoteServicesStorage(SecureStore secrets) : IRemoteServicesStorage
{
    /// <summary>
    /// The keys that end in an underscore are completed with the number of the platform: Email is
    /// 6, so its token is stored under "auth_token_6".
    /// </summary>
    private const string
        UserIdKey = "auth_user_id", AccountIdKey = "auth_account_id", PlatformUserIdKey = "auth_platform_user_id_",
        TokenKey = "auth_token_", RefreshTokenKey = "auth_refresh_token_", DeviceIdKey = "auth_device_id",
        EmailKey = "auth_email", EmailDeviceIdKey = "auth_email_device_id", InformedKey = "auth_player_informed";

    private const int DeviceIdBytes = 16;

    public string UserId => Preferences.GetString(UserIdKey);
    public string AccountId => Preferences.GetString(AccountIdKey);
    public bool IsUserInformed => Preferences.GetInteger(InformedKey) > 0;
    public string EmailAddress => secrets.Get(EmailKey);
    public string EmailDeviceId => secrets.Get(EmailDeviceIdKey);
    public bool AreSecretsLoaded => secrets.IsLoaded;

    private static Preferences Preferences => Host.Current.Preferences;

    /// <summary>
    /// An id of blanks only counts as missing, as it does for the account and platform ids.
    /// </summary>
    public bool HasUserId() => !string.IsNullOrWhiteSpace(UserId);
    public bool HasAccountId() => !string.IsNullOrWhiteSpace(AccountId);
    public void SetUserId(string value) => Preferences.SetString(UserIdKey, value);
    public void SetAccountId(string value) => Preferences.SetString(AccountIdKey, value);

    public bool HasPlatformUserId(RemoteServicesPlatformType platformType) =>
        !string.IsNullOrWhiteSpace(GetPlatformUserId(platformType));

    public string GetPlatformUserId(RemoteServicesPlatformType platformType) =>
        Preferences.GetString($"{PlatformUserIdKey}{platformType:D}");

    public void SetPlatformUserId(RemoteServicesPlatformType platformType, string value) =>
        Preferences.SetString($"{PlatformUserIdKey}{platformType:D}", value);

    public string GetAuthToken(RemoteServicesPlatformType platformType) => GetSecret($"{TokenKey}{platformType:D}");

    public string GetAuthRefreshToken(RemoteServicesPlatformType platformType) =>
        GetSecret($"{RefreshTokenKey}{platformType:D}");

    public void SetAuthToken(RemoteServicesPlatformType platformType, string authToken) =>
        SetSecret($"{TokenKey}{platformType:D}", authToken);

    public void SetAuthRefreshToken(RemoteServicesPlatformType platformType, string refreshToken) =>
        SetSecret($"{RefreshTokenKey}{platformType:D}", refreshToken);

    public void ClearPlatformUserId(RemoteServicesPlatformType platformType)
    {
        // The user id is shared by all platforms, so it goes whichever platform is cleared. The
        // account id stays.
        Preferences.Delete(UserIdKey);
        Preferences.Delete($"{PlatformUserIdKey}{platformType:D}");
        // Setting the token through SetSecret also deletes a plain copy, which GetSecret would
        // otherwise bring back.
        SetAuthToken(platformType, "");
        SetAuthRefreshToken(platformType, "");
        if (platformType == RemoteServicesPlatformType.Email) SetEmail("", "");
    }

    public void SetEmail(string address, string deviceId)
    {
        secrets.Set(EmailKey, address).Forget();
        secrets.Set(EmailDeviceIdKey, deviceId).Forget();
    }

    /// <summary>
    /// The 16 random bytes become 32 lowercase hexadecimal characters.
    /// </summary>
    public static string CreateDeviceId() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(DeviceIdBytes));

    public Task LoadSecrets() => secrets.Load();
    /// <summary>
    /// RemoteServicesManager calls this after LoadSecrets has failed and the player has agreed to a
    /// new log-in.
    /// </summary>
    public Task ReplaceSecrets() => secrets.StartAnew();

    public string GetOrCreateDeviceId()
    {
        // An id that exists is kept, because RemoteServicesManager looks for it among the
        // account's devices to recognize this computer.
        if (secrets.Get(DeviceIdKey) is { Length: > 0 } existing) return existing;
        var created = CreateDeviceId();
        secrets.Set(DeviceIdKey, created).Forget();
        return created;
    }

    private string GetSecret(string key)
    {
        // Old versions kept the tokens with the preferences.
        if (Preferences.GetString(key) is { Length: > 0 } plain) SetSecret(key, plain);
        // The result comes from the secure store in both cases. A plain copy, if there is one, has
        // replaced the value there first.
        return secrets.Get(key);
    }

    private void SetSecret(string key, string value)
    {
        secrets.Set(key, value).Forget();
        // If the plain copy stayed, the next GetSecret would write the old token over this one.
        Preferences.Delete(key);
    }
}
