using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

/// <summary>Offers the player to sign in, or out if signed in.</summary>
public abstract class RemoteServicesAuthScreen : ScreenAbstract
{
    public Button closeButton = null!, loginButton = null!, logoutButton = null!;

    public event Action? CloseButtonClick, LoginButtonClick, LogoutButtonClick;

    public virtual void Setup(bool isAuthenticated)
    {
        loginButton.Object.SetActive(!isAuthenticated);
        logoutButton.Object.SetActive(isAuthenticated);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        closeButton.OnClick.Subscribe(_ => CloseButtonClick?.Invoke()).UntilDisabled(this);
        loginButton.OnClick.Subscribe(_ => LoginButtonClick?.Invoke()).UntilDisabled(this);
        logoutButton.OnClick.Subscribe(_ => LogoutButtonClick?.Invoke()).UntilDisabled(this);
    }
}
