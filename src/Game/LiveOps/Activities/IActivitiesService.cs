namespace Skirmish.LiveOps.Activities;

/// <summary>Registers activities, starts and ends them, and stamps their start and end times.</summary>
public interface IActivitiesService
{
    /// <summary>Also raised by <see cref="Initialize"/> for activities that were saved as active.</summary>
    event Action<IActivity>? ActivityActivated;

    event Action<IActivity>? ActivityDeactivated;

    IReadOnlyDictionary<string, IActivity> Activities { get; }
    IReadOnlyDictionary<string, IActivity> ActiveActivities { get; }

    /// <summary>Registers the activities and restores their saved state. Each feature calls it with its own list.</summary>
    void Initialize(IEnumerable<IActivity> activities);

    bool CanActivate(IActivity activity);
    bool CanDeactivate(IActivity activity);
    void Activate(IActivity activity);
    void Deactivate(IActivity activity);
    void Register(IActivityProcessor processor);
    void Unregister(IActivityProcessor processor);
}

public interface IActivitiesServiceExtended : IActivitiesService
{
    /// <summary>Skips the service's condition check. The activity's processor still applies its own rule.</summary>
    void ForceDeactivate(IActivity activity);
}
