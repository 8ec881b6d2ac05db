/*
 * Turns the entries of one loot pack into rewards, drawing a random unit where a token entry names
 * a rarity instead of a unit.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;

namespace Skirmish.Economy.Purchasing.Rewards;

public sealed class ProductRewardFactory(IReadOnlyList<Loot> loot, IReadOnlyDictionary<RareType, UnitData[]> units)
    : IScrollableRewardFactory
{
    /// <summary>
    /// Lazy: the draws happen during enumeration, and a second enumeration would draw again.
    /// </summary>
    public IEnumerable<IClientReward> Rewards(RandomSource random) => loot.Select(entry => CreateReward(entry, random));

    /// <summary>
    /// Must consume the generator exactly as CreateReward does. If another loot type starts to
    /// draw, it has to be included here, or later packs yield different units.
    /// </summary>
    public void Scroll(RandomSource random)
    {
        foreach (var entry in loot.Where(entry => entry.ProductType == ProductType.Token)) DrawUnitId(entry, random);
    }

    private IClientReward CreateReward(Loot entry, RandomSource random) => entry.ProductType switch
    {
        ProductType.SoftCurrency => new CoinReward(entry.Amount),
        ProductType.HardCurrency => new DiamondReward(entry.Amount),
        ProductType.Token => new TokenReward(entry.Amount, DrawUnitId(entry, random)),
        ProductType.Key => new KeyReward(entry.Id, entry.Amount),
        ProductType.SummonSpark => new SummonSparkReward(entry.Amount),
        _ => throw new ArgumentOutOfRangeException(nameof(entry), entry.ProductType, "Unsupported loot type."),
    };

    /// <summary>
    /// Only a rarity name uses up a draw; any other id is returned as the unit id.
    /// </summary>
    private string DrawUnitId(Loot entry, RandomSource random) =>
        RarityNames.TryParse(entry.Id, out var rarity) ? random.Pick(units[rarity]).Id : entry.Id;
}
