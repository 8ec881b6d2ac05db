/*
 * Flattens reward and offer results into the rewards they granted. The offer overload hands its
 * reward results to the sequence overload, which runs the single-result overload on each; a failed
 * or null result adds nothing.
 */
using Skirmish.Data;
using Skirmish.LiveOps.Offers;

namespace Skirmish.LiveOps.Rewards;

/// <summary>The rewards that were actually granted, also if others of the same offer failed.</summary>
public static class ResultExtensions
{
    public static IEnumerable<IReward> GetReceivedRewards(this IRewardResult? result) =>
        (result as RewardResultSuccess)?.ReceivedRewards ?? [];

    public static IEnumerable<IReward> GetReceivedRewards(this IOfferResult? result) =>
        result switch
        {
            OfferResultSuccess success => success.RewardResults.GetReceivedRewards(),
            OfferResultFailRewards failure => failure.RewardResults.GetReceivedRewards(),
            _ => [],
        };

    /// <summary>
    /// Lazy, so the results are walked again at each enumeration.
    /// </summary>
    public static IEnumerable<IReward> GetReceivedRewards(this IEnumerable<IRewardResult> results) =>
        results.SelectMany(GetReceivedRewards);
}
