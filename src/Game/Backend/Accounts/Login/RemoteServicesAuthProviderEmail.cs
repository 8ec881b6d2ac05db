using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Backend.Services.Endpoints;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>
/// Logs in with the e-mail address and password that the player has typed. Later log-ins use a secret that only this profile knows,
/// so the password is not stored.
/// </summary>
public sealed class RemoteServicesAuthProviderEmail(GameServerClient client, IRemoteServicesStorage storage)
    : RemoteServicesAuthProviderAbstract(client, storage)
{
    /// <summary>Null in log-ins that the player has not asked for.</summary>
    public EmailCredentials? Credentials { get; set; }

    /// <summary>Whether the profile has no secret for an account, or the server has refused it.</summary>
    public bool NeedsPassword => !Storage.HasPlatformUserId(PlatformType) || Storage.AreSecretsLoaded && !HasSecret
        || this is { IsIdentified: true, IsLoggedIn: false };

    public override string UserId => Session?.UserId ?? Storage.GetPlatformUserId(PlatformType);
    public override string UserName => Storage.EmailAddress;
    public override bool IsSupported => true;
    public override RemoteServicesPlatformType PlatformType => RemoteServicesPlatformType.Email;

    private bool HasSecret => Storage.EmailDeviceId.Length > 0;

    public override Task<bool> LoginServer(
        bool createAccount, int refreshTokenExpirySeconds, CancellationToken canceller = default)
    {
        if (Credentials == null && !HasSecret) return Task.FromResult(false);
        // A valid session says nothing about the address and the password.
        if (Credentials != null) IsLoggedIn = false;
        return base.LoginServer(createAccount, refreshTokenExpirySeconds, canceller);
    }

    protected override Task<bool> ProviderLoginNativeManual(CancellationToken canceller) => Task.FromResult(false);
    protected override Task<bool> ProviderLoginNativeAuto(CancellationToken canceller) => Task.FromResult(false);
    protected override Task<bool> ProviderCheckNativeCredentialsState() => Task.FromResult(HasSecret);

    protected override async Task<NakamaSession> ProviderLoginServer(bool createAccount, CancellationToken canceller)
    {
        if (Credentials == null) return await AuthenticateDevice(Storage.EmailDeviceId, createAccount: false, canceller);
        var session = await Client.AuthenticateEmailAsync(
            Credentials.Address, Credentials.Password, createAccount, canceller: canceller);
        await AddSecret(session, Credentials, canceller);
        return session;
    }

    protected override async Task<bool> ProviderLink(NakamaSession session, CancellationToken canceller)
    {
        if (Credentials == null) return false;
        await Client.LinkEmailAsync(session, Credentials.Address, Credentials.Password, canceller: canceller);
        await AddSecret(session, Credentials, canceller);
        return true;
    }

    /// <summary>Removes the secret of this profile. The address stays, so the player can sign in again.</summary>
    protected override async Task<bool> ProviderUnlink(CancellationToken canceller)
    {
        if (Session == null || !HasSecret) return false;
        try
        {
            await Client.UnlinkDeviceAsync(Session, Storage.EmailDeviceId, canceller: canceller);
            return true;
        }
        catch (Exception error)
        {
            LogError(error.Message);
            return false;
        }
    }

    // The profile's device id is usually linked to another account, and the server links each id to one account only.
    private async Task AddSecret(NakamaSession session, EmailCredentials credentials, CancellationToken canceller)
    {
        var secret = RemoteServicesStorage.CreateDeviceId();
        await Client.LinkDeviceAsync(session, secret, canceller: canceller);
        Storage.SetEmail(credentials.Address, secret);
    }
}
