/*
 * Explains to the player why a store purchase did not go through. Localize turns the failure into
 * one pair of texts and one of two pictures, while the buttons and their events come from the
 * notice base class.
 */
using Skirmish.Data.Purchase;
using Skirmish.Economy.InApp;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Shop.Payments;

public sealed class NoPurchaseLayout : NoPurchaseScreen
{
    public StatefulComponent view = null!;
    public Control failedPicture = null!, pendingPicture = null!;

    public void Localize(ILocalizationManager texts, InAppPurchaseFail failure)
    {
        var reason = failure.FailureDescription.Reason;
        // The arms are tried in order, so a paid purchase gets the kept texts whatever its reason:
        // paid with UserCancelled gives purchase_kept_header, not purchase_cancelled_header.
        // Reasons without an arm fall to the general texts.
        var (header, description) = reason switch
        {
            _ when failure.IsPaid => ("purchase_kept_header", "purchase_kept_description"),
            BillingFailureReason.ExistingPurchasePending => ("purchase_pending_header", "purchase_pending_description"),
            BillingFailureReason.UserCancelled => ("purchase_cancelled_header", "purchase_cancelled_description"),
            BillingFailureReason.PaymentDeclined => (NO_PURCHASE_HEADER, "purchase_declined_description"),
            BillingFailureReason.DuplicateTransaction => (NO_PURCHASE_HEADER, "purchase_owned_description"),
            _ => (NO_PURCHASE_HEADER, NO_PURCHASE_DESCRIPTION),
        };
        view.SetText(TextRole.Header, texts.GetLocalizedString(header));
        view.SetText(TextRole.Description, texts.Format(description, texts.GetLocalizedString("settings_restore_purchases")));
        view.SetText(TextRole.ContinueText, texts.GetLocalizedString(BUTTON_CONTINUE));

        // Has to cover the same cases as the first two arms above, or the picture would contradict
        // the text.
        var isPending = failure.IsPaid || reason == BillingFailureReason.ExistingPurchasePending;
        pendingPicture.Object.SetActive(isPending);
        failedPicture.Object.SetActive(!isPending);
    }
}
