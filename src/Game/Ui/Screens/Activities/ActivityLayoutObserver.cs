/*
 * Tracks the live layouts of each active activity by its id and disables them together when the
 * service reports that the activity was deactivated. Layouts leave their set when their component
 * is destroyed.
 */
using System.Reactive.Disposables;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Ui.Screens.Activities;

public sealed class ActivityLayoutObserver : IActivityLayoutsObserver
{
    private readonly IActivitiesService activitiesService;
    private readonly Dictionary<string, HashSet<IActivityLayout>> layoutsByActivity = [];

    public ActivityLayoutObserver(IActivitiesService activitiesService)
    {
        this.activitiesService = activitiesService;
        activitiesService.ActivityDeactivated += DisableLayouts;
    }

    public void Add(IActivityLayout activityLayout)
    {
        var id = activityLayout.Activity.Id;
        if (!activitiesService.ActiveActivities.ContainsKey(id))
        {
            activityLayout.Disable();
            return;
        }
        if (!layoutsByActivity.TryGetValue(id, out var layouts)) layoutsByActivity[id] = layouts = [];
        // Add returns false for a layout that is already registered, so the clean-up is attached
        // only once.
        if (layouts.Add(activityLayout) && activityLayout is Component component)
            Disposable.Create(() => layouts.Remove(activityLayout)).UntilDestroyed(component);
    }

    private void DisableLayouts(IActivity activity)
    {
        if (!layoutsByActivity.Remove(activity.Id, out var layouts)) return;
        // Iterates over a copy, because disabling a layout may destroy it, and its clean-up would
        // then change the set during the loop.
        foreach (var layout in layouts.ToList()) layout.Disable();
    }
}
