/*
 * Runs the screen of a progressive offer, from listing the steps to buying one and moving on to
 * the next. Initialize hands the offers and a buy callback to the scroller delegate, which creates
 * the rows as locked; RefreshRow then gives each its real state from the offers service. A click
 * comes back through BuyOffer, which checks the state, makes the purchase and leaves the outcome
 * to OnBought. There the rewards are shown and the list scrolls. The isBuying flag blocks other
 * purchases until all of that has finished.
 */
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
using Skirmish.Ui.Screens.Prices;
using Skirmish.Ui.Screens.Rewards;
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
    public ProgressiveOfferUpdatedScrollerDelegate progressiveOfferUpdatedScrollerDelegate = null!;
    public AudioKey onOfferBought;

    /// <summary>The scroll to the next step after a purchase; times are in seconds.</summary>
    public UpdatedScroller.TweenType tweenType;
    /// <summary>
    /// The first value is how long the scroll takes, the second how long the list rests after a
    /// purchase before it starts.
    /// </summary>
    public float tweenTime = 2, beforeScrollTime = 1;

    private IProgressiveOffersService progressiveOffersService = null!;
    private IProgressiveOfferActivity currentProgressiveOfferActivity = null!;
    private IReadOnlyList<IOffer> offers = [];
    private ShowActivityLayoutData data = null!;
    private CommonUiData currentCommonUiData = null!;
    /// <summary>
    /// Kept across repeated Initialize calls, so the service is subscribed to only once. Its
    /// handler reads the current fields and therefore works for new data too.
    /// </summary>
    private IDisposable? claims;
    private bool isBuying;

    public override bool IsIndividual => false;

    private IEnumerable<Button> CloseButtons => component.GetButtons(ButtonRole.Close).Select(close => close.Button);
    private IOffersAnalytics Analytics => currentCommonUiData.AnalyticFacade.Offers;
    private int RemainingTime => currentProgressiveOfferActivity.RemainingTime(currentCommonUiData.DatetimeService);

    public void Initialize(ShowActivityLayoutData data, CommonUiData commonUiData)
    {
        (this.data, currentCommonUiData) = (data, commonUiData);
        currentProgressiveOfferActivity = (IProgressiveOfferActivity)data.Activity;
        offers = currentProgressiveOfferActivity.ProgressiveOffer.Offers;
        progressiveOffersService = commonUiData.Services.Get<IProgressiveOffersService>();
        progressiveOffersService.SendOpenLayout(currentProgressiveOfferActivity.Id, "ProgressiveOffer");
        component.SetText(TextRole.Header, commonUiData.LocalizationManager.GetLocalizedString(PROGRESSIVE_DEAL_NAME_POPUP));
        timerView.Initialize(currentProgressiveOfferActivity.EndTime(), commonUiData.DatetimeService);

        // The delegate needs its offers and callback before ReloadData, which builds the rows from
        // them.
        progressiveOfferUpdatedScrollerDelegate.Initialize(
            offers, (offer, row) => BuyOffer(offer, row).Forget(), commonUiData, data);
        updatedScroller.ForceInit();
        // Removing the handler first keeps it registered once when Initialize runs again; removing
        // one that is not there does nothing.
        updatedScroller.ceilAdded -= RefreshRow;
        updatedScroller.ceilAdded += RefreshRow;
        updatedScroller.ReloadData();
        RefreshRows();
        ScrollToDesiredLevel();
        // Also covers a delayed store payment that arrives while the screen is open.
        claims ??= progressiveOffersService.Subscribe(_ => RefreshRows()).UntilDestroyed(this);

        // Counts in-app offers that are not bought yet as shown, including steps that are still
        // locked.
        foreach (var offer in offers)
            if (offer.Price is InAppPrice && GetState(offer) != BasePriceView.States.Bought)
                Analytics.TrackIapOfferShown(offer.Id, data.Placement, data.IsForceOpen);
    }

    protected override void OnStarted() => CloseButtons.SubscribeClicks(_ => Hide().Forget()).UntilDestroyed(this);

    protected override void OnEnabled() => RefreshRows();

    protected override void OnDisabled() => updatedScroller.ceilAdded -= RefreshRow;

    /// <summary>
    /// The lock is tested first, so a step appears as bought only if CanBuy also accepts it.
    /// </summary>
    private BasePriceView.States GetState(IOffer offer) =>
        !progressiveOffersService.CanBuy(currentProgressiveOfferActivity.Id, offer) ? BasePriceView.States.Locked
        : progressiveOffersService.IsBought(currentProgressiveOfferActivity.Id, offer) ? BasePriceView.States.Bought
        : BasePriceView.States.Idle;

    private void RefreshRow(UpdatedScrollerCeilView cell)
    {
        if (cell is not ProgressiveOfferChild row) return;
        var state = GetState(row.Offer);
        // The cast goes by number, so the two enums must keep matching values for locked, idle and
        // bought. Reordering either one would give the rewards the wrong state.
        row.RefreshState((state, (RewardView.States)state));
    }

    private void RefreshRows()
    {
        foreach (var cell in updatedScroller.ActiveCellViews) RefreshRow(cell);
    }

    // The step after the next one, which leaves the next one at the top of the viewport.
    private int GetDataIndexToScroll()
    {
        // TakeWhile counts the unbroken run of bought steps from the start, which is also the
        // index of the next one. With 2 of 6 bought, next is 2 and the result is 3; with all 6
        // bought, the result is capped at 5.
        var next = offers.TakeWhile(
            offer => progressiveOffersService.IsBought(currentProgressiveOfferActivity.Id, offer)).Count();
        return Math.Min(next + 1, offers.Count - 1);
    }

    private void ScrollToDesiredLevel() => ScrollNext(GetDataIndexToScroll(), UpdatedScroller.TweenType.Immediate);

    private void ScrollNext(int index, UpdatedScroller.TweenType tweenType) =>
        updatedScroller.JumpToDataIndex(index, SCROLLER_OFFSET, tweenType: tweenType, tweenTime: tweenTime);

    private async Task BuyOffer(IOffer offer, ProgressiveOfferChild row)
    {
        // Drops the click if the row now shows another offer, a purchase is running or the step is
        // already bought. A locked step goes on to the message below.
        if (row.Offer.Id != offer.Id || isBuying || GetState(offer) == BasePriceView.States.Bought) return;
        if (GetState(offer) == BasePriceView.States.Locked)
        {
            ExceptionMessageView.Message(PROGRESSIVE_OFFER_PART_LOCKED);
            return;
        }

        // No await lies between the check of isBuying and this call, so a second click cannot slip
        // in between.
        SetBuying(true);
        try
        {
            Analytics.TrackOfferPurchaseAttempt(offer.Id, data.Placement, RemainingTime);
            var tag = new AnalyticsTagParameter($"{data.Placement}/{offer.Id}", offer.Price is InAppPrice);
            var result = await progressiveOffersService.Buy(currentProgressiveOfferActivity.Id, offer, data.Placement, tag);
            // OnBought is awaited inside the try, so the screen stays locked through the rewards
            // and the scroll. The finally block unlocks it after a failed purchase or an exception
            // as well.
            if (result is OfferResultSuccess success) await OnBought(offer, row, success);
            else Analytics.TrackOfferPurchaseFailed(offer.Id, data.Placement, RemainingTime);
        }
        finally { SetBuying(false); }
    }

    private async Task OnBought(IOffer offer, ProgressiveOfferChild row, OfferResultSuccess result)
    {
        Analytics.TrackOfferPurchaseSuccess(offer.Id, data.Placement, RemainingTime);
        // The user's data is synchronized before the price and the rewards are announced.
        Db.Instance.SyncUser();
        Host.Current.Broker.Publish(new ApplyPriceData(offer.Price));
        onOfferBought.Play();
        HapticFeedback.Play(HapticPreset.Success);

        IClientReward[] rewards = [.. result.GetReceivedRewards().OfType<IClientReward>()];
        // Token rewards, or a screen that closed during the purchase, need the separate rewards
        // screen. Other rewards fly from the row itself, which requires this screen to be open.
        if (IsClosed || rewards.Any(reward => reward is TokenReward))
        {
            var shown = new RewardsData(
                currentCommonUiData.UnitViewsStorage, rewards, isSimpleView: false, additionalRewardsData: null);
            var screen = await currentCommonUiData.UiController.LoadLayoutAsync<RewardsLayout, RewardsData>(shown);
            // The player can close this screen during each await, so IsClosed is checked again
            // before the list is touched.
            if (IsClosed) return;
            // The list jumps at once here, without the delay and the animated scroll of the other
            // path.
            ScrollToDesiredLevel();
            if (screen != null) await screen.CloseToTask();
            if (!IsClosed) RefreshRows();
            return;
        }

        RefreshRows();
        // The rewards start from the cards of this row, so this comes before the scroll, which may
        // move the row away or reuse it.
        row.ApplyReward();
        await GameTime.Delay(beforeScrollTime, DestroyToken);
        ScrollNext(GetDataIndexToScroll(), tweenType);
        // Waiting for the scroll to end keeps purchases and manual scrolling blocked while the
        // list moves.
        await GameTime.Delay(tweenTime, DestroyToken);
    }

    private void SetBuying(bool value)
    {
        isBuying = value;
        // The finally block can get here after the screen was destroyed. The flag is still reset,
        // but the scene objects are left alone.
        if (!Object.IsAlive()) return;
        updatedScroller.ScrollRect.IsVertical = !value;
        foreach (var close in CloseButtons) close.IsInteractable = !value;
    }
}
