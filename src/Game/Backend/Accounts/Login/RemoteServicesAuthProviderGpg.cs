using Skirmish.Backend.Nakama;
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

    protected override Task<bool> ProviderLoginNativeAuto() => GoogleLogin("AUTO", isSilent: true);
    protected override Task<bool> ProviderLoginNativeManual() => GoogleLogin("MANUAL", isSilent: false);

    protected override bool ProviderCheckNativeCredentialsState() =>
        UserId.Length > 0 && UserId == Storage.GetPlatformUserId(PlatformType);

    protected override async Task<NakamaSession> ProviderLoginServer(bool createAccount, CancellationToken canceller)
    {
        var code = await RequestServerSideAccessToken("SERVER");
        Log("Authenticating with GPG | SERVER | Authenticate to Nakama with Google");
        return await Client.AuthenticateGoogleAsync(code, createAccount, canceller: canceller);
    }

    /// <summary>An account can have one platform account only.</summary>
    protected override async Task<bool> ProviderLink(NakamaSession session, CancellationToken canceller)
    {
        if (UserId.Length == 0) return false;
        if ((await Client.GetAccountAsync(session, canceller: canceller)).User?.GoogleId is { Length: > 0 })
        {
            Log("Authenticating with GPG | LINK | Cannot link, account already linked.");
            return false;
        }
        var code = await RequestServerSideAccessToken("LINK");
        Log($"Authenticating with GPG | LINK | Linking user_id: {UserId}...");
        await Client.LinkGoogleAsync(session, code, canceller: canceller);
        return true;
    }

    protected override async Task ProviderUnlink(NakamaSession session, CancellationToken canceller)
    {
        var code = await RequestServerSideAccessToken("UNLINK");
        Log($"Authenticating with GPG | UNLINK | Unlinking user_id: {UserId}...");
        await Client.UnlinkGoogleAsync(session, code, canceller: canceller);
    }

    private async Task<bool> GoogleLogin(string mode, bool isSilent)
    {
        if (!IsSupported)
        {
            DevLog.LogError(RemoteServices.Tag, "Authenticating with GPG | FAILED | Not supported, skip authorization");
            return false;
        }
        Log($"Authenticating with GPG | {mode} | Starting...");
        string error;
        try { error = !await platform.SignIn(isSilent) ? "Unknown error!" : UserId.Length == 0 ? "user_id is empty" : ""; }
        catch (Exception exception) { error = exception.Message; }
        if (error.Length == 0) return true;
        DevLog.LogError(RemoteServices.Tag, $"Authenticating with GPG | {mode} | FAILED | {error}");
        Reset();
        return false;
    }

    private async Task<string> RequestServerSideAccessToken(string step)
    {
        Log($"Authenticating with GPG | {step} | Refreshing server side token...");
        if (await platform.RequestServerCode() is not { Length: > 0 } code)
        {
            const string error = "Token is empty or invalid";
            DevLog.LogError(RemoteServices.Tag, $"Authenticating with GPG | TOKEN | FAILED: {error}");
            throw new InvalidOperationException(error);
        }
        Log("Authenticating with GPG | TOKEN | SUCCESS");
        return code;
    }
}
