using Skirmish.Backend.Accounts;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public abstract class RemoteServicesLoggedOutScreen : AccountMessageScreen;

public sealed class RemoteServicesLoggedOutScreenController(IRemoteServicesManager manager)
    : ConfirmationScreenControllerAbstract<LoggedOutScreen>, IRemoteServicesLoggedOutScreen
{
    protected override void ResultSelectedHandler(bool result) => Login().Forget();

    private async Task Login()
    {
        var isLoggedIn = await Navigation.RunUnderOverlay(manager.LoginManual);
        await Navigation.ReplaceSafe<IRemoteServicesLoginResultScreen, bool>(isLoggedIn);
        await Navigation.WaitHideAndReleaseLazy<IRemoteServicesLoginResultScreen>();
        SetResult(isLoggedIn);
    }
}
