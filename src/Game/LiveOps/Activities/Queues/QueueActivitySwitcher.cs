using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities.Queues;

/// <summary>
/// Runs a looped sequence of activities, one at a time. The position is stored in the activities' own
/// <see cref="IsEnabledParameter"/>. Ids without a registered activity are skipped.
/// </summary>
public sealed class QueueActivitySwitcher(string[] activityIdQueue, IActivitiesService activitiesService)
{
    /// <summary>Raised with the newly enabled activity, even if it cannot start yet.</summary>
    public event Action<IActivity>? ActivitySwitched;

    /// <summary>Call once, after the activities are registered.</summary>
    public void Initialize()
    {
        var queue = GetQueue();
        var current = queue.Find(activity => activity.IsActive()) ?? queue.Find(IsEnabled);
        // A start with another queue can have enabled a second activity, which must not start beside this one.
        foreach (var activity in queue.Where(activity => !activity.IsActive())) SetEnabled(activity, activity == current);
        if (current == null && queue.Count > 0) Enable(queue[0]);
    }

    /// <summary>Enables the activity after the ended one and starts it if its conditions hold.</summary>
    public void MoveEnabledActivity(IActivity ended)
    {
        SetEnabled(ended, false);
        var queue = GetQueue();
        // After a start with another queue, such as one without the remote configuration, several activities can run. The last
        // one to end moves the queue.
        if (!queue.Contains(ended) || queue.Exists(activity => activity.IsActive())) return;
        Enable(queue[(queue.IndexOf(ended) + 1) % queue.Count]);
    }

    private void Enable(IActivity activity)
    {
        SetEnabled(activity, true);
        ActivitySwitched?.Invoke(activity);
        if (activitiesService.CanActivate(activity)) activitiesService.Activate(activity);
    }

    private List<IActivity> GetQueue() =>
        [.. activityIdQueue.Select(id => activitiesService.Activities.GetValueOrDefault(id)).OfType<IActivity>()];

    private static bool IsEnabled(IActivity activity) => activity.GetParameter<IsEnabledParameter>() is { Value: true };

    private static void SetEnabled(IActivity activity, bool value) => activity.SetParameter(new IsEnabledParameter(value));
}
