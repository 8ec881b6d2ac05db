/*
 * Registers the configured activities, restores their saved progress and moves them between
 * inactive and active. Initialize must come before the automatic checks, since it binds conditions
 * to their activities. Starting and ending each run the type's processor first, then set the
 * shared parameters, update the active set, save and raise an event. Processors have to be
 * registered before an activity of their type is checked, started or ended.
 */
using Skirmish.Framework.Collections;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities;

public sealed class CustomActivitiesService : IActivitiesServiceExtended
{
    public const string ACTIVITIES_TAG = "Activities";

    private readonly IActivitiesRepository activitiesRepository;
    private readonly IConditionsService conditionsService;
    private readonly IDatetimeService datetimeService;
    private readonly IActivitiesPostRegisterProcessorService postRegisterProcessorService;
    private readonly ProcessorsRegistry<IActivityProcessor> processors = new();
    /// <summary>
    /// Keyed by the concrete type of the start time parameter. A new kind of parameter needs an
    /// entry here, or GetStartTime throws when such an activity starts.
    /// </summary>
    private readonly Dictionary<Type, IActivityTimeFactory> activityTimeFactories;
    private readonly NowActivityTimeFactory defaultTimeFactory;
    /// <summary>
    /// Both are keyed by activity id. RegisterActivity, Activate and End keep the active set in
    /// step with ActiveParameter.
    /// </summary>
    private readonly Dictionary<string, IActivity> activities = [], active = [];

    public CustomActivitiesService(
        IActivitiesRepository activitiesRepository, IConditionsService conditionsService, IDatetimeService datetimeService,
        IActivitiesPostRegisterProcessorService postRegisterProcessorService)
    {
        this.activitiesRepository = activitiesRepository;
        this.conditionsService = conditionsService;
        this.datetimeService = datetimeService;
        this.postRegisterProcessorService = postRegisterProcessorService;
        defaultTimeFactory = new NowActivityTimeFactory(datetimeService);
        activityTimeFactories = new()
        {
            [typeof(TodayStartTimeParameter)] = new TodayActivityTimeFactory(datetimeService),
            [typeof(WeekStartTimeParameter)] = new WeeklyActivityTimeFactory(datetimeService),
        };
        DevLog.Tags[ACTIVITIES_TAG] = true;
    }

    public event Action<IActivity>? ActivityActivated, ActivityDeactivated;

    public IReadOnlyDictionary<string, IActivity> Activities => activities;
    public IReadOnlyDictionary<string, IActivity> ActiveActivities => active;

    public void Initialize(IEnumerable<IActivity> activities)
    {
        // An unreadable record is null; the JSON converter has logged it.
        var readable = activities.OfType<IActivity>().ToArray();
        readable.ForEachGuarded(RegisterActivity);
        // Activities restored as active raise the event again on each initialization, without
        // passing through Activate. This waits until registration is over, so that handlers can
        // also look up activities that come later in the list.
        foreach (var activity in readable.Where(activity => activity.IsActive())) Raise(ActivityActivated, activity);
    }

    public bool CanActivate(IActivity activity)
    {
        var processor = GetProcessor(activity);
        // The processor is asked only if the activity's own conditions hold, so it can refuse a
        // start but not force one.
        return conditionsService.CheckAllReadable(activity.ActivateConditions) && processor.CanActivate(activity);
    }

    public bool CanDeactivate(IActivity activity)
    {
        var processor = GetProcessor(activity);
        return conditionsService.CheckAllReadable(activity.DeactivateConditions) && processor.CanDeactivate(activity);
    }

    public void Activate(IActivity activity)
    {
        if (!CanActivate(activity))
        {
            LogFailure($"Can't activate activity: {activity.Id}");
            return;
        }
        DevLog.Log(ACTIVITIES_TAG, $"Activate: {activity.Id}");
        // Runs before any state is changed here, so if the processor throws, the activity is not
        // marked active, saved or announced by this method.
        GetProcessor(activity).Activate(activity);
        activity.SetParameter(new ActiveParameter(true));
        // Set after the processor has run, so this start time prevails over one that the processor
        // has set.
        activity.SetParameter(new StartTimeParameter(GetStartTime(activity).ToTimestamp()));
        // An end time left from the previous run would make GetEndTime ignore the planned end of
        // this one.
        activity.RemoveParameter<EndTimeParameter>();
        active[activity.Id] = activity;
        SaveAndRaise(ActivityActivated, activity);
    }

