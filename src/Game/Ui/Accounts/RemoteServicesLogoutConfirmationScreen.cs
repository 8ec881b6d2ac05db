/*
 * Confirms a log-out: the controller passes the isAccountOfComputer flag to its screen and leaves
 * the answer to its base class.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Accounts;

public abstract class RemoteServicesLogoutConfirmationScreen : AccountMessageScreen;

public sealed class RemoteServicesLogoutConfirmationScreenController
    : ConfirmationScreenControllerAbstract<LogoutConfirmationScreen>, IRemoteServicesLogoutConfirmationScreen
{
    public void SetData(bool isAccountOfComputer) => Screen.SetData(isAccountOfComputer);
}
