using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;
using Skirmish.Framework.Logging;

namespace Skirmish.Backend.Accounts.Login;

/// <summary>
/// The game's log-in at the game server. The player is logged in with the secret of this profile or with a platform account.
/// </summary>
public interface IRemoteServices : IDisposable
{
    event Action<IRemoteServicesLoginResult>? LoggedIn;
    event Action<IRemoteServicesLogoutResult>? LoggedOut;

    /// <summary>Raised when the platform's player is not the one who logged in before, and the log-in was stopped.</summary>
    event Action? AccountChanged;

    /// <summary>Null before <see cref="Initialize"/>, as are the providers of log-ins.</summary>
    GameServerClient? Client { get; }

    IRemoteServicesProvider Provider { get; }
    IRemoteServicesAuthProvider? AuthProviderDevice { get; }
    IRemoteServicesAuthProvider? AuthProviderPlatform { get; }
    IRemoteServicesAuthProvider? CurrentAuthProvider { get; }

    /// <summary>The account of the last log-in, which may have been in an earlier run.</summary>
    string CurrentAccountId { get; }

    /// <summary>False while no server is configured.</summary>
    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    /// <summary>Whether the player uses the platform account, also while its session is renewed.</summary>
    bool IsPlatformLoggedIn { get; }

    /// <param name="connectionParams">How to reach the server.</param>
    /// <param name="authParams">Which log-ins are allowed.</param>
    /// <param name="adapter">Sends the client's messages; by default the engine's web requests.</param>
    void Initialize(
        IRemoteServicesConnectionParams connectionParams, IRemoteServicesAuthParams authParams, IHttpAdapter? adapter = null);

    /// <summary>Logs in again if the session has expired. Returns null if the player is not logged in.</summary>
    Task<NakamaSession?> GetSession();

    /// <summary>The log-in at the start of the game.</summary>
    Task<IRemoteServicesLoginResult> LoginAuto();

    /// <summary>Joins a log-in that is already running, unless it forces one at the platform.</summary>
    /// <param name="createAccount">Whether a player without an account gets one.</param>
    /// <param name="forceNativeLogin">Whether to sign in to the platform, also if the player never did.</param>
    /// <param name="breakOnAccountChange">Whether to stop if another player is signed in at the platform.</param>
    Task<IRemoteServicesLoginResult> Login(bool createAccount, bool forceNativeLogin, bool breakOnAccountChange);

    /// <summary>Signs in as the player asks, if <see cref="AuthProviderPlatform"/> is for e-mail addresses.</summary>
    /// <exception cref="OperationCanceledException"><see cref="CancelLogin"/> was called before it began.</exception>
    Task<EmailLoginResult> LoginEmail(EmailCredentials credentials);

    /// <summary>
    /// Ends the log-in or log-out that the player has asked for. A reply that arrives later changes nothing.
    /// </summary>
    void CancelLogin();

    /// <summary>Whether a log-in is waiting for input from the player.</summary>
    bool IsAskingPlayer { get; }

    /// <summary>Goes back to the account of this profile. The platform account stays linked to its own.</summary>
    Task<IRemoteServicesLogoutResult> LogoutPlatform();

    /// <summary>The last account record read.</summary>
    NakamaAccount? Account { get; }

    /// <summary>
    /// Runs a call with the session. If the server refuses the session, logs in again and repeats the call once.
    /// </summary>
    /// <exception cref="CrvException">The player is not logged in.</exception>
    Task<T> WithSession<T>(Func<NakamaSession, Task<T>> call);
}

public static class RemoteServicesExtensions
{
    /// <summary>Stores the game's language in the account if it differs there.</summary>
    public static async Task UpdateLangTag(this IRemoteServices services)
    {
        try
        {
            var langTag = services.Provider.GetUserLangTag();
            // The account that was read last can be the previous one, whose name must not reach this one.
            if (services is { Account.User: { } user, CurrentAuthProvider.Session: { } session } && user.Id == session.UserId
                && user.LangTag != langTag)
                await services.Client!.UpdateAccountAsync(session, user.Username, langTag: langTag);
        }
        catch (Exception error) { DevLog.LogError(RemoteServices.Tag, error.Message); }
    }

    /// <exception cref="CrvException">The player is not logged in.</exception>
    public static async Task<NakamaSession> GetRequiredSession(this IRemoteServices services) =>
        await services.GetSession() ?? throw new LoggedOutException();

    private sealed class LoggedOutException() : CrvException("The player is not logged in."), ITemporaryError;
}
