/*
 * Fills a no-ads popup with its header, its bonus title and a card for each client reward, while
 * PricedOfferLayout handles the price, the buttons and the purchase request.
 */
using Skirmish.Data;
using Skirmish.Offers.Activities;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

public sealed class NoAdsOfferLayout : PricedOfferLayout
{
    public Label playWithoutAdsText = null!, bonusText = null!;
    public Control rewardsParent = null!;
    public NoAdsRewardComponent rewardPrefab = null!;

    protected override void Render(IOffer offer, IOfferActivity? activity)
    {
        playWithoutAdsText.Text = Localize(HEADER_NO_ADS, "<size=90>", "</size>");
        bonusText.Text = Localize(HEADER_BONUS);
        rewardPrefab.Fill(rewardsParent, offer.GetClientRewards());
    }
}
