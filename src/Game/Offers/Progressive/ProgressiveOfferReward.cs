using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;

namespace Skirmish.Offers.Progressive;

/// <summary>Wraps the rewards of a step, so that granting them also records the step, even after a restart.</summary>
public sealed class ProgressiveOfferReward(string? progressiveId, int offerIndex, IReward[]? rewards) : IReward
{
    public string Key => "progressive_offer_reward";

    [JsonProperty("progressiveId")] public string ProgressiveId { get; } = progressiveId ?? "";
    [JsonProperty("offerIndex")] public int OfferIndex => offerIndex;
    [JsonProperty("rewards")] public IReward[] Rewards { get; } = rewards ?? [];
}

public interface IProgressiveOffersRewardReceiver
{
    void ReceiveReward(ProgressiveOfferReward reward);
}

public sealed class ProgressiveOfferRewardProcessor(IRewardsService rewardsService, IProgressiveOffersRewardReceiver receiver)
    : IRewardProcessor<ProgressiveOfferReward>
{
    /// <summary>One reward that can be received is enough, because a single owned avatar must not stop the chain.</summary>
    public bool CanReceive(ProgressiveOfferReward reward, string placement, params IParameter[] parameters) =>
        reward.Rewards.All(rewardsService.IsKnown)
        && (reward.Rewards.Length == 0 || reward.Rewards.Any(inner => rewardsService.CanReceive(inner, placement, parameters)));

    public IRewardResult Receive(ProgressiveOfferReward reward, string placement, params IParameter[] parameters)
    {
        // The step cannot be recorded if an update has removed its chain, but the rewards are paid for.
        Host.Current.Log.RunGuarded(() => receiver.ReceiveReward(reward));
        var results = rewardsService.Receive(reward.Rewards, placement, parameters);
        return new RewardResultSuccess(reward, placement, [.. results.GetReceivedRewards()]);
    }
}
