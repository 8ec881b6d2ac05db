/*
 * Runs the log-in, link, unlink and refresh steps, and leaves the actual requests to the Provider
 * methods of the derived classes. Session, IsIdentified and IsLoggedIn are the shared state: Hold
 * sets them after a success, and Reset clears them. LoginServer separates a refusal by the server,
 * which gives false and a RefusalStatus, from other failures, which it throws again. Native
 * log-ins turn their exceptions into false. TryToRefreshSession works from the stored tokens, so
 * it needs no earlier log-in in this run.
 */
using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>The steps that all ways of logging in have in common.</summary>
public abstract class RemoteServicesAuthProviderAbstract(GameServerClient client, IRemoteServicesStorage storage)
    : IRemoteServicesAuthProvider
{
    private const int GrpcNotFound = 5;

    public abstract string UserId { get; }
    public virtual string UserName => UserId;
    public abstract bool IsSupported { get; }
    public abstract RemoteServicesPlatformType PlatformType { get; }

    public NakamaSession? Session { get; protected set; }
    /// <summary>
    /// True together with IsLoggedIn while a session is held. True alone after a log-in that ended
    /// in 404 or a refresh that ended in 401: the server has answered, but another step is needed
    /// before there is a session.
    /// </summary>
    public bool IsIdentified { get; protected set; }
    /// <summary>
    /// Becomes true only in Hold, together with a session, so a logged-in provider has one. Derived
    /// classes may set it to false to force a new authentication.
    /// </summary>
    public bool IsLoggedIn { get; protected set; }

    /// <summary>The HTTP status with which the server has refused the last log-in, or 0.</summary>
    public int RefusalStatus { get; private set; }

    protected GameServerClient Client => client;
    protected IRemoteServicesStorage Storage => storage;

    /// <summary>
    /// An error counts as missing credentials, so callers need no catch for the provider's check.
    /// </summary>
    public virtual async Task<bool> CheckNativeCredentialsState()
    {
        Log("LOGIN NATIVE | Checking native credentials state...");
        try { return await ProviderCheckNativeCredentialsState(); }
        catch (Exception error)
        {
            LogError($"LOGIN NATIVE | Failed to check native credentials state, error occured: {error}");
            return false;
        }
    }

    /// <summary>
    /// Clears only the state in memory. The stored tokens and RefusalStatus stay, so
    /// TryToRefreshSession can still restore a session.
    /// </summary>
    public virtual void Reset() => (Session, IsIdentified, IsLoggedIn) = (null, false, false);

    public virtual Task<bool> LoginNativeManual(CancellationToken canceller = default) => LoginNative(
        "LOGIN NATIVE | Try to native login...", "LOGIN NATIVE | Native login failed", ProviderLoginNativeManual, canceller);

    public virtual Task<bool> LoginNativeAuto(CancellationToken canceller = default) => LoginNative(
        "LOGIN NATIVE AUTO | Try to login native automatic...", "LOGIN NATIVE AUTO | Automatic native login failed",
        ProviderLoginNativeAuto, canceller);

    /// <summary>
    /// Returns true with a session and false if the server has refused. It throws if there was no
    /// usable answer, for example after a cancellation, so callers must handle both false and
    /// exceptions.
    /// </summary>
    public virtual async Task<bool> LoginServer(
        bool createAccount, int refreshTokenExpirySeconds, CancellationToken canceller = default)
    {
        // Both checks are needed: a session can still be within its time after a derived class has
        // set IsLoggedIn to false.
        if (IsLoggedIn && IsSessionValid(refreshTokenExpirySeconds))
        {
            Log("LOGIN SERVER | Session is still valid. No need to authenticate");
            return true;
        }
        Log("LOGIN SERVER | Try to authenticate...");
        // Cleared first, so that an attempt without an answer does not show the status of an
        // earlier one.
        RefusalStatus = 0;
        try
        {
            Hold(await ProviderLoginServer(createAccount, canceller));
            Log($"LOGIN SERVER | Authenticated with result: {IsLoggedIn}");
            return true;
        }
        catch (Exception error)
        {
            (IsIdentified, IsLoggedIn) = (false, false);
            if (error is RetryExceededException) DevLog.LogException(error);
            // A lost connection or a cancellation says nothing about the credentials, so it is
            // thrown again instead of being reported as a refusal.
            if (FindRefusal(error) is not { } refusal) throw;
            RefusalStatus = refusal.StatusCode;
            // For example, an unknown device id with createAccount false gives 404: IsIdentified
            // becomes true and IsLoggedIn stays false. After a 401 both are false.
            IsIdentified = refusal.StatusCode == 404;
            Log($"LOGIN SERVER | Authentication failed with status code: {refusal.StatusCode}");
            return false;
        }
    }

    /// <summary>
    /// The session can come from another provider. Once the link succeeds, this provider holds it
    /// too and counts as logged in. Exceptions from ProviderLink go to the caller.
    /// </summary>
    public virtual async Task<bool> Link(NakamaSession session, CancellationToken canceller = default)
    {
        if (!await ProviderLink(session, canceller)) return false;
        Hold(session);
        return true;
    }

    public virtual async Task<bool> Unlink(CancellationToken canceller = default)
    {
        if (!await ProviderUnlink(canceller)) return false;
        // Only after a success, because ProviderUnlink needs the session and a failed unlink must
        // leave the player logged in.
        Reset();
        return true;
    }

    /// <summary>
    /// Returns false if there are no usable tokens or the server reports an API error. Other
    /// exceptions, such as a cancellation, go to the caller.
    /// </summary>
    public virtual async Task<bool> TryToRefreshSession(CancellationToken canceller = default)
    {
        if (RestoreSession() is not { } session)
        {
            Log("Session can't be refreshed. Session not found");
            return false;
        }
        try
        {
            // Thrown inside the try, so the switch takes the same path as a real 401: IsIdentified
            // becomes true and the result is false.
            if (RemoteServices.RefreshSessionThrow401)
                throw new NakamaApiException(401, "", -1, new ApiResponseException(401, "fake 401", ""));
            // The return value is not used. The session passed in is the object that is held and
            // whose tokens are stored below.
            await Client.SessionRefreshAsync(session, canceller: canceller);
            Hold(session);
            // Both tokens are stored together, because RestoreSession builds the session from the
            // pair.
            Storage.SetAuthToken(PlatformType, session.AuthToken);
            Storage.SetAuthRefreshToken(PlatformType, session.RefreshToken);
            Log("Session refreshed successfully");
            return true;
        }
        catch (NakamaApiException error)
        {
            // A 401 refuses the tokens, so the player has to log in again. Another status, such as
            // 500, leaves IsIdentified false.
            IsIdentified = error.StatusCode == 401;
            var reason = (error.InnerException as ApiResponseException)?.Reason;
            Log($"LOGIN SERVER | Authentication failed with status code: {error.StatusCode}, {reason}");
            return false;
        }
    }

    public virtual void Dispose() { }

    /// <summary>
    /// Implementations report a failure by throwing, with the server's response as the inner
    /// exception, because LoginServer reads the status from there.
    /// </summary>
    protected abstract Task<NakamaSession> ProviderLoginServer(bool createAccount, CancellationToken canceller);
    protected abstract Task<bool> ProviderLoginNativeManual(CancellationToken canceller);
    protected abstract Task<bool> ProviderLoginNativeAuto(CancellationToken canceller);
    protected abstract Task<bool> ProviderLink(NakamaSession session, CancellationToken canceller);
    protected abstract Task<bool> ProviderUnlink(CancellationToken canceller);
    protected abstract Task<bool> ProviderCheckNativeCredentialsState();

    /// <summary>Logs in with a secret that only this profile knows.</summary>
    protected async Task<NakamaSession> AuthenticateDevice(string deviceId, bool createAccount, CancellationToken canceller)
    {
        try { return await client.AuthenticateDeviceAsync(deviceId, createAccount, canceller: canceller); }
        // An unknown device id returns 404, so a 401 means that the server key is wrong.
        catch (NakamaApiException error) when (error.StatusCode == 401)
        {
            ServerProblems.Report("It refuses the server key of this game.");
            // Thrown again so that LoginServer still records the 401 as RefusalStatus.
            throw;
        }
    }

    protected static void Log(string message) => DevLog.Log(RemoteServices.Tag, message);
    protected static void LogError(string message) => DevLog.LogError(RemoteServices.Tag, message);

    /// <summary>The server's first response among all attempts. Null if there was none, or only a proxy's 404.</summary>
    private static ApiResponseException? FindRefusal(Exception error) =>
        (error is RetryExceededException attempts ? attempts.Errors : [error.InnerException!]).OfType<ApiResponseException>()
            .FirstOrDefault(refusal => refusal is not (
                { StatusCode: NakamaWebRequestAdapter.NoAnswer } or { StatusCode: 404, GrpcStatusCode: not GrpcNotFound }));

    /// <summary>
    /// A cancellation also ends as false, so a caller that must tell it from a failure has to check
    /// its token.
    /// </summary>
    private static async Task<bool> LoginNative(
        string startMessage, string failMessage, Func<CancellationToken, Task<bool>> login, CancellationToken canceller)
    {
        Log(startMessage);
        try { return await login(canceller); }
        catch (Exception error)
        {
            Log($"{failMessage}: {error.Message}");
            return false;
        }
    }

    private bool IsSessionValid(int refreshTokenExpirySecond) => Session?.IsValidFor(refreshTokenExpirySecond) == true;

    private NakamaSession? RestoreSession()
    {
        if (Storage.GetAuthToken(PlatformType) is not { Length: > 0 } token) return null;
        // A stored token that cannot be read counts as no token, so the player logs in again
        // instead of seeing an error.
        try { return new NakamaSession(token, Storage.GetAuthRefreshToken(PlatformType), created: false); }
        catch (CrvException) { return null; }
    }

    private void Hold(NakamaSession session) => (Session, IsIdentified, IsLoggedIn) = (session, true, true);
}
