using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

// Outside Android, the texts for iOS apply.

/// <summary>Tells the player that another platform account is signed in. Yields whether to sign in again.</summary>
public sealed class LoggedOutScreen : AccountMessageScreen
{
    public override void OnShow()
    {
        base.OnShow();
        Show(AUTHENTICATION_LOGGED_OUT_HEADER, AUTHENTICATION_LOGGED_OUT_DESCRIPTION, AUTHENTICATION_LOGGED_OUT_BUTTON);
    }
}

public sealed class LogoutConfirmationScreen : AccountMessageScreen
{
    public override void OnShow()
    {
        base.OnShow();
        Show(LOGOUT_CONFIRMATION_HEADER_TEXT, LOGOUT_CONFIRMATION_IOS_DESCRIPTION_TEXT, AUTHENTICATION_LOGOUT_BUTTON_TEXT,
            CONFIRMATION_BUTTON_CANCEL);
    }
}

/// <summary>The data is whether the player is signed in.</summary>
public sealed class LoginResultScreen : AccountMessageScreen, IScreenData<bool>
{
    public void SetData(bool isSuccessful) =>
        ShowResult(isSuccessful, LOGIN_IOS_SUCCESS_DESCRIPTION_TEXT, LOGIN_IOS_FAIL_DESCRIPTION_TEXT);
}

/// <summary>The data is whether the player is signed out.</summary>
public sealed class LogoutResultScreen : AccountMessageScreen, IScreenData<bool>
{
    public void SetData(bool isSuccessful) =>
        ShowResult(isSuccessful, LOGOUT_IOS_SUCCESS_DESCRIPTION_TEXT, LOGOUT_IOS_FAIL_DESCRIPTION_TEXT);
}

/// <summary>Tells the player that the chosen save could not be applied.</summary>
public sealed class CloudSaveUserChoiceErrorScreen : AccountMessageScreen
{
    public override void OnShow()
    {
        base.OnShow();
        view.SetState(StateRole.ResultLose);
        Show(CLOUD_SAVE_SELECT_ERROR_HEADER, CLOUD_SAVE_SELECT_ERROR_TEXT, BUTTON_CONTINUE);
    }
}
