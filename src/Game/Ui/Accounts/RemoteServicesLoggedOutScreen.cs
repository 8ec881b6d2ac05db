using Skirmish.Backend.Accounts;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Navigation.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesLoggedOutScreen : AccountMessageScreen
{
    public override void OnShow()
    {
        base.OnShow();
        Show(AUTHENTICATION_LOGGED_OUT_HEADER, AUTHENTICATION_LOGGED_OUT_DESCRIPTION, AUTHENTICATION_LOGGED_OUT_BUTTON);
    }
}

public sealed class RemoteServicesLoggedOutScreenController(IRemoteServicesManager manager)
    : ConfirmationScreenControllerAbstract<RemoteServicesLoggedOutScreen>, IRemoteServicesLoggedOutScreen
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
