using Skirmish.Backend.Accounts.Login;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.Accounts;

/// <summary>Shows the account, and lets the player sign in or out.</summary>
public interface IRemoteServicesAuthScreen : IScreen, IScreenData<AccountProfile>
{
    /// <summary>Whether the player has signed in or out.</summary>
    Task<bool> Result { get; }
}

/// <summary>Lets the player sign in with an e-mail address. The data is the address that the player has used last.</summary>
public interface IEmailLoginScreen : IScreen, IScreenData<string>
{
    /// <summary>Whether the player has signed in.</summary>
    Task<bool> Result { get; }
}

/// <summary>Tells the player that another platform account is signed in.</summary>
public interface IRemoteServicesLoggedOutScreen : IScreen
{
    /// <summary>Whether the player has signed in again.</summary>
    Task<bool> Result { get; }
}

/// <summary>The data is whether the account also belongs to this computer, so that the same game goes on.</summary>
public interface IRemoteServicesLogoutConfirmationScreen : IScreen, IScreenData<bool>
{
    Task<bool> Result { get; }
}

/// <summary>Asks whether to start with a new log-in, because the stored one cannot be read.</summary>
public interface ILostLoginScreen : IScreen
{
    Task<bool> Result { get; }
}

/// <summary>The data is whether the player is signed in.</summary>
public interface IRemoteServicesLoginResultScreen : IScreen, IScreenData<bool>;

/// <summary>The data is whether the player is signed out.</summary>
public interface IRemoteServicesLogoutResultScreen : IScreen, IScreenData<bool>;

/// <summary>Covers the game while the server is busy.</summary>
public interface IRemoteServicesOverlayScreen : IScreen;

/// <summary>Lets a developer choose the game server.</summary>
public interface IRemoteServicesDefineConnectionScreen : IScreen, IScreenData<RemoteServicesDefineConnectionScreenData>
{
    Task<IRemoteServicesConnection> AwaitResult { get; }
}

/// <summary>Lets a developer try each way of logging in.</summary>
public interface IRemoteServicesDefineAuthScreen : IScreen
{
    /// <summary>Completes when the developer continues.</summary>
    Task AwaitResult { get; }
}
