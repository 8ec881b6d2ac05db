/*
 * Adds up the diamond value of rewards and compares it with the money price of a purchase. The
 * overload for a price finds the purchase id in the catalogue and leaves the calculation to the
 * other one.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Data.Purchase;
using Skirmish.Data.Rewards;
using Skirmish.Data.Settings;

namespace Skirmish.Economy.Presentation;

public sealed class ProfitUtil(ProfitSettings config, IReadOnlyDictionary<string, InAppData> inAppData) : IProfitUtil
{
    public IReadOnlyDictionary<string, float> ConvertTable { get; } =
        config.ConvertTable.ToDictionary(row => row.ProductId, row => row.CountDiamonds);

    public float GetProfitPercents(string purchaseId, IEnumerable<IClientReward> rewards)
    {
        var row = config.Prices.FirstOrDefault(row => row.PurchaseId == purchaseId)
            ?? throw new KeyNotFoundException($"Purchase {purchaseId} price not found");
        // With a diamond price of 0.01, a price of 5 and rewards worth 1000 diamonds, this is 0.01
        // / (5 / 1000) = 2, so the rewards are worth twice their price.
        return config.DiamondPrice / (row.Price / rewards.Sum(GetDiamondValue));
    }

    public float GetProfitPercents(IPrice? price, IEnumerable<IClientReward> rewards) =>
        price is InAppPrice storePrice ? GetProfitPercents(inAppData[storePrice.ProductId].PurchaseId, rewards) : 0;

    /// <summary>
    /// The cast drops the fraction: 2.9 becomes 2 and 0.5 becomes 0.
    /// </summary>
    public int ConvertProductToDiamond(string id) => (int)ConvertTable.GetValueOrDefault(id);

    /// <summary>
    /// An amount of 0 counts as one unit, so at 50 diamonds per unit it is worth 50. Unlike in
    /// ConvertProductToDiamond, an unknown id throws.
    /// </summary>
    private float GetDiamondValue(IClientReward reward) => ConvertTable.TryGetValue(reward.Id, out var diamonds)
        ? diamonds * Math.Max(reward.Amount, 1)
        : throw new KeyNotFoundException($"Convert config for {reward.Id} not found");
}
