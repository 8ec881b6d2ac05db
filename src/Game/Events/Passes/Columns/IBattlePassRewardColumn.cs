using Skirmish.Data;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Events.Passes.Columns;

public interface IBattlePassRewardColumn : IObservable<BattlePassColumnPurchasedEventData>
{
    string Id { get; }
    IPrice Price { get; }

    /// <summary>The number of levels, including level 0.</summary>
    int MaxLevel { get; }

    bool CanBuy();
    bool IsBought();
    Task<IOfferResult> Purchase(string placement);
    bool IsRewardClaimed(int level, int rewardIndex);

    /// <summary>Grants all rewards of the level without recording a claim.</summary>
    IReadOnlyList<IReward> ClaimRewards(int level, string placement, string tag);

    IReward[] GetRewards(int level);
}
