/*
 * The VIP kind of subscription, with its fixed key.
 */
namespace Skirmish.Economy.Subscriptions;

public sealed class VipSubscription(string id, long startTime, long duration) : BaseSubscription(id, startTime, duration)
{
    public override string Key => "vip_subscription";
}
