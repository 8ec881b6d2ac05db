/*
 * Adds a header and a reward list to the unit card, leaving out the token rewards.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Popups;

namespace Skirmish.Ui.Shop.OfferCards;

public sealed class SpecialShopOffer : UnitShopOffer
{
    public Label headerText = null!;
    public Control rewardsParent = null!;
    public StarterPackRewardBehaviour rewardPrefab = null!;

    protected override void Render(IOffer offer, OfferedUnit offered)
    {
        headerText.Text = Localize(Constants.Localization.SPECIAL_OFFER_HEADER);
        // Tokens are filtered out because the base card already presents the unit and its amount.
        rewardPrefab.Fill(rewardsParent, offer.GetClientRewards().Where(reward => reward is not TokenReward));
    }
}
