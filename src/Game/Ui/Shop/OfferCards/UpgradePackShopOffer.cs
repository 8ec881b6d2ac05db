/*
 * Adds a header and the number of coins to the unit card.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Ui.Offers;

namespace Skirmish.Ui.Shop.OfferCards;

public sealed class UpgradePackShopOffer : UnitShopOffer
{
    public Label headerText = null!, coinsText = null!;

    protected override void Render(IOffer offer, OfferedUnit offered)
    {
        headerText.Text = Localize(Constants.Localization.HEADER_UPGRADE_PACK);
        // Only the first coin reward is shown; without one, the null formats as an empty text.
        coinsText.Text = $"{offer.Rewards.OfType<CoinReward>().FirstOrDefault()?.Amount}";
    }
}
