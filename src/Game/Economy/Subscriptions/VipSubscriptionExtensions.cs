/*
 * Finds the VIP subscription by type instead of id, and computes when a subscription ends.
 */
using Skirmish.Storage.Repositories;

namespace Skirmish.Economy.Subscriptions;

public static class VipSubscriptionExtensions
{
    /// <summary>Null if the content defines no VIP subscription.</summary>
    public static VipSubscription? GetVip(this ISubscriptionService service) =>
        service.GetAll().OfType<VipSubscription>().FirstOrDefault();

    public static bool HasVip(this ISubscriptionService service) => service.GetVip() is { } vip && service.HasDuration(vip.Id);

    /// <summary>
    /// Start 1000 with duration 600 gives the time of timestamp 1600; a subscription never started
    /// gives timestamp 0.
    /// </summary>
    public static DateTime GetEndTime(this ISubscription subscription) =>
        (subscription.StartTime + subscription.Duration).FromTimestamp();
}
