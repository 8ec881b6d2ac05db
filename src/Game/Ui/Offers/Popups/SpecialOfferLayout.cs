/*
 * Presents a unit's tokens together with the other rewards of the bundle, which get their own
 * cards. UnitOfferLayout supplies the OfferedUnit that Render reads.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Offers.Popups;

/// <summary>A bundle around the tokens of one unit.</summary>
public sealed class SpecialOfferLayout : UnitOfferLayout
{
    public Label headerText = null!, newText = null!, profitText = null!;
    public Image flagImage = null!;
    public Control rewardsParent = null!, profitParent = null!;
    public Button cardButton = null!;
    public StarterPackRewardBehaviour rewardPrefab = null!;

    protected override void Render(IOffer offer, OfferedUnit offered)
    {
        headerText.Text = Localize(SPECIAL_OFFER_HEADER);
        newText.Text = Localize(NEW_UNITS_HEADER);
        flagImage.Sprite = offered.Look.Flag;
        // The flag shows only while the player does not own the unit.
        flagImage.Object.SetActive(offered.IsNew);
        rewardPrefab.Fill(rewardsParent, offer.GetClientRewards().Where(reward => reward is not TokenReward));
        // The cast drops the fraction: a profit of 0.456 gives 45, and one below 0.01 gives 0,
        // which hides the profit badge.
        var percent = (int)(GetProfit(offer) * 100);
        profitText.Text = Localize(PROFIT_PERCENT, percent);
        profitParent.Object.SetActive(percent > 0);
        OpenCardOnClick(cardButton, offered.Unit.Id, level: 0);
    }
}
