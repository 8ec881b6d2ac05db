using Skirmish.Data;
using Skirmish.Economy.Presentation;
using Skirmish.LiveOps.Prices;
using Skirmish.Offers.Activities;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Shop.OfferCards;

/// <summary>A card that sells one offer, with its price and its value badge.</summary>
public abstract class PricedShopOffer : OfferActivityShopView
{
    public Label priceText = null!;
    public ProfitView profitView = null!;

    /// <summary>Holds <see cref="profitView"/>. Hidden unless the offer has a store price.</summary>
    public Control profitTransform = null!;

    protected sealed override void Render(IOfferActivity activity, CommonUiData commonUiData, string shopId)
    {
        base.Render(activity, commonUiData, shopId);
        var profit = commonUiData.Services.Get<IProfitUtil>().GetProfit(activity.Offer);
        profitView.Render(profit);
        profitTransform.Object.SetActive(profit > 0);
        priceText.Text = commonUiData.Services.Get<IPricesService>().GetPriceString(activity.Offer.Price);
        Render(activity.Offer);
    }

    protected abstract void Render(IOffer offer);

    protected string Localize(string key) => commonUiDataCache.LocalizationManager.GetLocalizedString(key);
}
