using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;

namespace Skirmish.LiveOps.Rewards;

public static class RewardsServiceExtensions
{
    /// <summary>Also false if a reward is null because only a newer version of the game knows it.</summary>
    public static bool CanReceive(
        this IRewardsService rewardsService, IEnumerable<IReward?> rewards, string placement, params IParameter[] parameters) =>
        rewards.All(reward => reward != null && rewardsService.CanReceive(reward, placement, parameters));

    /// <summary>False for tokens of a unit that only a newer version of the game has, because granting them fails.</summary>
    public static bool IsKnown(this IRewardsService rewardsService, IReward reward) =>
        reward is not TokenReward || rewardsService.CanReceive(reward, IOffersService.PROBE_PLACEMENT);

    /// <summary>
    /// Grants the rewards in order. A failed grant, also one that throws, does not stop the later ones or undo the earlier ones.
    /// </summary>
    public static IRewardResult[] Receive(
        this IRewardsService rewardsService, IEnumerable<IReward> rewards, string placement, params IParameter[] parameters) =>
        [.. rewards.Select(reward => rewardsService.ReceiveGuarded(reward, placement, parameters))];

    public static bool TryReceive(
        this IRewardsService rewardsService, IReward reward, string placement, out IRewardResult result,
        params IParameter[] parameters)
    {
        result = rewardsService.Receive(reward, placement, parameters);
        return result is RewardResultSuccess;
    }

    public static bool TryReceive(
        this IRewardsService rewardsService, IEnumerable<IReward> rewards, string placement,
        out IEnumerable<IRewardResult> results, params IParameter[] parameters)
    {
        results = rewardsService.Receive(rewards, placement, parameters);
        return results.All(result => result is RewardResultSuccess);
    }

    private static IRewardResult ReceiveGuarded(
        this IRewardsService rewardsService, IReward reward, string placement, IParameter[] parameters)
    {
        try { return rewardsService.Receive(reward, placement, parameters); }
        catch (Exception error)
        {
            DevLog.LogException(error);
            return new RewardResultFail(reward, placement, error.Message, -1);
        }
    }
}
