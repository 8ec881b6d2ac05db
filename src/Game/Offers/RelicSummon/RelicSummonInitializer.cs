/*
 * Sets up the relic summon events at startup. It reads the config, keeps the usable events, hands
 * their offers and then the events to the services, and finally starts the queue that runs them in
 * turn.
 */
using Skirmish.Data;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Queues;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Activities;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.RelicSummon;

/// <summary>Evaluates activity conditions, so it must run after the player record has loaded.</summary>
public sealed class RelicSummonInitializer(
    IConfigDataService configDataService, IActivitiesService activitiesService, IOffersService offersService,
    ICollection<IDisposable> disposables)
{
    public void Initialize()
    {
        var config = RelicSummonConfig.Read(configDataService);
        // CanDraw concerns the whole config, so without guaranteed indexes or a valid reward
        // sequence no event is selected. The count check keeps BaseOffer, which reads the first
        // offer, from throwing.
        var activities = ActivitySections.SelectUsable(config.Activities, Constants.ConfigConstants.RELIC_SUMMON_CONFIG,
            activity => config.CanDraw && activity.Offers.AreReadable() && activity.Offers.Count > 0
                && activity.Rewards?.Contains(null) == false);
        // Precedes the activities, so that an event started by their initialization finds its
        // offers already set.
        offersService.SetOffers([.. activities.SelectMany(activity => activity.Offers)]);
        activitiesService.Initialize(activities);

        var switcher = new QueueActivitySwitcher(
            config.ActivityIdQueue, activitiesService, formerIds: [.. activities.Select(activity => activity.Id)]);
        var observer = new RelicSummonActivityObserver(switcher, activitiesService);
        // Guarded, so that a failure in the queue does not stop startup. The observer is added to
        // the disposables afterwards in either case, because it may have attached its handler
        // before failing.
        Host.Current.Log.RunGuarded(observer.Initialize);
        disposables.Add(observer);
    }
}
