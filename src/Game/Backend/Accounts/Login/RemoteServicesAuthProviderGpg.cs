/*
 * Logs in through the platform's Google account in two steps. The native step signs the player in
 * at the platform and takes over the player id. The server step then requests a server code from
 * the platform and exchanges it for a session, and link and unlink send such a code too. The
 * native step reports failures as false, while the server steps throw, which the inherited
 * LoginServer relies on. When the platform's player changes, the held session is dropped.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>Logs in with the player's platform account, which also works on other computers.</summary>
public sealed class RemoteServicesAuthProviderGpg(
    GameServerClient client, IRemoteServicesProvider remoteServicesProvider, IRemoteServicesStorage storage,
    IPlatformAccount platform) : RemoteServicesAuthProviderAbstract(client, storage)
{
    /// <summary>
    /// Starts with the stored id, so the player is known before any sign-in. Only a successful
    /// native log-in replaces it, and this class does not write it back to storage.
    /// </summary>
    private string userId = storage.GetPlatformUserId(RemoteServicesPlatformType.GooglePlayGames);

    public override string UserId => userId;

    // Another player can be signed in at the platform since the last log-in.
    public override string UserName => platform.PlayerId == userId ? platform.PlayerName : "";

    public override bool IsSupported => platform.IsSupported;
    public override RemoteServicesPlatformType PlatformType => RemoteServicesPlatformType.GooglePlayGames;

    protected override Task<bool> ProviderLoginNativeManual(CancellationToken canceller) => GoogleLogin(auto: false, canceller);
    protected override Task<bool> ProviderLoginNativeAuto(CancellationToken canceller) => GoogleLogin(auto: true, canceller);

    /// <summary>
    /// Compares with the stored id and not with userId, which a native log-in overwrites. A blank
    /// player id is excluded first, since it could equal a blank stored one.
    /// </summary>
    protected override Task<bool> ProviderCheckNativeCredentialsState() => Task.FromResult(
        platform.IsSignedIn && !string.IsNullOrWhiteSpace(platform.PlayerId)
        && platform.PlayerId == Storage.GetPlatformUserId(PlatformType));

    protected override async Task<NakamaSession> ProviderLoginServer(bool createAccount, CancellationToken canceller)
    {
        Log("Authenticating with GPG | SERVER | Refreshing server side token...");
        try
        {
            // Each log-in, link and unlink requests its own code, and none is kept for later.
            var code = await RequestServerSideAccessToken(canceller);
            Log("Authenticating with GPG | SERVER | Authenticate to Nakama with Google");
            return await Client.AuthenticateGoogleAsync(code, createAccount, canceller: canceller);
        }
        catch (Exception error)
        {
            Log($"Authenticating with GPG | SERVER | FAILED | {error.Message}");
            // LoginServer needs the exception to read the status of the refusal, so it is only
            // logged here.
            throw;
        }
    }

    /// <summary>An account can have one platform account only.</summary>
    protected override async Task<bool> ProviderLink(NakamaSession session, CancellationToken canceller)
    {
        if (string.IsNullOrWhiteSpace(UserId)) return false;
        // Only an account that was read and has no Google id passes. If the server sends no
        // account, the pattern does not match either and nothing is linked.
        if (await Client.GetAccountAsync(session, canceller: canceller) is not { User: null or { GoogleId: null or "" } })
        {
            Log("Authenticating with GPG | LINK | Cannot link, account already linked.");
            return false;
        }
        Log("Authenticating with GPG | LINK | Refreshing server side token...");
        // Requested only after the check, so an account that is already linked costs no request to
        // the platform.
        var code = await RequestServerSideAccessToken(canceller);
        Log($"Authenticating with GPG | LINK | Linking user_id: {UserId}...");
        await Client.LinkGoogleAsync(session, code, canceller: canceller);
        return true;
    }

    protected override async Task<bool> ProviderUnlink(CancellationToken canceller)
    {
        // Unlink passes this exception on, so the caller has to make sure that there is a session.
        if (Session == null) throw new InvalidOperationException("Session is null. Cannot unlink.");
        Log("Authenticating with GPG | UNLINK | Refreshing server side token...");
        var code = await RequestServerSideAccessToken(canceller);
        Log($"Authenticating with GPG | UNLINK | Unlinking user_id: {UserId}...");
        await Client.UnlinkGoogleAsync(Session, code, canceller: canceller);
        return true;
    }

    /// <summary>
    /// Changes only the local state: after a success the session is kept for the same player and
    /// dropped for another one. LoginServer still has to follow to get a session from the server.
    /// </summary>
    private async Task<bool> GoogleLogin(bool auto, CancellationToken canceller)
    {
        if (!IsSupported)
        {
            LogError("Authenticating with GPG | FAILED | Not supported, skip authorization");
            return false;
        }
        var mode = auto ? "AUTO" : "MANUAL";
        platform.IsLogEnabled = remoteServicesProvider.IsDebugUser();
        Log($"Authenticating with GPG | {mode} | Starting...");
        try
        {
            // A sign-in that returns false becomes an exception, so that it ends in the same catch
            // as the other failures, which clears the flags.
            if (!await (auto ? GoogleLoginAuto(canceller) : GoogleLoginManual(canceller)))
                throw new InvalidOperationException("Unknown error!");
            if (string.IsNullOrWhiteSpace(platform.PlayerId)) throw new InvalidOperationException("user_id is empty");
            // The session belongs to the previous player.
            if (userId != platform.PlayerId) Reset();
            // Must come after the comparison above. Otherwise the ids would always match, and the
            // previous player's session would be used for the new player.
            userId = platform.PlayerId;
            return true;
        }
        catch (Exception error)
        {
            LogError($"Authenticating with GPG | {mode} | FAILED | {error.Message}");
            (IsIdentified, IsLoggedIn) = (false, false);
            // The session object stays, but with IsLoggedIn false LoginServer does not reuse it
            // and asks the server again.
            return false;
        }
    }

    /// <summary>
    /// A player who is already signed in is accepted without a call. Otherwise the sign-in is
    /// silent, while the manual way calls SignIn each time.
    /// </summary>
    private async Task<bool> GoogleLoginAuto(CancellationToken canceller) => platform.IsSignedIn
        || IsSuccess("AUTO", await platform.SignIn(isSilent: true).WaitAsync(canceller));

    /// <summary>
    /// WaitAsync ends only the waiting when the token is cancelled. The platform's own sign-in is
    /// not told to stop.
    /// </summary>
    private async Task<bool> GoogleLoginManual(CancellationToken canceller) =>
        IsSuccess("MANUAL", await platform.SignIn(isSilent: false).WaitAsync(canceller));

    private bool IsSuccess(string mode, PlatformSignInStatus status)
    {
        Log($"Authenticating with GPG | {mode} | {status} | user id: {platform.PlayerId}, username: {platform.PlayerName}");
        return status == PlatformSignInStatus.Success;
    }

    /// <summary>
    /// Does not return a blank code: that case throws, so callers can send the result without a
    /// check.
    /// </summary>
    private async Task<string> RequestServerSideAccessToken(CancellationToken canceller)
    {
        var code = await platform.RequestServerCode().WaitAsync(canceller);
        if (string.IsNullOrWhiteSpace(code))
        {
            const string error = "Token is empty or invalid";
            LogError($"Authenticating with GPG | TOKEN | FAILED: {error}");
            throw new InvalidOperationException(error);
        }
        Log("Authenticating with GPG | TOKEN | SUCCESS");
        return code;
    }
}
