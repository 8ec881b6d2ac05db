using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.GrowthFunds;

/// <summary>Marks the fund activity <paramref name="ID"/> as bought.</summary>
public sealed record GrowthFundBuyReward([property: JsonProperty("id")] string ID) : IReward
{
    public string Key => "growth_fund_buy_reward";
}

public sealed class GrowthFundBuyRewardProcessor(IGrowthFundRepository repository) : IRewardProcessor<GrowthFundBuyReward>
{
    public bool CanReceive(GrowthFundBuyReward reward, string placement, params IParameter[] parameters) =>
        !repository.IsBought(reward.ID);

    public IRewardResult Receive(GrowthFundBuyReward reward, string placement, params IParameter[] parameters)
    {
        if (!CanReceive(reward, placement, parameters))
            return new RewardResultFail(reward, placement, $"Grow funds with id {reward.ID} already purchased.", -1);

        repository.SetBought(reward.ID);
        return new RewardResultSuccess(reward, placement, reward);
    }
}
