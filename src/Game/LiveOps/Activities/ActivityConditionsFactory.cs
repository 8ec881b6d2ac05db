/*
 * Drives one direction only, fixed by isActivate: one instance starts activities, another ends
 * them. Subscribe ties a list of activities to a stream, Update checks a list at once, and Dispose
 * ends the subscriptions made so far.
 */
using System.Reactive.Disposables;

namespace Skirmish.LiveOps.Activities;

/// <summary>Re-evaluates activities on every tick of a stream and either starts or ends those whose conditions hold.</summary>
public sealed class ActivityConditionsFactory(IActivitiesServiceExtended activitiesService, bool isActivate) : IDisposable
{
    private readonly CompositeDisposable updater = [];

    public IDisposable Subscribe<T>(IObservable<T> updates, IReadOnlyList<IActivity> activities) =>
        updates.Subscribe(_ => Update(activities)).AddTo(updater);

    /// <summary>
    /// Guarded for each activity, so that one that throws neither stops the rest nor lets its
    /// exception reach the stream.
    /// </summary>
    public void Update(IReadOnlyList<IActivity> activities) => activities.ForEachGuarded(Update);

    public void Dispose() => updater.Dispose();

    private void Update(IActivity activity)
    {
        if (isActivate)
        {
            if (activitiesService.CanActivate(activity)) activitiesService.Activate(activity);
        }
        else if (activitiesService.ActiveActivities.ContainsKey(activity.Id) && activitiesService.CanDeactivate(activity))
        {
            activitiesService.Deactivate(activity);
        }
    }
}
