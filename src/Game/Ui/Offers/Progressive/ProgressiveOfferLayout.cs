using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Reactive;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Progressive;
using Skirmish.Ui.Rewards;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Extensions;
using Skirmish.Ui.Screens.Rewards;
using Skirmish.Ui.Screens.Views;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Scrolling;
using Skirmish.Ui.Toolkit.Stateful;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Progressive;

/// <summary>Lists the steps of a chain and sells the next one.</summary>
public sealed class ProgressiveOfferLayout : BaseLayout, IInitializableLayout<ShowActivityLayoutData>
{
    private const float SCROLLER_OFFSET = 0.3f;

    public StatefulComponent component = null!;
    public TimerView timerView = null!;
    public UpdatedScroller updatedScroller = null!;
    public ProgressiveOfferUpdatedScrollerDelegate scrollerDelegate = null!;
    public AudioKey onOfferBought;

    /// <summary>The scroll to the next step after a purchase; times are in seconds.</summary>
    public UpdatedScroller.TweenType tweenType;
    public float tweenTime = 2, beforeScrollTime = 1;

    private IProgressiveOffersService service = null!;
    private IProgressiveOfferActivity activity = null!;
    private ShowActivityLayoutData data = null!;
    private CommonUiData ui = null!;
    private IDisposable? claims;
    private bool isBuying;

    public override bool IsIndividual => false;

    private IReadOnlyList<IOffer> Offers => activity.ProgressiveOffer.Offers;
    private IOffersAnalytics Analytics => ui.AnalyticFacade.Offers;
    private int RemainingTime => activity.RemainingTime(ui.DatetimeService);

    public void Initialize(ShowActivityLayoutData data, CommonUiData commonUiData)
    {
        (this.data, ui, activity) = (data, commonUiData, (IProgressiveOfferActivity)data.Activity);
        service = ui.Services.Get<IProgressiveOffersService>();
        service.SendOpenLayout(activity.Id, "ProgressiveOffer");
        component.SetText(TextRole.Header, ui.LocalizationManager.GetLocalizedString(PROGRESSIVE_DEAL_NAME_POPUP));
        timerView.Initialize(activity.EndTime(), ui.DatetimeService);

        scrollerDelegate.Initialize(Offers, (offer, row) => BuyOffer(offer, row).Forget(), ui);
        updatedScroller.ForceInit();
        updatedScroller.ceilAdded -= RefreshRow;
        updatedScroller.ceilAdded += RefreshRow;
        updatedScroller.ReloadData();
        ScrollToDesiredStep();
        // Also covers a delayed store payment that arrives while the screen is open.
        claims ??= service.Subscribe(_ => RefreshRows()).UntilDestroyed(this);

        foreach (var offer in Offers.Where(offer => offer.Price is InAppPrice && GetState(offer) != ItemState.Bought))
            Analytics.TrackIapOfferShown(offer.Id, data.Placement, data.IsForceOpen);
    }

    protected override void OnStarted() =>
        component.GetButtons(ButtonRole.Close).Select(close => close.Button).SubscribeClicks(_ => Hide().Forget())
            .UntilDestroyed(this);

    private ItemState GetState(IOffer offer) =>
        !service.CanBuy(activity.Id, offer) ? ItemState.Locked
        : service.IsBought(activity.Id, offer) ? ItemState.Bought
        : ItemState.Idle;

    private void RefreshRow(UpdatedScrollerCeilView cell)
    {
        if (cell is ProgressiveOfferChild row) row.RefreshState(GetState(row.Offer));
    }

    private void RefreshRows()
    {
        foreach (var cell in updatedScroller.ActiveCellViews) RefreshRow(cell);
    }

    // Targets the step after the next one, which leaves the next one at the top of the viewport.
    private void ScrollToDesiredStep(UpdatedScroller.TweenType tween = UpdatedScroller.TweenType.Immediate)
    {
        var next = Offers.TakeWhile(offer => service.IsBought(activity.Id, offer)).Count();
        updatedScroller.JumpToDataIndex(
            Math.Min(next + 1, Offers.Count - 1), SCROLLER_OFFSET, tweenType: tween, tweenTime: tweenTime);
    }

    private async Task BuyOffer(IOffer offer, ProgressiveOfferChild row)
    {
        if (row.Offer.Id != offer.Id || isBuying || GetState(offer) == ItemState.Bought) return;
        if (GetState(offer) == ItemState.Locked)
        {
            ExceptionMessageView.Message(ui.LocalizationManager.GetLocalizedString(PROGRESSIVE_OFFER_PART_LOCKED));
            return;
        }

        SetBuying(true);
        try
        {
            Analytics.TrackOfferPurchaseAttempt(offer.Id, data.Placement, RemainingTime);
            var tag = new AnalyticsTagParameter($"{data.Placement}/{offer.Id}", offer.Price is InAppPrice);
            if (await service.Buy(activity.Id, offer, data.Placement, tag) is OfferResultSuccess result)
                await OnBought(offer, row, result);
            else Analytics.TrackOfferPurchaseFailed(offer.Id, data.Placement, RemainingTime);
        }
        finally { SetBuying(false); }
    }

    private async Task OnBought(IOffer offer, ProgressiveOfferChild row, OfferResultSuccess result)
    {
        Analytics.TrackOfferPurchaseSuccess(offer.Id, data.Placement, RemainingTime);
        Db.Instance.SyncUser();
        Host.Current.Broker.Publish(new ApplyPriceData(offer.Price));
        onOfferBought.Play();
        HapticFeedback.Play(HapticPreset.Success);

        IClientReward[] rewards = [.. result.GetReceivedRewards().OfType<IClientReward>()];
        if (IsClosed || rewards.Any(reward => reward is TokenReward))
        {
            // Closing the rewards screen initializes this one again, which scrolls to the next step.
            var shown = new RewardsData(ui.UnitViewsStorage, rewards, isSimpleView: false, additionalRewardsData: null);
            if (await ui.UiController.LoadLayoutAsync<RewardsLayout, RewardsData>(shown) is { } screen)
                await screen.CloseToTask();
            return;
        }

        row.ApplyReward();
        await GameTime.Delay(beforeScrollTime, DestroyToken);
        ScrollToDesiredStep(tweenType);
        await GameTime.Delay(tweenTime, DestroyToken);
    }

    private void SetBuying(bool value)
    {
        isBuying = value;
        if (!Object.IsAlive()) return;
        updatedScroller.ScrollRect.IsVertical = !value;
        foreach (var close in component.GetButtons(ButtonRole.Close)) close.Button.IsInteractable = !value;
    }
}
