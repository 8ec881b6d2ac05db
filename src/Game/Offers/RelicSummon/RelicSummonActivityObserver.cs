/*
 * Keeps the queue of relic summon events moving: each deactivated event is handed to the switcher,
 * which moves the queue on. Initialize also ends a running event that is already due to end.
 */
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Queues;

namespace Skirmish.Offers.RelicSummon;

/// <summary>Starts the next event of the queue when one ends.</summary>
public sealed class RelicSummonActivityObserver(QueueActivitySwitcher switcher, IActivitiesService activitiesService)
    : IDisposable
{
    public void Initialize()
    {
        // Attached first, so that the deactivation at the end of this method also reaches the
        // handler and moves the queue.
        activitiesService.ActivityDeactivated += OnDeactivated;
        switcher.Initialize();
        // Only the first active event found is checked.
        var running = activitiesService.ActiveActivities.Values.OfType<IRelicSummonActivity>().FirstOrDefault();
        if (running != null && activitiesService.CanDeactivate(running)) activitiesService.Deactivate(running);
    }

    public void Dispose() => activitiesService.ActivityDeactivated -= OnDeactivated;

    private void OnDeactivated(IActivity activity)
    {
        if (activity is IRelicSummonActivity) switcher.MoveEnabledActivity(activity);
    }
}
