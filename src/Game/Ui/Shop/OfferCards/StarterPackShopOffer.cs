/*
 * Fills a card with a localized header and description and the offer's client rewards, after the
 * base class has set the price and the profit badge.
 */
using Skirmish.Data;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Offers.Popups;

namespace Skirmish.Ui.Shop.OfferCards;

public sealed class StarterPackShopOffer : PricedShopOffer
{
    public Label starterPackText = null!, descriptionText = null!;
    public Control rewardsParent = null!;
    public StarterPackRewardBehaviour rewardPrefab = null!;

    protected override void Render(IOffer offer)
    {
        starterPackText.Text = Localize(Constants.Localization.HEADER_STARTER_PACK);
        descriptionText.Text = Localize(Constants.Localization.BODY_STARTER_PACK);
        // The rewards are not filtered, unlike on the special offer card.
        rewardPrefab.Fill(rewardsParent, offer.GetClientRewards());
    }
}
