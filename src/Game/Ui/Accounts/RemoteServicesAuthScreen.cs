/*
 * Passes clicks on three buttons on as events for a controller. Nothing here connects the buttons
 * to the protected handlers, so derived screens have to. They also decide in Setup what a
 * signed-in player sees.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

/// <summary>Offers the player to sign in, or out if signed in.</summary>
public abstract class RemoteServicesAuthScreen : ScreenAbstract
{
    public Button buttonClose = null!, buttonLogin = null!, buttonLogout = null!;

    public event Action? CloseButtonClick, LoginButtonClick, LogoutButtonClick;

    public abstract void Setup(bool isAuthenticated);

    protected void CloseButtonClickHandler() => CloseButtonClick?.Invoke();
    protected void LoginButtonHandler() => LoginButtonClick?.Invoke();
    protected void LogoutButtonHandler() => LogoutButtonClick?.Invoke();
}