    public void Deactivate(IActivity activity)
    {
        if (!CanDeactivate(activity))
        {
            LogFailure($"Can't deactivate activity: {activity.Id}");
            return;
        }
        DevLog.Log(ACTIVITIES_TAG, $"Try deactivate: {activity.Id}");
        End(activity);
    }

    public void ForceDeactivate(IActivity activity)
    {
        // Goes straight to End without asking CanDeactivate.
        DevLog.Log(ACTIVITIES_TAG, $"Force deactivate: {activity.Id}");
        End(activity);
    }

    public void Register(IActivityProcessor processor) => processors.Register(processor.Type, processor);

    public void Unregister(IActivityProcessor processor) => processors.Unregister(processor.Type);

    /// <summary>
    /// The first activity with an id stays; a later one is logged and dropped. An exception on the
    /// way leaves the activity unregistered, and Initialize goes on with the next.
    /// </summary>
    private void RegisterActivity(IActivity activity)
    {
        if (activities.ContainsKey(activity.Id))
        {
            LogFailure($"Activity with id {activity.Id} already exists");
            return;
        }
        // Condition processors are handed the bound activity, so this must precede any check.
        activity.ActivateConditions.Concat(activity.DeactivateConditions).BindTo(activity);
        RestoreSavedState(activity);
        // Runs after the restore, so the processor sees saved progress, and before the active
        // check, so a change it makes to the active flag still counts.
        postRegisterProcessorService.Process(activity);
        activities[activity.Id] = activity;
        if (activity.IsActive()) active[activity.Id] = activity;
        // Puts the configured object in place of the loaded one in the repository, so that later
        // saves read the parameters that the game really changes.
        Save(activity);
    }

    private void RestoreSavedState(IActivity activity)
    {
        // Activities that are not overridable keep their configured state, whatever was saved.
        if (activity is not IActivityOverridable overridable) return;
        if (!activitiesRepository.Activities.TryGetValue(activity.Id, out var saved)) return;
        // A mismatch is only logged, and registration continues with the configured state.
        try { overridable.Override(saved); }
        catch (ArgumentException error) { Host.Current.Log.Exception(error, $"Saved activity {activity.Id} is of another kind"); }
    }

    private void End(IActivity activity)
    {
        DevLog.Log(ACTIVITIES_TAG, $"Deactivate: {activity.Id}");
        GetProcessor(activity).Deactivate(activity);
        activity.SetParameter(new ActiveParameter(false));
        activity.SetParameter(new EndTimeParameter(GetEndTime(activity).ToTimestamp()));
        active.Remove(activity.Id);
        SaveAndRaise(ActivityDeactivated, activity);
    }

    /// <summary>
    /// Without a start time parameter the run starts now.
    /// </summary>
    private DateTime GetStartTime(IActivity activity) => activity.GetParameter<IStartTimeParameter>() is { } parameter
        ? activityTimeFactories[parameter.GetType()].Start(parameter)
        : defaultTimeFactory.Start(null);

    /// <summary>
    /// Prefers the planned end to the moment of the check. A run started at 10:00 with a duration
    /// of 3600 seconds, but ended at 12:00 because the game was closed, gets 11:00. Without a
    /// duration, or if an end time is already set, the current time is used.
    /// </summary>
    private DateTime GetEndTime(IActivity activity) =>
        (activity.ContainsParameter<EndTimeParameter>() ? null : activity.GetPlannedEnd()) ?? datetimeService.Now;

    /// <summary>
    /// Looks up by runtime type, so a derived activity type asks for its own processor.
    /// </summary>
    private IActivityProcessor GetProcessor(IActivity activity) => processors.Get(activity.GetType());

    // Handlers set parameters such as "is_enabled", which must be saved in the same frame as the state that depends on them.
    private void SaveAndRaise(Action<IActivity>? handlers, IActivity activity)
    {
        Save(activity);
        Raise(handlers, activity);
        Save(activity);
    }

    // Each handler belongs to another feature, which must not miss the event because an earlier handler has thrown.
    private static void Raise(Action<IActivity>? handlers, IActivity activity)
    {
        // Enumerating a null delegate yields nothing, so an event without handlers needs no check.
        foreach (var handler in Delegate.EnumerateInvocationList(handlers)) activity.RunGuarded(handler);
    }

    /// <summary>
    /// The repository writes when an entry is added or replaced, so the assignment matters even if
    /// the same object is already there.
    /// </summary>
    private void Save(IActivity activity) => activitiesRepository.Activities[activity.Id] = activity;

    /// <summary>
    /// Logs an exception without throwing it, so the caller must return by itself.
    /// </summary>
    private static void LogFailure(string message) => DevLog.LogException(new InvalidOperationException(message));
}
