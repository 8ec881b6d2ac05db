using Skirmish.Backend.Accounts.Login;
using Skirmish.Framework.Parameters;

namespace Skirmish.Backend.Accounts;

/// <summary>The player's account as the game's screens see it.</summary>
public interface IRemoteServicesManager : IDisposable
{
    /// <summary>
    /// Raised after the player has signed in or out or a cloud save has replaced the progress, once the screens have closed, with
    /// whether the account is still the same.
    /// </summary>
    event Action<bool>? AuthSuccess;

    /// <summary>Whether the player is signing in at the moment.</summary>
    bool IsLoggingIn { get; }

    /// <summary>Whether the player is signing out at the moment.</summary>
    bool IsLoggingOut { get; }

    IRemoteServicesConfig Config { get; }

    /// <summary>Null if no game server is configured.</summary>
    IRemoteServicesConnection? CurrentConnection { get; }

    bool IsPlatformAuthenticated { get; }
    bool IsPlatformAuthenticationSupported { get; }

    /// <summary>
    /// Whether the account is known to belong also to this computer, which then keeps it after the player has signed out.
    /// </summary>
    bool IsAccountOfComputer { get; }

    /// <summary>Whether the player signs in with <see cref="LoginEmail"/> instead of <see cref="LoginManual"/>.</summary>
    bool NeedsPassword { get; }

    /// <summary>Connects to the game server, which a developer chooses first, and prepares the cloud save.</summary>
    /// <param name="authParams">Which log-ins are allowed.</param>
    /// <param name="parameters">Passed to the cloud save.</param>
    /// <exception cref="InvalidOperationException">There is no server.</exception>
    Task Initialize(IRemoteServicesAuthParams authParams, params IParameter[] parameters);

    /// <summary>Logs in and starts the first sync. Waits for both only briefly.</summary>
    Task Startup(params IParameter[] parameters);

    /// <summary>
    /// Prepares the log-in for a visit of the main menu. Returns false if the player was signed out and has been told so.
    /// </summary>
    Task<bool> ActivateAuth();

    /// <summary>Opens the account screen if it is not open.</summary>
    Task Authenticate();

    /// <summary>
    /// Signs in to the platform account and synchronizes the progress. Returns whether the player is signed in.
    /// </summary>
    Task<bool> LoginManual();

    /// <summary>Like <see cref="LoginManual"/>, with what the player has typed.</summary>
    Task<EmailLoginResult> LoginEmail(EmailCredentials credentials);

    /// <summary>Goes back to the account of this computer. Returns whether the player is signed out.</summary>
    Task<bool> LogoutManual();
}
