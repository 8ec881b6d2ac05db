using Skirmish.Backend.Nakama;
using Skirmish.Backend.Services;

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

    IRemoteServicesProvider Provider { get; }

    /// <summary>False while no server is configured.</summary>
    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    /// <summary>Null before <see cref="Initialize"/>, as are the two providers.</summary>
    GameServerClient? Client { get; }

    RemoteServicesAuthProviderDeviceId? AuthProviderDevice { get; }
    RemoteServicesAuthProviderAbstract? AuthProviderPlatform { get; }
    RemoteServicesAuthProviderAbstract? CurrentAuthProvider { get; }

    /// <summary>The account of the last log-in, which may have been in an earlier run.</summary>
    string CurrentAccountId { get; }

    /// <summary>The last account record read.</summary>
    NakamaAccount? Account { get; }

    /// <exception cref="InvalidOperationException">Others could read the requests.</exception>
    void Initialize(NakamaConnectionParams connection, RemoteServicesAuthParams authParams);

    /// <summary>
    /// Whether the player has logged in to another account. The first log-in counts if it leads to an existing account, the player
    /// has no progress yet, and the configuration says so.
    /// </summary>
    /// <param name="previousAccountId">Empty if there was no account.</param>
    bool IsAccountChanged(string previousAccountId);

    /// <summary>The log-in at the start of the game.</summary>
    Task<IRemoteServicesLoginResult> LoginAuto();

    /// <summary>Joins a log-in that is already running, unless it forces one at the platform.</summary>
    /// <param name="createAccount">Whether a player without an account gets one.</param>
    /// <param name="forceNativeLogin">Whether to sign in to the platform, also if the player never did.</param>
    /// <param name="breakOnAccountChange">Whether to stop if another player is signed in at the platform.</param>
    Task<IRemoteServicesLoginResult> Login(bool createAccount, bool forceNativeLogin, bool breakOnAccountChange);

    /// <summary>Goes back to the account of this profile. The platform account stays linked to its own.</summary>
    Task<IRemoteServicesLogoutResult> LogoutPlatform();

    /// <summary>Logs in again if the session has expired.</summary>
    /// <exception cref="CrvException">The player is not logged in.</exception>
    Task<NakamaSession> GetSession();

    /// <summary>
    /// Runs a call with the session. If the server refuses the session, logs in again and repeats the call once.
    /// </summary>
    Task<T> WithSession<T>(Func<NakamaSession, Task<T>> call);
}
