/*
 * Builds a card for each active activity that names a shop view, and reports the player's wish to
 * buy to the observers of this view. The id of the offer being bought is remembered from the click
 * until the purchase ends: Bought removes that offer's card, and RefreshAfterPurchaseFail forgets
 * the id. Cards also go when their offer ends.
 */
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.SceneObjects;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Shop.OfferCards;

namespace Skirmish.Ui.Shop.Products;

// The cards of the active offers, which are rebuilt at every show.
public sealed partial class DefaultShopView
{
    private readonly Subject<BaseBuyingOfferData> buyingOffer = new();
    private readonly Dictionary<string, BaseShopOffer> offerActivityShopViews = [];
    private StoreBlock? specialOffersBlock;
    private string purchaseProcessOfferId = "";

    public IDisposable Subscribe(IObserver<BaseBuyingOfferData> observer) => buyingOffer.Subscribe(observer);

    public void Bought(BoughtData data) => RemoveSpecialOffer(purchaseProcessOfferId);

    public void RefreshAfterPurchaseFail() => purchaseProcessOfferId = "";

    private void CreateSpecialOffers(IReadOnlyList<string> order)
    {
        var block = specialOffersBlock ??= specialOffersBlockPrefab.Instantiate(contentParent.Object);
        // The block is reused between shows and created anew only after RemoveSpecialOffer has
        // destroyed it.
        block.Object.SiblingIndex = 0;
        block.Render(Localize(Constants.Localization.SHOP_OFFERS_HEADER), ProductType.SoftCurrency, null);
        // Old cards must be gone at once, or the count of active children below would include
        // them.
        block.ContentParent.Transform.Clear(isImmediate: true);
        offerActivityShopViews.Clear();

        // Sorts by the number of ids listed before the activity's own. With the order a, b, c,
        // activity b gets 1 and an unlisted one gets 3, so unlisted activities come last and keep
        // their relative order.
        var activities = commonUiData.Services.Get<IActivitiesServiceExtended>().ActiveActivities.Values
            .OrderBy(activity => order.TakeWhile(id => id != activity.Id).Count());
        foreach (var activity in activities.ToList())
            if (activity is IViewActivity { ShopViewName: { Length: > 0 } viewName })
                TryCreateCard(activity.Id, block, () => offersViews.Get(viewName), card => RenderSpecialOffer(card, activity));
        if (block.ContentParent.Transform.CountActiveChildren() == 0) block.Hide();
    }

    private void RenderSpecialOffer(BaseShopOffer card, IActivity activity)
    {
        card.Render(activity, commonUiData, currentShopId);
        card.Subscribe(request =>
        {
            // Set before the request goes out, because an observer may finish the purchase within
            // OnNext.
            purchaseProcessOfferId = activity.Id;
            buyingOffer.OnNext(request);
        }).UntilDestroyed(card);
        (card as OfferActivityShopView)?.Subscribe<OfferActivityViewDisabledEventData>(ended => RemoveSpecialOffer(ended.OfferId))
            .UntilDestroyed(card);
        // Comes last, so that a card whose rendering throws, and which TryCreateCard then
        // destroys, is not registered.
        offerActivityShopViews.TryAdd(activity.Id, card);
    }

    private void RemoveSpecialOffer(string activityId)
    {
        // Unknown ids are ignored, including the empty one that stands for no purchase in
        // progress.
        if (!offerActivityShopViews.Remove(activityId, out var card)) return;
        card.Object.Destroy();
        if (offerActivityShopViews.Count > 0) return;
        specialOffersBlock?.Object.Destroy();
        specialOffersBlock = null;
    }
}
