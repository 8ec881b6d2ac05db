using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

// Outside Android, the texts for iOS apply.

/// <summary>Tells the player whether the log-in or log-out has worked.</summary>
public abstract class RemoteServicesResultScreen : AccountMessageScreen
{
    public void SetData(bool isSuccessful)
    {
        view.SetState(isSuccessful ? StateRole.Style1 : StateRole.Style2);
        Show(isSuccessful ? SUCCESS_TEXT : FAIL_TEXT, GetDescription(isSuccessful), BUTTON_CONTINUE);
    }

    protected abstract string GetDescription(bool isSuccessful);
}

public sealed class RemoteServicesLoginResultScreen : RemoteServicesResultScreen
{
    protected override string GetDescription(bool isSuccessful) =>
        isSuccessful ? LOGIN_IOS_SUCCESS_DESCRIPTION_TEXT : LOGIN_IOS_FAIL_DESCRIPTION_TEXT;
}

public sealed class RemoteServicesLogoutResultScreen : RemoteServicesResultScreen
{
    protected override string GetDescription(bool isSuccessful) =>
        isSuccessful ? LOGOUT_IOS_SUCCESS_DESCRIPTION_TEXT : LOGOUT_IOS_FAIL_DESCRIPTION_TEXT;
}

public abstract class RemoteServicesResultScreenController<TScreen> : ConfirmationScreenControllerAbstract<TScreen>
    where TScreen : RemoteServicesResultScreen
{
    public void SetData(bool isSuccessful) => Screen.SetData(isSuccessful);
}

public sealed class RemoteServicesLoginResultScreenController
    : RemoteServicesResultScreenController<RemoteServicesLoginResultScreen>, IRemoteServicesLoginResultScreen;

public sealed class RemoteServicesLogoutResultScreenController
    : RemoteServicesResultScreenController<RemoteServicesLogoutResultScreen>, IRemoteServicesLogoutResultScreen;
