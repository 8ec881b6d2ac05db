/*
 * Grants a profile icon only if its id is not stored yet, then reports it to analytics.
 */
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Repositories;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Economy.Rewards;

public sealed class ProfileIconRewardProcessor(IRewardRepositoriesService repositories, ICurrencyAnalytics analytics)
    : IRewardProcessor<ProfileIconReward>
{
    /// <summary>
    /// All is true for an empty list, so the first icon passes. Icons are compared by id alone.
    /// </summary>
    public bool CanReceive(ProfileIconReward reward, string placement, params IParameter[] parameters) =>
        repositories.GetRewards<ProfileIconReward>()?.All(icon => icon.Id != reward.Id) ?? true;

    public IRewardResult Receive(ProfileIconReward reward, string placement, params IParameter[] parameters)
    {
        if (!CanReceive(reward, placement, parameters))
            return new RewardResultFail(reward, placement, $"profile icon with id {reward.Id} already claimed", -1);

        repositories.Claim(reward);
        // Icons have no running balance, so the event gets 0 where currencies pass their previous
        // total.
        analytics.TrackCurrency(new EventRewardWrapper(0, placement, reward));
        return new RewardResultSuccess(reward, placement, reward);
    }
}
