/*
 * Carries the shared flow of a popup that sells one offer, alone or through an activity. Both
 * InitializeInternal overloads build the purchase request in advance and call Open, which resets
 * the buttons, draws price and timer and leaves the rest to Render in the subclass. The buy button
 * only emits the request; after a failure, RefreshAfterPurchaseFail makes the popup usable again.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Economy.Presentation;
using Skirmish.Offers.Activities;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>A popup that sells one offer through its buy button.</summary>
public abstract class PricedOfferLayout : BaseOfferLayout
{
    public Button closeButton = null!, buyButton = null!;
    public BasePriceView priceView = null!;
    public BasePriceView? salePriceView;
    public TimerView? timerView;

    private readonly CompositeDisposable compositeDisposable = [];

    protected CommonUiData CommonUiData { get; private set; } = null!;

    public override void RefreshAfterPurchaseFail() => SetButtonsEnabled(true);

    protected override void InitializeInternal(ShowActivityLayoutData data, CommonUiData commonUiData)
    {
        var activity = (IOfferActivity)data.Activity;
        Open(activity.Offer, activity, new BuyingActivityOfferData(activity, data.Placement, data.IsForceOpen), commonUiData);
    }

    protected override void InitializeInternal(ShowOfferLayoutData data, CommonUiData commonUiData) =>
        Open(data.Offer, activity: null, new BuyingOfferData(data.Offer, data.Placement, data.IsForceOpen), commonUiData);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Clear ends the subscriptions but leaves the collection usable for the next Open; after
        // Dispose, new ones would be disposed as soon as they were added.
        compositeDisposable.Clear();
    }

    protected abstract void Render(IOffer offer, IOfferActivity? activity);

    /// <summary>The subscription ends when the popup is hidden or initialized again.</summary>
    protected void OnClick(Button button, Action handle) => button.OnClick.Subscribe(_ => handle()).AddTo(compositeDisposable);

    protected string Localize(string key, params object[] arguments) =>
        CommonUiData.LocalizationManager.Format(key, arguments);

    protected float GetProfit(IOffer offer) => CommonUiData.Services.Get<IProfitUtil>().GetProfit(offer);

    private void Open(IOffer offer, IOfferActivity? activity, BaseBuyingOfferData request, CommonUiData commonUiData)
    {
        // Set first, because Localize and GetProfit read it when the subclass renders.
        CommonUiData = commonUiData;
        // Without this, initializing an open popup again would leave two handlers on each button,
        // and the old one would emit the old request.
        compositeDisposable.Clear();
        SetButtonsEnabled(true);
        OnClick(closeButton, () => Hide().Forget());
        OnClick(buyButton, () =>
        {
            // Disabled before the request goes out, so the player can neither click twice nor
            // close the popup through its button during the purchase.
            SetButtonsEnabled(false);
            buyingOfferData.OnNext(request);
        });
        var price = new PriceViewData(offer.Price, commonUiData);
        priceView.Render(price);
        salePriceView?.Render(price);
        // An offer without an activity passes a null end time.
        timerView?.Initialize(activity?.EndTime(), commonUiData.DatetimeService);
        Render(offer, activity);
    }

    private void SetButtonsEnabled(bool isEnabled) => closeButton.IsInteractable = buyButton.IsInteractable = isEnabled;
}
