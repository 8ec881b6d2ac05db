/*
 * Chooses the localization keys for the account dialogs and leaves the display to the inherited
 * Show. The logged-out dialog does this in OnShow, as its texts are fixed. The others wait for
 * SetData, because the flag passed there decides which description applies.
 */
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

// Outside Android, the texts for iOS apply.

public sealed class LoggedOutScreen : RemoteServicesLoggedOutScreen
{
    public override void OnShow()
    {
        base.OnShow();
        Show(AUTHENTICATION_LOGGED_OUT_HEADER, AUTHENTICATION_LOGGED_OUT_DESCRIPTION, AUTHENTICATION_LOGGED_OUT_BUTTON);
    }
}

public sealed class LogoutConfirmationScreen : RemoteServicesLogoutConfirmationScreen
{
    /// <summary>
    /// If the account also belongs to this computer, the same game goes on after the log-out, so
    /// the description says that instead of the usual text.
    /// </summary>
    public void SetData(bool isAccountOfComputer) => Show(LOGOUT_CONFIRMATION_HEADER_TEXT,
        isAccountOfComputer ? "logout_confirmation_same_game" : LOGOUT_CONFIRMATION_IOS_DESCRIPTION_TEXT,
        CONFIRMATION_BUTTON_CONTINUE, CONFIRMATION_BUTTON_CANCEL);
}

public sealed class LoginResultScreen : RemoteServicesLoginResultScreen
{
    public override void SetData(bool isSuccessful)
    {
        base.SetData(isSuccessful);
        Show(isSuccessful, LOGIN_IOS_SUCCESS_DESCRIPTION_TEXT, LOGIN_IOS_FAIL_DESCRIPTION_TEXT);
    }
}

public sealed class LogoutResultScreen : RemoteServicesLogoutResultScreen
{
    public override void SetData(bool isSuccessful)
    {
        base.SetData(isSuccessful);
        Show(isSuccessful, LOGOUT_IOS_SUCCESS_DESCRIPTION_TEXT, LOGOUT_IOS_FAIL_DESCRIPTION_TEXT);
    }
}
