using Skirmish.Data;
using Skirmish.Data.Rewards;

namespace Skirmish.Economy.Presentation;

/// <summary>Rates rewards in diamonds against their money price.</summary>
public interface IProfitUtil
{
    /// <summary>Diamonds per unit, by reward id.</summary>
    IReadOnlyDictionary<string, float> ConvertTable { get; }

    /// <summary>Returns a ratio, not a percentage: 1 means that the rewards are worth their price.</summary>
    float GetProfitPercents(string purchaseId, IEnumerable<IClientReward> rewards);

    /// <summary>Returns the same ratio, or 0 for a price that is not a store price.</summary>
    float GetProfitPercents(IPrice? price, IEnumerable<IClientReward> rewards);

    /// <summary>Whole diamonds per unit; 0 for an unknown id.</summary>
    int ConvertProductToDiamond(string id);
}
