/*
 * Maps prices to counter flags; a null price or one without a counter gives 0, which selects
 * nothing.
 */
using Skirmish.Data;
using Skirmish.Data.Prices;

namespace Skirmish.Ui.Screens.Extensions;

public static class PriceExtension
{
    public static CounterType GetCounterTypeByPrice(this IPrice? price) => price switch
    {
        ArenaCoinsPrice => CounterType.ArenaCoins,
        EventCoinsPrice => CounterType.EventCoins,
        CoinsPrice => CounterType.Soft,
        DiamondsPrice => CounterType.Hard,
        SummonSparkPrice => CounterType.SummonSpark,
        _ => 0,
    };

    /// <summary>
    /// Coins and diamonds give 2 | 4 = 6; duplicates change nothing, and an empty sequence gives 0.
    /// </summary>
    public static CounterType GetCounterTypeByPrice(this IEnumerable<IPrice> prices) =>
        prices.Aggregate(default(CounterType), (counters, price) => counters | price.GetCounterTypeByPrice());
}
