using Skirmish.Backend.Accounts.Login;

namespace Skirmish.Backend.Accounts;

/// <summary>The screens in which the player signs in and out.</summary>
public interface IAccountScreens
{
    /// <summary>Lets a developer choose the game server.</summary>
    Task<IRemoteServicesConnection> ShowDebugConnection(
        IRemoteServicesConnection proposed, IReadOnlyList<IRemoteServicesConnection> available);

    /// <summary>Lets a developer try each way of logging in.</summary>
    Task ShowDebugAuth();

    /// <summary>Returns whether the player has signed in or out.</summary>
    Task<bool> ShowAccount();

    /// <summary>
    /// Tells the player that another platform account is signed in. Returns whether the player has signed in again.
    /// </summary>
    Task<bool> ShowLoggedOut();

    /// <summary>Asks whether to start with a new log-in, because the stored one cannot be read.</summary>
    Task<bool> ConfirmNewLogin();
}
