namespace Skirmish.LiveOps.Activities;

/// <summary>The saved activities. Entries are never removed, even if an activity leaves the configuration.</summary>
public interface IActivitiesRepository
{
    /// <summary>Loads the activities and starts saving. Call once, before any activity is registered.</summary>
    void Initialize();

    /// <summary>Every change saves. After changing an activity's parameters, assign it again under its id.</summary>
    ReactiveDictionary<string, IActivity> Activities { get; }
}
