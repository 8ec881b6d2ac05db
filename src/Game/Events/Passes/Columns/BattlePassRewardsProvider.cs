/*
 * Grants a single reward under an analytics tag. It wraps the reward in a list because the rewards
 * service takes several at once, then returns only those received. Recording a claim is left to
 * the caller.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Events.Passes.Columns;

public interface IBattlePassRewardsProvider
{
    /// <summary>Returns what was granted, which is nothing if the grant fails.</summary>
    IReadOnlyList<IReward> ReceiveReward(string placement, string tag, IReward reward);
}

public sealed class BattlePassRewardsProvider(IRewardsService rewardsService) : IBattlePassRewardsProvider
{
    public IReadOnlyList<IReward> ReceiveReward(string placement, string tag, IReward reward) =>
        [.. rewardsService.Receive([reward], placement, new AnalyticsTagParameter(tag, false)).GetReceivedRewards()];
}
