/*
 * Lists the client rewards of an offer as text, with one label for each reward.
 */
using Skirmish.Data;
using Skirmish.Framework.SceneObjects;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens.Rewards;

namespace Skirmish.Ui.Shop.OfferCards;

public sealed class NoAdsShopOffer : PricedShopOffer
{
    public Label rewardPrefab = null!;
    public Control rewardsParent = null!;
    public RewardsViewData data = null!;

    protected override void Render(IOffer offer)
    {
        // Labels from an earlier render are removed first, or the rewards would be listed twice.
        rewardsParent.Transform.Clear(isImmediate: true);
        foreach (var reward in offer.GetClientRewards())
            rewardPrefab.Instantiate(rewardsParent.Object).Text = data.GetData(reward).Description ?? "";
    }
}
