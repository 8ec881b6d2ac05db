/*
 * Fills a message screen with the texts about a lost log-in and its two buttons at each showing;
 * the controller takes its behaviour from its confirmation base class.
 */
using Skirmish.Ui.Toolkit.Navigation.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Accounts;

public sealed class LostLoginScreen : AccountMessageScreen
{
    public override void OnShow()
    {
        base.OnShow();
        Show(LOST_LOGIN_HEADER, LOST_LOGIN_DESCRIPTION, LOST_LOGIN_BUTTON, CONFIRMATION_BUTTON_CANCEL);
    }
}

public sealed class LostLoginScreenController : ConfirmationScreenControllerAbstract<LostLoginScreen>, ILostLoginScreen;
