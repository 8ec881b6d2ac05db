/*
 * Defines the VIP reward and grants it. Receive extends the registered VIP subscription first,
 * then adds a periodic entry under the same id if the reward contains further rewards. Those are
 * not paid out here but left to the periodic reward service.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Periodic;
using Skirmish.Storage.Repositories;

namespace Skirmish.Offers.Vips;

/// <summary>VIP time, and rewards that can be collected once per period while it lasts. Times are in seconds.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class VipReward(long duration, IReward[]? rewards, long period) : IReward, IConvertibleReward, IRecoverableReward
{
    [JsonProperty("key")] public string Key => "vip_reward";
    [JsonProperty("duration"), RequiredContent] public long Duration { get; set; } = duration;
    [JsonProperty("rewards")] public IReadOnlyList<IReward> Rewards { get; } = rewards ?? [];
    [JsonProperty("period")] public long Period => period;

    public string Id => Key;
    public ProductType Type => ProductType.Vip;
}

public sealed class VipRewardProcessor(
    ISubscriptionService subscriptionService, IPeriodicRewardService periodicRewardService, IDatetimeService datetimeService,
    IRewardsService rewardsService) : IRewardProcessor<VipReward>
{
    /// <summary>
    /// One unknown inner reward blocks the whole reward, while an empty list passes.
    /// </summary>
    public bool CanReceive(VipReward reward, string placement, params IParameter[] parameters) =>
        subscriptionService.GetVip() != null && reward.Rewards.All(rewardsService.IsKnown);

    public IRewardResult Receive(VipReward reward, string placement, params IParameter[] parameters)
    {
        // Leaves before anything is granted, so a later attempt can't add the time twice.
        if (subscriptionService.GetVip() is not { } vip)
            return new RewardResultFail(reward, placement, "No VIP subscription is registered.", -1) { IsTemporary = true };

        subscriptionService.AddDuration(vip.Id, TimeSpan.FromSeconds(reward.Duration));
        if (reward.Rewards.Count > 0)
        {
            // Read once, so that the entry's end and its last claim time share the same base.
            var now = datetimeService.Now.ToTimestamp();
            // The last argument is the end as a timestamp: now 1000000 with a vip.Duration of
            // 604800 gives 1604800.
            var entry = new PeriodicRewardEntity(vip.Id, reward.Rewards, reward.Period, now + vip.Duration);
            // One period back, so that the first claim is due at once. The entry replaces a missing period by a day.
            entry.UpdateLastClaimTime(now - entry.Period);
            periodicRewardService.TryAddEntry(entry);
        }
        return new RewardResultSuccess(reward, placement, reward);
    }
}
