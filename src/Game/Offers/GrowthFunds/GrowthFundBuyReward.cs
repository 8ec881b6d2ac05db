/*
 * Makes the purchase of a fund an ordinary reward. GrowthFundsService puts it into an offer at the
 * fund's price, and when the offer is received, the processor here records the fund as bought in
 * the repository.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.GrowthFunds;

/// <summary>Marks the fund activity <paramref name="ID"/> as bought.</summary>
public sealed record GrowthFundBuyReward([property: JsonProperty("id")] string ID) : IReward
{
    public string Key => "growth_fund_buy_reward";
}

public sealed class GrowthFundBuyRewardProcessor(IGrowthFundRepository repository, IActivitiesService activitiesService)
    : IRewardProcessor<GrowthFundBuyReward>
{
    /// <summary>
    /// HasFund has to come first, because IsBought throws for an id without an activity.
    /// </summary>
    public bool CanReceive(GrowthFundBuyReward reward, string placement, params IParameter[] parameters) =>
        HasFund(reward) && !repository.IsBought(reward.ID);

    public IRewardResult Receive(GrowthFundBuyReward reward, string placement, params IParameter[] parameters)
    {
        // Reported apart from a repeated purchase, since only this failure is marked as temporary.
        if (!HasFund(reward))
            return new RewardResultFail(reward, placement, $"There is no growth fund {reward.ID}.", -1) { IsTemporary = true };
        // The fund is known to exist here, so a refusal means that it is already bought.
        if (!CanReceive(reward, placement, parameters))
            return new RewardResultFail(reward, placement, $"Grow funds with id {reward.ID} already purchased.", -1);

        repository.SetBought(reward.ID);
        return new RewardResultSuccess(reward, placement, reward);
    }

    private bool HasFund(GrowthFundBuyReward reward) => activitiesService.Activities.ContainsKey(reward.ID);
}
