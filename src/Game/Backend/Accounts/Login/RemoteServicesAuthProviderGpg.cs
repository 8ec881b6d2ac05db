using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Logs in with the player's platform account, which also works on other computers.</summary>
public sealed class RemoteServicesAuthProviderGpg(
    GameServerClient client, RemoteServicesStorage storage, IPlatformAccount platform, int sessionMargin)
    : RemoteServicesAuthProviderAbstract(client, storage, sessionMargin)
{
    public override string UserId => platform.PlayerId;
    public override bool IsSupported => platform.IsSupported;
    public override RemoteServicesPlatformType PlatformType => RemoteServicesPlatformType.GooglePlayGames;

    public override async Task<bool> LoginNative()
    {
        try
        {
            var isSignedIn = (await platform.SignIn(isSilent: true) || await platform.SignIn(isSilent: false))
                && UserId.Length > 0;
            Log($"Auth platform | NATIVE | Performed login with result: {isSignedIn}");
            return isSignedIn;
        }
        catch (Exception error)
        {
            DevLog.LogError(RemoteServices.Tag, $"LOGIN NATIVE | Native login failed: {error.Message}");
            return false;
        }
    }

    public override bool CheckNativeCredentialsState() => UserId.Length > 0 && UserId == Storage.GetPlatformUserId(PlatformType);

    protected override async Task<Session> Authenticate(bool createAccount, CancellationToken canceller) =>
        await Client.AuthenticateGoogleAsync(await RequestServerCode(), createAccount, canceller);

    /// <summary>An account can have one platform account only.</summary>
    protected override async Task<bool> LinkTo(Session session, CancellationToken canceller)
    {
        if (UserId.Length == 0) return false;
        if ((await Client.GetAccountAsync(session, canceller)).User?.GoogleId is { Length: > 0 })
        {
            Log("Authenticating with GPG | LINK | Cannot link, account already linked.");
            return false;
        }
        Log($"Authenticating with GPG | LINK | Linking user_id: {UserId}...");
        await Client.LinkGoogleAsync(session, await RequestServerCode(), canceller);
        return true;
    }

    protected override async Task UnlinkFrom(Session session, CancellationToken canceller) =>
        await Client.UnlinkGoogleAsync(session, await RequestServerCode(), canceller);

    private async Task<string> RequestServerCode() => await platform.RequestServerCode() is { Length: > 0 } code
        ? code : throw new InvalidOperationException("Token is empty or invalid");
}
