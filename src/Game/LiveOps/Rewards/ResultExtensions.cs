using Skirmish.Data;
using Skirmish.LiveOps.Offers;

namespace Skirmish.LiveOps.Rewards;

/// <summary>The rewards that were actually granted. A failed result has none.</summary>
public static class ResultExtensions
{
    public static IEnumerable<IReward> GetReceivedRewards(this IRewardResult? result) =>
        (result as RewardResultSuccess)?.ReceivedRewards ?? [];

    public static IEnumerable<IReward> GetReceivedRewards(this IOfferResult? result) =>
        (result as OfferResultSuccess)?.RewardResults.GetReceivedRewards() ?? [];

    public static IEnumerable<IReward> GetReceivedRewards(this IEnumerable<IRewardResult> results) =>
        results.SelectMany(GetReceivedRewards);
}
