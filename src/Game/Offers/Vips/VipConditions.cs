/*
 * Conditions that let configured activities depend on the player's VIP state. A condition object
 * holds its key and settings, while its processor fetches the subscription and clock. Both expiry
 * processors share IsExpiringSoon, so their answers are exact opposites for the same state and
 * threshold.
 */
using Newtonsoft.Json;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Conditions;

namespace Skirmish.Offers.Vips;

public sealed class HasVipCondition() : BaseActivityCondition("has_vip"), ITimeConditionUpdater;

public abstract class VipExpiryCondition(string key) : BaseActivityCondition(key), ITimeConditionUpdater
{
    /// <summary>Seconds before the end from which VIP counts as expiring soon.</summary>
    [JsonProperty("endSoonTime")] public long EndSoonTime { get; init; }

    /// <summary>
    /// A missing subscription, a Duration of 0 and an end already reached all give false. With
    /// EndSoonTime 86400, 86400 seconds left gives true, 86401 gives false and 0 gives false.
    /// </summary>
    internal bool IsExpiringSoon(ISubscription? vip, DateTime now) =>
        vip is { Duration: not 0 } && (vip.GetEndTime() - now).TotalSeconds is > 0 and var remaining && remaining <= EndSoonTime;
}

public sealed class IsVipExpiringSoonCondition() : VipExpiryCondition("is_vip_expiring_soon");

public sealed class IsVipNotExpiringSoonCondition() : VipExpiryCondition("is_vip_not_expiring_soon");

public sealed class HasVipConditionProcessor(ISubscriptionService subscriptions) : IActivityConditionProcessor<HasVipCondition>
{
    public bool Check(IActivity activity, HasVipCondition condition) => subscriptions.HasVip();
}

public sealed class IsVipExpiringSoonConditionProcessor(ISubscriptionService subscriptions, IDatetimeService clock)
    : IActivityConditionProcessor<IsVipExpiringSoonCondition>
{
    public bool Check(IActivity activity, IsVipExpiringSoonCondition condition) =>
        condition.IsExpiringSoon(subscriptions.GetVip(), clock.Now);
}

public sealed class IsVipNotExpiringSoonConditionProcessor(ISubscriptionService subscriptions, IDatetimeService clock)
    : IActivityConditionProcessor<IsVipNotExpiringSoonCondition>
{
    /// <summary>
    /// Also true without VIP or after it has ended, so this alone doesn't show that VIP is running.
    /// </summary>
    public bool Check(IActivity activity, IsVipNotExpiringSoonCondition condition) =>
        !condition.IsExpiringSoon(subscriptions.GetVip(), clock.Now);
}
