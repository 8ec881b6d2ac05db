/*
 * Revokes the consent and shows a message once the player confirms, and leaves the consent as it
 * is on refusal. The base handler runs first for both answers.
 */
using Skirmish.Framework.Messages;
using Skirmish.Publisher;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Ui.Menu;

/// <summary>Asks whether to stop sharing usage data.</summary>
public sealed class WithdrawConsentScreen : ConfirmationScreenAbstract;

public sealed class WithdrawConsentScreenController : ConfirmationScreenControllerAbstract<WithdrawConsentScreen>
{
    protected override void ResultSelectedHandler(bool result)
    {
        base.ResultSelectedHandler(result);
        if (!result) return;
        TarnWrapper.GdprManager.RevokeGdprConsent();
        ExceptionMessageView.Message("settings_withdraw_done");
    }
}
