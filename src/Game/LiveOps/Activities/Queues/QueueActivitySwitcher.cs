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
        foreach (var activity in queue.Where(activity => !activity.ContainsParameter<IsEnabledParameter>()))
            activity.SetParameter(new IsEnabledParameter(false));
        if (!queue.Exists(IsEnabled)) MoveEnabledActivity();
    }

    /// <summary>Enables the next activity and starts it if its conditions hold. Call when the enabled one has ended.</summary>
    public void MoveEnabledActivity()
    {
        var queue = GetQueue();
        if (queue.Count == 0) return;
        var enabledIndex = queue.FindIndex(IsEnabled);
        if (enabledIndex >= 0) SetEnabled(queue[enabledIndex], false);
        SetEnabled(queue[(enabledIndex + 1) % queue.Count], true);

        if (queue.Find(IsEnabled) is not { } next) return;
        ActivitySwitched?.Invoke(next);
        if (activitiesService.CanActivate(next)) activitiesService.Activate(next);
    }

    private List<IActivity> GetQueue() =>
        [.. activityIdQueue.Select(id => activitiesService.Activities.GetValueOrDefault(id)).OfType<IActivity>()];

    private static bool IsEnabled(IActivity activity) => activity.GetParameter<IsEnabledParameter>() is { Value: true };

    private static void SetEnabled(IActivity activity, bool value) => activity.GetParameter<IsEnabledParameter>()?.Value = value;
}
