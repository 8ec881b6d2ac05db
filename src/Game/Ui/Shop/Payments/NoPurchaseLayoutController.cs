/*
 * Hands the purchase failure and the injected texts to the layout, which chooses what to show.
 */
using Skirmish.Economy.InApp;
using Skirmish.Publisher.Languages;

namespace Skirmish.Ui.Shop.Payments;

public sealed class NoPurchaseLayoutController(ILocalizationManager texts)
    : NoticeScreenController<NoPurchaseLayout>, INoPurchaseScreen
{
    public void SetData(InAppPurchaseFail data) => Screen.Localize(texts, data);
}
