using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Presentation;
using Skirmish.Economy.Purchasing;

namespace Skirmish.Ui.Offers;

public static class OfferUiExtensions
{
    public static IClientReward[] GetClientRewards(this IOffer offer) => [.. offer.Rewards.OfType<IClientReward>()];

    public static BoughtData ToBoughtData(this IOffer offer) => new(IsBought: true, [offer.Price], offer.GetClientRewards());

    /// <summary>The value of the rewards divided by the price; 0 unless it is a store price.</summary>
    public static float GetProfit(this IProfitUtil profitUtil, IOffer offer) =>
        profitUtil.GetProfitPercents(offer.Price, offer.GetClientRewards());
}
