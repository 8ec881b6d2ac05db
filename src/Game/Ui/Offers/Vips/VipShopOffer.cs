/*
 * Shows the VIP offers as a card in the shop. Render adds the header to what the base class draws
 * and leaves the rest to VipOfferCards, whose lifetime is tied to the inherited disposable.
 */
using Skirmish.Data;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Vips;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Shop.OfferCards;
using Skirmish.Ui.Toolkit.Stateful;

namespace Skirmish.Ui.Offers.Vips;

public sealed class VipShopOffer : OfferActivityShopView
{
    public StatefulComponent view = null!;

    private VipOfferCards cards = null!;

    protected override void Render(IOfferActivity activity, CommonUiData commonUiData, string shopId)
    {
        base.Render(activity, commonUiData, shopId);
        view.SetText(TextRole.Header,
            commonUiData.LocalizationManager.GetLocalizedString(Constants.Localization.VIP_SHOP_HEADER_BUTTON_TEXT));
        cards = new VipOfferCards(view, ((IVipActivity)activity).Vip, commonUiData, shopId, OnPurchaseResult).AddTo(disposable);
        cards.Refresh();
    }

    private Task OnPurchaseResult(bool isBought)
    {
        // Needed after a free trial, whose place the standard offer then takes.
        cards.Refresh();
        return PeriodicRewardsLayout.ShowMissedRewards(commonUiDataCache, CancellationToken.None);
    }
}
