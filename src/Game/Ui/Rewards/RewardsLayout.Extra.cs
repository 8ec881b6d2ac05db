using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Purchasing.Variants;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Messages;

namespace Skirmish.Ui.Rewards;

// The extra rewards and their purchase.
public sealed partial class RewardsLayout
{
    public const int MAX_ADDITIONAL_REWARD_COUNT = 4;

    public Control extraCardsBlock = null!, completeExtraCardsParent = null!, extraRewardButtonContainer = null!;
    public RewardsLayoutPriceView priceViewPrefab = null!;

    private bool isBuying;

    /// <summary>Returns the number of cards shown.</summary>
    private int ShowExtraRewards(AdditionalRewardsData? extra)
    {
        if (extra is not { Rewards.Count: > 0 and <= MAX_ADDITIONAL_REWARD_COUNT }) return 0;
        extraCardsBlock.Object.SetActive(true);
        AnimateCompleteCards(Sort(extra.Rewards), completeExtraCardsParent, isExtra: true);
        foreach (var purchase in extra.PurchaseDatas) CreatePriceView(purchase, extra.Placement);
        return extra.Rewards.Count;
    }

    private void CreatePriceView(PurchaseData purchase, string placement)
    {
        if (purchase.PriceData.Type == PriceType.Ad)
            Host.Current.Broker.Publish(
                new RewardedOffer(Constants.AdPlacements.GetRewardedPlacement(purchase.Purchasing.ProductWrapper.Id)));

        var view = priceViewPrefab.Instantiate(extraRewardButtonContainer.Object);
        Frames.Watch(commonUiData.Services.Get<ISubscriptionService>().HasVip)
            .Subscribe(hasVip => view.Render(purchase, hasVip)).UntilDestroyed(view);

        // The buttons appear where the player has just clicked to open the chest, so a double click must not buy.
        view.Where(_ => CanContinue && !isBuying)
            .Subscribe(click => PriceViewClicked(click.Purchasing, placement).Forget()).UntilDestroyed(view);
    }

    private async Task PriceViewClicked(BasePurchasing purchasing, string placement)
    {
        isBuying = true;
        try
        {
            var (isAllowed, refusal) = await purchasing.CanBuy();
            if (!isAllowed && refusal != null)
                ExceptionMessageView.Message(
                    commonUiData.LocalizationManager.GetLocalizedString("rewards_layout_not_enough_hard_currency"));
            if (!isAllowed || await purchasing.Buy(placement) is not { IsBought: true } bought) return;

            Db.Instance.SyncUser();
            foreach (var price in bought.Prices) Host.Current.Broker.Publish(new ApplyPriceData(price));
            rewards.AddRange(bought.Rewards);
            ClaimRewardsAndHide();
        }
        finally { isBuying = false; }
    }
}
