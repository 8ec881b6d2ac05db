using Skirmish.Engine.Device;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>The ids and secrets of the last log-ins. An unknown one is an empty text.</summary>
public interface IRemoteServicesStorage
{
    /// <summary>The public id of the last log-in: <see cref="IRemoteServicesAuthProvider.UserId"/>.</summary>
    string UserId { get; }

    /// <summary>The id of the account at the game server.</summary>
    string AccountId { get; }

    /// <summary>Whether the player has been told about accounts.</summary>
    bool IsUserInformed { get; }

    bool HasUserId();
    bool HasAccountId();
    void SetUserId(string value);
    void SetAccountId(string value);
    bool HasPlatformUserId(RemoteServicesPlatformType platformType);
    string GetPlatformUserId(RemoteServicesPlatformType platformType);
    void SetPlatformUserId(RemoteServicesPlatformType platformType, string value);
    string GetAuthToken(RemoteServicesPlatformType platformType);
    string GetAuthRefreshToken(RemoteServicesPlatformType platformType);

    /// <summary>An empty text deletes it.</summary>
    void SetAuthToken(RemoteServicesPlatformType platformType, string authToken);

    /// <inheritdoc cref="SetAuthToken"/>
    void SetAuthRefreshToken(RemoteServicesPlatformType platformType, string refreshToken);

    /// <summary>The address that the player has signed in with on this computer.</summary>
    string EmailAddress { get; }

    /// <summary>The secret with which this profile logs in to the account of <see cref="EmailAddress"/>.</summary>
    string EmailDeviceId { get; }

    void SetEmail(string address, string deviceId);

    /// <summary>Deletes the ids and secrets of a platform account.</summary>
    void ClearPlatformUserId(RemoteServicesPlatformType platformType);

    bool AreSecretsLoaded { get; }

    /// <summary>Must complete before a log-in.</summary>
    /// <inheritdoc cref="SecureStore.Load"/>
    Task LoadSecrets();

    /// <inheritdoc cref="SecureStore.StartAnew"/>
    Task ReplaceSecrets();

    /// <summary>
    /// The secret that this profile logs in with. It is random, because other programs can compute everything that only
    /// identifies this computer.
    /// </summary>
    string GetOrCreateDeviceId();
}
