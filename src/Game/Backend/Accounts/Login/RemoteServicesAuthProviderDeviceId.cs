using System.Security.Cryptography;
using System.Text;
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Logs in with a secret that only this profile knows. The player does nothing.</summary>
public sealed class RemoteServicesAuthProviderDeviceId(
    GameServerClient client, RemoteServicesStorage storage, int sessionMargin)
    : RemoteServicesAuthProviderAbstract(client, storage, sessionMargin)
{
    private const int UserIdLength = 12;

    // Before the secrets are loaded, a new one would replace them, and the profile would lose its account.
    public override string UserId => Storage.AreSecretsLoaded ? field ??= Convert.ToHexStringLower(
        SHA256.HashData(Encoding.UTF8.GetBytes(Storage.GetOrCreateDeviceId())))[..UserIdLength] : "";

    public override bool IsSupported => true;
    public override RemoteServicesPlatformType PlatformType => RemoteServicesPlatformType.Device;

    public bool IsLinkedTo(NakamaAccount account) =>
        account.Devices.Any(device => device.Id == Storage.GetOrCreateDeviceId());

    protected override Task<NakamaSession> ProviderLoginServer(bool createAccount, CancellationToken canceller) =>
        Client.AuthenticateDeviceAsync(Storage.GetOrCreateDeviceId(), createAccount, canceller: canceller);

    protected override async Task<bool> ProviderLink(NakamaSession session, CancellationToken canceller)
    {
        Log($"Linking device. UserId: {UserId}");
        await Client.LinkDeviceAsync(session, Storage.GetOrCreateDeviceId(), canceller: canceller);
        return true;
    }

    protected override Task ProviderUnlink(NakamaSession session, CancellationToken canceller)
    {
        Log($"Unlinking device. UserId: {UserId}");
        return Client.UnlinkDeviceAsync(session, Storage.GetOrCreateDeviceId(), canceller: canceller);
    }
}
