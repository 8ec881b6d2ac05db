using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities.Queues;

/// <summary>
/// Runs a looped sequence of activities, one at a time. The position is stored in the activities' own
/// <see cref="IsEnabledParameter"/>. Ids without a registered activity are skipped.
/// </summary>
/// <param name="formerIds">
/// Activities that an earlier queue can have started. They end their turn before the next activity starts, and begin no other.
/// </param>
public sealed class QueueActivitySwitcher(
    string[] activityIdQueue, IActivitiesService activitiesService, params string[] formerIds)
{
    /// <summary>Raised with the newly enabled activity, even if it cannot start yet.</summary>
    public event Action<IActivity>? ActivitySwitched;

    /// <summary>Call once, after the activities are registered.</summary>
    public void Initialize()
    {
        var (queue, all) = (GetQueue(), GetAll());
        var current = all.Find(activity => activity.IsActive()) ?? queue.Find(IsEnabled);
        // A start with another queue can have enabled a second activity, which must not start beside this one.
        foreach (var activity in all.Where(activity => !activity.IsActive())) SetEnabled(activity, activity == current);
        if (current == null && queue.Count > 0) Enable(queue[0]);
    }

    /// <summary>Enables the activity after the ended one and starts it if its conditions hold.</summary>
    public void MoveEnabledActivity(IActivity ended)
    {
        SetEnabled(ended, false);
        var (queue, all) = (GetQueue(), GetAll());
        // After a start with another queue, such as one without the remote configuration, several activities can run. The last
        // one to end moves the queue.
        if (queue.Count == 0 || !all.Contains(ended) || all.Exists(activity => activity.IsActive())) return;
        // After a former activity, whose index is -1, the queue begins with its first one.
        Enable(queue[(queue.IndexOf(ended) + 1) % queue.Count]);
    }

    private void Enable(IActivity activity)
    {
        SetEnabled(activity, true);
        ActivitySwitched?.Invoke(activity);
        if (activitiesService.CanActivate(activity)) activitiesService.Activate(activity);
    }

    private List<IActivity> GetQueue() => Find(activityIdQueue);

    private List<IActivity> GetAll() => Find(activityIdQueue.Union(formerIds));

    private List<IActivity> Find(IEnumerable<string> ids) =>
        [.. ids.Select(id => activitiesService.Activities.GetValueOrDefault(id)).OfType<IActivity>()];

    private static bool IsEnabled(IActivity activity) => activity.GetParameter<IsEnabledParameter>() is { Value: true };

    private static void SetEnabled(IActivity activity, bool value) => activity.SetParameter(new IsEnabledParameter(value));
}
