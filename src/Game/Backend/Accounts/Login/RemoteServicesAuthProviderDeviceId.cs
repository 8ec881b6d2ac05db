/*
 * Logs in, links and unlinks with the device id from storage, which the server accepts as the only
 * credential. The native steps succeed at once, so the inherited LoginServer does the real work.
 * Link and unlink turn request errors into a logged false. UserId is a short hash of the device id
 * and stays empty until the secrets are loaded.
 */
using System.Security.Cryptography;
using System.Text;
using Skirmish.Backend.Nakama;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Logs in with a secret that only this profile knows. The player does nothing.</summary>
public sealed class RemoteServicesAuthProviderDeviceId(GameServerClient client, IRemoteServicesStorage storage)
    : RemoteServicesAuthProviderAbstract(client, storage)
{
    /// <summary>
    /// SHA-256 gives 64 hex digits, of which the first 12 are kept. The log messages show this
    /// value and not the device id, which is the log-in secret.
    /// </summary>
    private const int UserIdLength = 12;

    // Before the secrets are loaded, a new one would replace them, and the profile would lose its account.
    public override string UserId => Storage.AreSecretsLoaded ? field ??= Convert.ToHexStringLower(
        SHA256.HashData(Encoding.UTF8.GetBytes(Storage.GetOrCreateDeviceId())))[..UserIdLength] : "";

    public override bool IsSupported => true;
    public override RemoteServicesPlatformType PlatformType => RemoteServicesPlatformType.Device;

    protected override Task<bool> ProviderLoginNativeManual(CancellationToken canceller) => Task.FromResult(true);
    protected override Task<bool> ProviderLoginNativeAuto(CancellationToken canceller) => Task.FromResult(true);
    protected override Task<bool> ProviderCheckNativeCredentialsState() => Task.FromResult(true);

    /// <summary>
    /// A profile without an id gets a new one here. The server does not know it yet, so with
    /// createAccount false the log-in ends in 404.
    /// </summary>
    protected override Task<NakamaSession> ProviderLoginServer(bool createAccount, CancellationToken canceller) =>
        AuthenticateDevice(Storage.GetOrCreateDeviceId(), createAccount, canceller);

    protected override async Task<bool> ProviderLink(NakamaSession session, CancellationToken canceller)
    {
        // An empty UserId means that the secrets are not loaded. Going on would call
        // GetOrCreateDeviceId too early.
        if (UserId.Length == 0) return false;
        Log($"Linking device. UserId: {UserId}");
        return await Try(Client.LinkDeviceAsync(session, Storage.GetOrCreateDeviceId(), canceller: canceller));
    }

    protected override async Task<bool> ProviderUnlink(CancellationToken canceller)
    {
        if (Session == null)
        {
            LogError("Cannot unlink, no active session.");
            return false;
        }
        Log($"Unlinking device. UserId: {UserId}");
        return await Try(Client.UnlinkDeviceAsync(Session, Storage.GetOrCreateDeviceId(), canceller: canceller));
    }

    /// <summary>
    /// A cancellation also gives false, since each exception of the awaited request is caught.
    /// </summary>
    private static async Task<bool> Try(Task request)
    {
        try
        {
            await request;
            return true;
        }
        catch (Exception error)
        {
            LogError($"{error}");
            return false;
        }
    }
}
