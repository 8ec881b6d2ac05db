using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>One way to log in to the game server, and the session obtained that way.</summary>
/// <param name="client">Sends the requests.</param>
/// <param name="storage">The ids and secrets of the player.</param>
/// <param name="sessionMargin">A session that expires within this time, in seconds, is replaced.</param>
public abstract class RemoteServicesAuthProviderAbstract(
    GameServerClient client, RemoteServicesStorage storage, int sessionMargin)
{
    /// <summary>Identifies the player in logs and analytics. It cannot log anyone in.</summary>
    public abstract string UserId { get; }

    public abstract bool IsSupported { get; }
    public abstract RemoteServicesPlatformType PlatformType { get; }

    public NakamaSession? Session { get; private set; }
    public bool IsLoggedIn { get; private set; }

    /// <summary>Whether the server knows this player or has answered that no account exists.</summary>
    public bool IsIdentified { get; private set; }

    public bool IsSessionValid =>
        Session is { HasRefreshExpired: false } session && !session.WillExpire(DateTime.UtcNow.AddSeconds(sessionMargin));

    protected GameServerClient Client => client;
    protected RemoteServicesStorage Storage => storage;

    /// <summary>Keeps a session that is still valid. Returns false if the server refuses; other errors are thrown.</summary>
    public async Task<bool> LoginServer(bool createAccount, CancellationToken canceller)
    {
        if (IsLoggedIn && IsSessionValid)
        {
            Log("LOGIN SERVER | Session is still valid. No need to authenticate");
            return true;
        }
        Log("LOGIN SERVER | Try to authenticate...");
        (IsIdentified, IsLoggedIn) = (false, false);
        try
        {
            Hold(await ProviderLoginServer(createAccount, canceller));
            Log($"LOGIN SERVER | Authenticated with result: {IsLoggedIn}");
        }
        catch (NakamaApiException error)
        {
            IsIdentified = error.StatusCode == 404;
            Log($"LOGIN SERVER | Authentication failed with status code: {error.StatusCode}");
        }
        return IsLoggedIn;
    }

    /// <summary>Continues the session of the previous run.</summary>
    public async Task<bool> TryToRefreshSession()
    {
        if (RestoreSession() is not { } session)
        {
            Log("Session can't be refreshed. Session not found");
            return false;
        }
        try
        {
            if (RemoteServicesCheats.Current.RefreshSessionThrow401) throw new NakamaApiException(401, "fake 401", -1);
            await Client.SessionRefreshAsync(session);
            Hold(session);
            StoreTokens();
            Log("Session refreshed successfully");
            return true;
        }
        catch (NakamaApiException error)
        {
            IsIdentified = error.StatusCode == 401;
            Log($"LOGIN SERVER | Authentication failed with status code: {error.StatusCode}, {error.Contents}");
            return false;
        }
    }

    /// <summary>Adds this way of logging in to the account of the session.</summary>
    public async Task<bool> Link(NakamaSession session, CancellationToken canceller)
    {
        if (!await ProviderLink(session, canceller)) return false;
        Hold(session);
        return true;
    }

    /// <summary>Removes this way of logging in from the account. Returns false without a session.</summary>
    public async Task<bool> Unlink(CancellationToken canceller = default)
    {
        if (Session == null)
        {
            DevLog.LogError(RemoteServices.Tag, "Cannot unlink, no active session.");
            return false;
        }
        await ProviderUnlink(Session, canceller);
        Reset();
        return true;
    }

    /// <summary>Signs in at the platform without a question to the player.</summary>
    public Task<bool> LoginNativeAuto() => LoginNative(
        "LOGIN NATIVE AUTO | Try to login native automatic...", "LOGIN NATIVE AUTO | Automatic native login failed",
        ProviderLoginNativeAuto);

    /// <summary>Lets the player sign in at the platform.</summary>
    public Task<bool> LoginNativeManual() => LoginNative(
        "LOGIN NATIVE | Try to native login...", "LOGIN NATIVE | Native login failed", ProviderLoginNativeManual);

    /// <summary>Whether the platform's player is the one who logged in before.</summary>
    public bool CheckNativeCredentialsState()
    {
        Log("LOGIN NATIVE | Checking native credentials state...");
        return ProviderCheckNativeCredentialsState();
    }

    public void Reset() => (Session, IsIdentified, IsLoggedIn) = (null, false, false);

    /// <summary>Keeps the tokens of the session for the next run, or deletes them if the player is not logged in.</summary>
    public void StoreTokens()
    {
        var session = IsLoggedIn ? Session : null;
        Storage.SetAuthToken(PlatformType, session?.AuthToken ?? "");
        Storage.SetAuthRefreshToken(PlatformType, session?.RefreshToken ?? "");
    }

    protected abstract Task<NakamaSession> ProviderLoginServer(bool createAccount, CancellationToken canceller);
    protected abstract Task<bool> ProviderLink(NakamaSession session, CancellationToken canceller);
    protected abstract Task ProviderUnlink(NakamaSession session, CancellationToken canceller);

    protected virtual Task<bool> ProviderLoginNativeAuto() => Task.FromResult(true);
    protected virtual Task<bool> ProviderLoginNativeManual() => Task.FromResult(true);
    protected virtual bool ProviderCheckNativeCredentialsState() => true;

    protected static void Log(string message) => DevLog.Log(RemoteServices.Tag, message);

    private static async Task<bool> LoginNative(string startMessage, string failMessage, Func<Task<bool>> login)
    {
        Log(startMessage);
        try { return await login(); }
        catch (Exception error)
        {
            Log($"{failMessage}: {error.Message}");
            return false;
        }
    }

    private NakamaSession? RestoreSession()
    {
        if (Storage.GetAuthToken(PlatformType) is not { Length: > 0 } token) return null;
        try { return new NakamaSession(token, Storage.GetAuthRefreshToken(PlatformType), created: false); }
        catch (CrvException) { return null; }
    }

    private void Hold(NakamaSession session) => (Session, IsIdentified, IsLoggedIn) = (session, true, true);
}
