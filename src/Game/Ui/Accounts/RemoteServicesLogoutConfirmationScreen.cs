using Skirmish.Ui.Toolkit.Navigation.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

public sealed class RemoteServicesLogoutConfirmationScreen : AccountMessageScreen
{
    public override void OnShow()
    {
        base.OnShow();
        Show(LOGOUT_CONFIRMATION_HEADER_TEXT, LOGOUT_CONFIRMATION_IOS_DESCRIPTION_TEXT, AUTHENTICATION_LOGOUT_BUTTON_TEXT,
            CONFIRMATION_BUTTON_CANCEL);
    }
}

public sealed class RemoteServicesLogoutConfirmationScreenController
    : ConfirmationScreenControllerAbstract<RemoteServicesLogoutConfirmationScreen>, IRemoteServicesLogoutConfirmationScreen;
