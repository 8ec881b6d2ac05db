using Skirmish.Backend.Accounts;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesAuthScreenController(IRemoteServicesManager manager)
    : AsyncResultScreenControllerAbstract<AuthenticateScreen, bool>, IRemoteServicesAuthScreen
{
    private string platformName = "";

    public void SetData(AccountProfile data)
    {
        platformName = data.PlatformName;
        Screen.ShowProfile(data);
    }

    public override void OnShow()
    {
        base.OnShow();
        Screen.Setup(manager.IsPlatformAuthenticated);
    }

    public override void OnFocus()
    {
        Screen.CloseButtonClick += CloseButtonHandler;
        Screen.LoginButtonClick += LoginButtonHandler;
        Screen.LogoutButtonClick += LogoutButtonHandler;
    }

    public override void OnBlur()
    {
        Screen.CloseButtonClick -= CloseButtonHandler;
        Screen.LoginButtonClick -= LoginButtonHandler;
        Screen.LogoutButtonClick -= LogoutButtonHandler;
    }

    public override bool BackHandler()
    {
        if (base.BackHandler()) CloseButtonHandler();
        return false;
    }

    private void CloseButtonHandler() => Close(false).Forget();
    private void LoginButtonHandler() => Login().Forget();
    private void LogoutButtonHandler() => Logout().Forget();

    private async Task Login()
    {
        var isLoggedIn = !manager.NeedsPassword && await Navigation.RunUnderOverlay(manager.LoginManual);
        // The server can also have refused the log-in without a password.
        if (manager.NeedsPassword)
        {
            var form = await Navigation.PushSafe<IEmailLoginScreen, string>(platformName, releaseOnHide: true);
            if (!await form.Result) return;
            isLoggedIn = true;
        }
        await ShowResult<IRemoteServicesLoginResultScreen>(isLoggedIn);
    }

    private async Task Logout()
    {
        var confirmation = await Navigation.PushSafe<IRemoteServicesLogoutConfirmationScreen>(releaseOnHide: true);
        if (!await confirmation.Result) return;
        var isLoggedOut = await Navigation.RunUnderOverlay(manager.LogoutManual);
        await ShowResult<IRemoteServicesLogoutResultScreen>(isLoggedOut);
    }

    private async Task ShowResult<TScreen>(bool isSuccessful) where TScreen : IScreen
    {
        await Navigation.PushSafe<TScreen, bool>(isSuccessful, releaseOnHide: true);
        await Navigation.WaitEvent<TScreen>(ScreenState.Hide);
        await Close(isSuccessful);
    }
}
