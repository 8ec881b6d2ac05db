/*
 * Grants and spends currencies held in reward repositories. Receive checks the resulting balance,
 * stores the reward through the repository service and then sends an analytics event. The sealed
 * classes only fix the reward type, which selects both the repository and the extra data provider.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Rewards.Analytics;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Economy.Rewards;

/// <summary>Grants a currency that is kept in a reward repository. A negative amount spends it, but never below 0.</summary>
public abstract class CurrencyRewardProcessor<T>(
    IRewardRepositoriesService repositories, ICurrencyAnalyticsExtraDataService extraData, ICurrencyAnalytics analytics)
    : IRewardProcessor<T> where T : IClientReward
{
    /// <summary>
    /// With a balance of 30, an amount of -30 passes and leaves 0, while -31 is refused. Nothing
    /// stored counts as 0.
    /// </summary>
    public virtual bool CanReceive(T reward, string placement, params IParameter[] parameters) =>
        repositories.GetBalance<T>() + reward.Amount >= 0;

    public virtual IRewardResult Receive(T reward, string placement, params IParameter[] parameters)
    {
        // Checked again here, so a caller that skipped CanReceive cannot push the total below 0.
        if (!CanReceive(reward, placement, parameters))
            return new RewardResultFail(reward, placement, $"Can't receive {typeof(T)} reward", -1);

        // Must be read before Claim, because the event carries the balance from before the grant.
        var balance = repositories.GetBalance<T>();
        repositories.Claim(reward);
        analytics.TrackCurrency(new EventRewardWrapper(balance, placement, reward, extraData.GetExtraData(reward, parameters)));
        return new RewardResultSuccess(reward, placement, reward);
    }
}

public sealed class ArenaCoinsRewardProcessor(
    IRewardRepositoriesService repositories, ICurrencyAnalyticsExtraDataService extraData, ICurrencyAnalytics analytics)
    : CurrencyRewardProcessor<ArenaCoinsReward>(repositories, extraData, analytics);

public sealed class EventCoinsRewardProcessor(
    IRewardRepositoriesService repositories, ICurrencyAnalyticsExtraDataService extraData, ICurrencyAnalytics analytics)
    : CurrencyRewardProcessor<EventCoinsReward>(repositories, extraData, analytics);

public sealed class SummonSparkRewardProcessor(
    IRewardRepositoriesService repositories, ICurrencyAnalyticsExtraDataService extraData, ICurrencyAnalytics analytics)
    : CurrencyRewardProcessor<SummonSparkReward>(repositories, extraData, analytics);
