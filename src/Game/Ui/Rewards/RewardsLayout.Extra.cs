/*
 * Offers additional rewards below the result and sells them. ShowExtraRewards lays out the cards
 * and creates one price button per purchase option. A click runs PriceViewClicked, which checks,
 * buys, announces the prices paid, adds the bought rewards to the screen's own list and then
 * claims and hides. The flag isBuying is shared by the buttons, so one purchase at a time can run.
 */
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Messages;
using Skirmish.Framework.SceneObjects;
using Skirmish.LiveOps.Notifications;

namespace Skirmish.Ui.Rewards;

// The extra rewards and their purchase.
public sealed partial class RewardsLayout
{
    public const int MAX_ADDITIONAL_REWARD_COUNT = 4;

    public Control[] extraCardsObjects = [];
    public Control completeExtraCardsParent = null!, extraRewardButtonContainer = null!;
    public Label additionalRewardsHeader = null!;
    public RewardsLayoutPriceView priceViewPrefab = null!;

    private string additionalRewardsPlacement = "";
    private bool isBuying;

    /// <summary>Returns the number of cards shown.</summary>
    private int ShowExtraRewards(AdditionalRewardsData? extra)
    {
        // A list that is null, empty or longer than the limit is not shown at all: five rewards
        // give 0 cards, not four.
        if (extra is not { Rewards.Count: > 0 and <= MAX_ADDITIONAL_REWARD_COUNT }) return 0;
        additionalRewardsPlacement = extra.Placement;
        foreach (var part in extraCardsObjects) part.Object.SetActive(true);
        AnimateCompleteCards(Sort(extra.Rewards), completeExtraCardsParent, needAddAdditionalReward: true);
        InitExtraRewardPriceView(extra.PurchaseDatas);
        return extra.Rewards.Count;
    }

    private void InitExtraRewardPriceView(IEnumerable<PurchaseData> purchaseDatas)
    {
        extraRewardButtonContainer.Transform.DestroyChildren();
        foreach (var purchase in purchaseDatas)
        {
            // An option paid with an ad is also announced as an offer, under the placement of its
            // product.
            if (purchase.PriceData.Type == PriceType.Ad)
                Host.Current.Broker.Publish(
                    new RewardedOffer(Constants.AdPlacements.GetRewardedPlacement(purchase.Purchasing.ProductWrapper.Id)));
            CreatePriceView(purchase);
        }
    }

    private void CreatePriceView(PurchaseData purchase)
    {
        var subscriptionService = commonUiDataCache.Services.Get<ISubscriptionService>();
        var view = priceViewPrefab.Instantiate(extraRewardButtonContainer.Object);
        view.Render(purchase, subscriptionService.HasVip());
        // VIP status affects how a price is drawn, so the button is rendered again when the
        // subscription changes. HasVip is read anew each time.
        if (subscriptionService.GetVip() is { } vipSubscription)
            commonUiDataCache.Services.Get<INotificationsService>().Get(vipSubscription.Id).ChangeObservable
                .Subscribe(_ => view.Render(purchase, subscriptionService.HasVip())).UntilDestroyed(view);

        // The buttons appear where the player has just clicked to open the chest, so a double click must not buy.
        view.Where(_ => CanContinue && !isBuying)
            .Subscribe(click => PriceViewClicked(click.Purchasing).Forget()).UntilDestroyed(view);
    }

    private async Task PriceViewClicked(BasePurchasing purchasing)
    {
        // Set before the first await, so a second click is already ignored while CanBuy is
        // pending. The finally block frees the buttons after a refusal or an exception.
        isBuying = true;
        try
        {
            var (isAllowed, refusal) = await purchasing.CanBuy();
            // A refusal without a reason ends silently.
            if (!isAllowed && refusal != null)
                ExceptionMessageView.Message(Constants.Localization.REWARDS_LAYOUT_NOT_ENOUGH_HARD_CURRENCY);
            if (!isAllowed || await purchasing.Buy(additionalRewardsPlacement) is not { IsBought: true } bought) return;

            Db.Instance.SyncUser();
            foreach (var price in bought.Prices) Host.Current.Broker.Publish(new ApplyPriceData(price));
            // Must come before the claim, so that the list already holds the bought rewards when
            // it is claimed.
            rewards.AddRange(bought.Rewards);
            ClaimRewardsAndHide();
        }
        finally { isBuying = false; }
    }
}
