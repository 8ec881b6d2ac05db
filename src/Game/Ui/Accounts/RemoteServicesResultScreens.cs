/*
 * Shows the outcome of a log-in or log-out in one of two variants. A controller's SetData passes
 * the flag to its screen, where the virtual SetData toggles the controls. The login and logout
 * types add no behaviour and only give each case its own type.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

/// <summary>Tells the player whether the log-in or log-out has worked.</summary>
public abstract class RemoteServicesResultScreen : AccountMessageScreen
{
    /// <summary>The controls that are visible for only one of the two results.</summary>
    public List<Control> successItems = [], failItems = [];

    public virtual void SetData(bool isSuccessful) => ToggleItems(isSuccessful);

    /// <summary>
    /// Sets the state and the texts but leaves successItems and failItems alone, so an override of
    /// SetData that calls this still needs ToggleItems or the base method.
    /// </summary>
    protected void Show(bool isSuccessful, string successDescription, string failDescription)
    {
        component.SetState(isSuccessful ? StateRole.Style1 : StateRole.Style2);
        Show(isSuccessful ? SUCCESS_TEXT : FAIL_TEXT, isSuccessful ? successDescription : failDescription, BUTTON_CONTINUE);
    }

    /// <summary>
    /// True shows successItems and hides failItems, false does the reverse; an empty list changes
    /// nothing.
    /// </summary>
    protected void ToggleItems(bool isSuccessful)
    {
        foreach (var item in successItems) item.Object.SetActive(isSuccessful);
        foreach (var item in failItems) item.Object.SetActive(!isSuccessful);
    }
}

public abstract class RemoteServicesLoginResultScreen : RemoteServicesResultScreen;

public abstract class RemoteServicesLogoutResultScreen : RemoteServicesResultScreen;

public abstract class RemoteServicesResultScreenController<TScreen> : ConfirmationScreenControllerAbstract<TScreen>
    where TScreen : RemoteServicesResultScreen
{
    public void SetData(bool isSuccessful) => Screen.SetData(isSuccessful);
}

public sealed class RemoteServicesLoginResultScreenController
    : RemoteServicesResultScreenController<LoginResultScreen>, IRemoteServicesLoginResultScreen;

public sealed class RemoteServicesLogoutResultScreenController
    : RemoteServicesResultScreenController<LogoutResultScreen>, IRemoteServicesLogoutResultScreen;
