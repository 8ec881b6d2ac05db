/*
 * Ties a card to an offer activity, reports it as shown and turns a click on the buy button into a
 * purchase request. Render stores the activity, the UI data and the shop id for subclasses, then
 * replaces the subscriptions of the previous render. When the activities service reports the end
 * of the stored activity, the card deactivates itself and emits the activity's id.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.LiveOps.Activities;
using Skirmish.Offers.Activities;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;

namespace Skirmish.Ui.Shop.OfferCards;

/// <param name="OfferId">The id of the activity whose card has hidden itself.</param>
public readonly record struct OfferActivityViewDisabledEventData(string OfferId);

/// <summary>The card of an offer activity. It hides itself when the activity ends.</summary>
public abstract class OfferActivityShopView : ConcreteShopOffer<IOfferActivity>, IObservable<OfferActivityViewDisabledEventData>
{
    /// <summary>Null on a card whose own buttons buy.</summary>
    public Button? buyButton;

    protected readonly CompositeDisposable disposable = [];
    protected IOfferActivity offerActivity = null!;
    protected CommonUiData commonUiDataCache = null!;
    protected string currentShopId = "";

    private readonly Subject<OfferActivityViewDisabledEventData> offerDisabled = new();

    public IDisposable Subscribe(IObserver<OfferActivityViewDisabledEventData> observer) => offerDisabled.Subscribe(observer);

    protected override void Render(IOfferActivity activity, CommonUiData commonUiData, string shopId)
    {
        offerActivity = activity;
        commonUiDataCache = commonUiData;
        currentShopId = shopId;
        // Drops the subscriptions of the previous render, so a reused card does not react twice.
        // Subclasses must add theirs after calling this method, or they are lost here.
        disposable.Clear();

        var analytics = commonUiData.AnalyticFacade.Offers;
        // Sent on each render, so rendering the same card again reports it as shown again.
        analytics.TrackIapOfferShown(activity.Offer.Id, shopId, isForceOpen: false);
        analytics.TrackOfferShown(activity.Offer.Id, shopId, activity.RemainingTime(commonUiData.DatetimeService));

        var activities = commonUiData.Services.Get<IActivitiesServiceExtended>();
        activities.ActivityDeactivated += OnActivityDeactivated;
        // The event would keep a reference to the card, so the unsubscription is stored as a
        // disposable that runs at the next render or when the card is destroyed.
        Disposable.Create(() => activities.ActivityDeactivated -= OnActivityDeactivated).AddTo(disposable).UntilDestroyed(this);
        // On a card without this button the whole chain is skipped, AddTo included.
        buyButton?.OnClick.Subscribe(_ => buyingOffer.OnNext(new BuyingActivityOfferData(activity, shopId, false)))
            .AddTo(disposable);
    }

    protected override void OnDestroyed() => disposable.Dispose();

    private void OnActivityDeactivated(IActivity activity)
    {
        // The service reports other activities too. For its own, the card is inactive before the
        // event goes out, so listeners find it already hidden.
        if (activity != offerActivity) return;
        Object.SetActive(false);
        offerDisabled.OnNext(new OfferActivityViewDisabledEventData(activity.Id));
    }
}
