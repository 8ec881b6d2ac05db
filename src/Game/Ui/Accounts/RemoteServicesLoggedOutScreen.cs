/*
 * Leads a logged-out player through a manual log-in: it runs under an overlay, the result screen
 * replaces this one, and the controller completes only after that screen has been hidden.
 */
using Skirmish.Backend.Accounts;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public abstract class RemoteServicesLoggedOutScreen : AccountMessageScreen;

public sealed class RemoteServicesLoggedOutScreenController(IRemoteServicesManager remoteServicesManager)
    : ConfirmationScreenControllerAbstract<LoggedOutScreen>, IRemoteServicesLoggedOutScreen
{
    /// <summary>
    /// The selected value is not read: either answer starts the log-in.
    /// </summary>
    protected override void ResultSelectedHandler(bool result) => Login().Forget();

    private async Task Login()
    {
        Navigation.WarmupScreen<IRemoteServicesLoginResultScreen>().Forget();
        var isLoggedIn = await Navigation.RunUnderOverlay(remoteServicesManager.LoginManual);
        await Navigation.ReplaceSafe<IRemoteServicesLoginResultScreen, bool>(isLoggedIn);
        await Navigation.WaitHideAndReleaseLazy<IRemoteServicesLoginResultScreen>();
        SetResult(isLoggedIn);
    }
}
