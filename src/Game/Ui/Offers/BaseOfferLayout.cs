/*
 * Holds the steps shared by offer popups, with one Initialize for a plain offer and one for an
 * activity. Each reports the showing, lets the subclass fill in its content through
 * InitializeInternal, then listens for the offer's result. A matching success leads to Bought,
 * which hides the popup. Closing is reported for activities only, once per showing, whether it
 * starts in Bought or in OnDisabled.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Economy.Purchasing;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;

namespace Skirmish.Ui.Offers;

/// <summary>An offer popup. Reports its showing to analytics and closes when its offer has been received.</summary>
public abstract class BaseOfferLayout : BaseLayout, IInitializableLayout<ShowOfferLayoutData>,
    IInitializableLayout<ShowActivityLayoutData>, IOfferLayout
{
    protected readonly Subject<BaseBuyingOfferData> buyingOfferData = new();

    /// <summary>
    /// Holds one event handler at a time: assigning a new disposable releases the previous one, so
    /// initializing again does not leave two handlers.
    /// </summary>
    private readonly SerialDisposable receiveResults = new();
    /// <summary>
    /// Set while an activity's closing is still to be reported, otherwise null.
    /// </summary>
    private Action? sendCloseAction;

    public override bool IsIndividual => false;

    public virtual void Initialize(ShowOfferLayoutData data, CommonUiData commonUiData)
    {
        // Drops the action of an activity shown earlier in the same instance, so that its closing
        // is not reported for this offer.
        sendCloseAction = null;
        commonUiData.AnalyticFacade.Offers.TrackIapOfferShown(data.Offer.Id, data.Placement, data.IsForceOpen);
        InitializeInternal(data, commonUiData);
        CloseWhenReceived(data.Offer, commonUiData.Services.Get<IOffersService>());
    }

    public virtual void Initialize(ShowActivityLayoutData data, CommonUiData commonUiData)
    {
        var analytics = commonUiData.AnalyticFacade.Offers;
        var clock = commonUiData.DatetimeService;
        var activity = data.Activity;
        // The remaining time is computed when the action runs, so it is the time left at closing,
        // not at showing.
        sendCloseAction = () => analytics.TrackOfferClosed(activity.Id, data.Placement, activity.RemainingTime(clock));
        analytics.TrackOfferShown(activity.Id, data.Placement, activity.RemainingTime(clock));
        analytics.TrackIapOfferShown(activity.Id, data.Placement, data.IsForceOpen);
        InitializeInternal(data, commonUiData);
        // Activities of other kinds, or without a BaseOffer, do not close by themselves on a
        // result.
        if (activity is IOfferActivity { BaseOffer: { } offer })
            CloseWhenReceived(offer, commonUiData.Services.Get<IOffersService>());
    }

    public virtual IDisposable Subscribe(IObserver<BaseBuyingOfferData> observer) => buyingOfferData.Subscribe(observer);

    public virtual void Bought(BoughtData data)
    {
        if (IsClosed) return;
        SendCloseAnalytics();
        Hide().Forget();
    }

    public abstract void RefreshAfterPurchaseFail();

    protected virtual void InitializeInternal(ShowOfferLayoutData data, CommonUiData commonUiData)
    {
    }

    protected abstract void InitializeInternal(ShowActivityLayoutData data, CommonUiData commonUiData);

    protected override void OnDisabled()
    {
        // Assigning null runs the stored disposable, which removes the event handler.
        receiveResults.Disposable = null;
        SendCloseAnalytics();
    }

    private void SendCloseAnalytics()
    {
        var send = sendCloseAction;
        // Cleared before the call, so the second of Bought and OnDisabled finds null and sends
        // nothing.
        sendCloseAction = null;
        send?.Invoke();
    }

    private void CloseWhenReceived(IOffer offer, IOffersService offersService)
    {
        offersService.ReceiveResult += OnResult;
        receiveResults.Disposable = Disposable.Create(() => offersService.ReceiveResult -= OnResult);

        void OnResult(IOfferResult result)
        {
            // The service reports results of other offers too, so the ids are compared.
            if (result is OfferResultSuccess && result.Offer.Id == offer.Id) Bought(result.Offer.ToBoughtData());
        }
    }
}
