/*
 * Loads the VIP activities at startup and hands their contents to the subscription, notification,
 * offer and activity services. Subscriptions are registered before GetAll is read, so the
 * notifications cover configured ones too.
 */
using Skirmish.Data;
using Skirmish.Economy.Subscriptions;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Notifications;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.Vips;

public sealed class VipInitializer(
    IConfigDataService configDataService, IOffersService offersService, IActivitiesService activitiesService,
    INotificationsService notificationsService, ISubscriptionService subscriptionService) : IInitializable
{
    public void Initialize()
    {
        var activities = configDataService.GetActivities<IVipActivity>(Constants.ConfigConstants.VIP_CONFIG, IsComplete);
        subscriptionService.Initialize();
        foreach (var subscription in activities.SelectMany(activity => activity.Vip.Subscriptions))
            subscriptionService.RegisterSubscription(subscription);

        // Includes stored subscriptions that are no longer configured, because the top panel looks up their notification.
        foreach (var subscription in subscriptionService.GetAll())
            notificationsService.Register(CreateNotification(subscription.Id));

        // Offers are in place before the activities that refer to them start.
        offersService.SetOffers([.. activities.SelectMany(activity => activity.Vip.Offers)]);
        activitiesService.Initialize(activities);
    }

    /// <summary>
    /// Rejects a null Vip as well. An empty subscription list passes, but a null entry would reach
    /// RegisterSubscription.
    /// </summary>
    private static bool IsComplete(IVipActivity activity) =>
        activity.Vip is { Offers.Count: > 0 } vip && vip.Offers.AreReadable() && !vip.Subscriptions.Contains(null);

    private UniversalNotification CreateNotification(string id)
    {
        // Polls the subscription but passes on changes only: true, true, false becomes true,
        // false. IsRunning is also given directly, for reading the current state.
        return new UniversalNotification(id, RealTime.Every(1).Select(_ => IsRunning()).DistinctUntilChanged(), IsRunning);

        bool IsRunning() => subscriptionService.HasDuration(id);
    }
}
