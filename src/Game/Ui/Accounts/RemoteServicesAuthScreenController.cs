/*
 * Drives the screen for signing in and out. A click runs Login or Logout, which shows the outcome
 * on a result screen and then closes this one with it. Clicks count only while the screen has the
 * focus, but the watch on the session runs from show to hide. SetData has to come before a log-in,
 * which hands platformName to the e-mail form.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesAuthScreenController(IRemoteServicesManager remoteServicesManager)
    : AsyncResultScreenControllerAbstract<AuthenticateScreen, bool>, IRemoteServicesAuthScreen
{
    private string platformName = "";
    private IDisposable? authentication;

    public void SetData(AccountProfile data)
    {
        platformName = data.PlatformName;
        Screen.ShowProfile(data);
    }

    public override void OnShow()
    {
        base.OnShow();
        // Follows a session that ends meanwhile, but not the player's own sign-in or sign-out, after which this screen closes.
        authentication = Frames.Watch(() => remoteServicesManager.IsPlatformAuthenticated)
            .Where(_ => State != ScreenState.Blur).Subscribe(Screen.Setup);
        // The screens warmed up here are released in OnHide, so a change to one list needs the
        // same change in the other.
        Navigation.WarmupScreen<IRemoteServicesLoginResultScreen>().Forget();
        Navigation.WarmupScreen<IRemoteServicesLogoutResultScreen>().Forget();
        Navigation.WarmupScreen<IRemoteServicesLogoutConfirmationScreen>().Forget();
    }

    public override void OnHide()
    {
        // Otherwise the watch would go on calling Setup after the screen is hidden, and the next
        // showing would add a second one.
        authentication?.Dispose();
        Navigation.ReleaseScreen<IRemoteServicesLoginResultScreen>();
        Navigation.ReleaseScreen<IRemoteServicesLogoutResultScreen>();
        Navigation.ReleaseScreen<IRemoteServicesLogoutConfirmationScreen>();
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
        // The base decides whether back works now. Closing is done here and yields false, like the
        // close button.
        if (base.BackHandler()) CloseButtonHandler();
        return false;
    }

    private void CloseButtonHandler() => Close(false).Forget();
    private void LoginButtonHandler() => Login().Forget();
    private void LogoutButtonHandler() => Logout().Forget();

    private async Task Login()
    {
        // If a password is needed, && skips LoginManual and the form below logs in instead. The
        // property is read again afterwards because the call can change it.
        var isLoggedIn = !remoteServicesManager.NeedsPassword && await Navigation.RunUnderOverlay(remoteServicesManager.LoginManual);
        // The server can also have refused the log-in without a password.
        if (remoteServicesManager.NeedsPassword)
        {
            var form = await Navigation.PushSafe<IEmailLoginScreen, string>(platformName, releaseOnHide: true);
            // Leaving the form returns to this screen without a result being shown.
            if (!await form.Result) return;
            isLoggedIn = true;
        }
        await ShowResult<IRemoteServicesLoginResultScreen>(isLoggedIn);
    }

    private async Task Logout()
    {
        var confirmation = await Navigation.PushSafe<IRemoteServicesLogoutConfirmationScreen, bool>(
            remoteServicesManager.IsAccountOfComputer);
        // Declining keeps the session and leaves this screen open.
        if (!await confirmation.Result) return;
        var isLoggedOut = await Navigation.RunUnderOverlay(remoteServicesManager.LogoutManual);
        await ShowResult<IRemoteServicesLogoutResultScreen>(isLoggedOut);
    }

    private async Task ShowResult<TScreen>(bool isSuccessful) where TScreen : IScreen
    {
        await Navigation.PushSafe<TScreen, bool>(isSuccessful);
        await Navigation.WaitEvent<TScreen>(ScreenState.Hide);
        // True means that the log-in or log-out worked, not that the player is signed in. A
        // failure yields the same false as the close button.
        await Close(isSuccessful);
    }
}
