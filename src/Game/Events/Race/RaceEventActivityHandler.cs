/*
 * Links the activity service to the race. On activation it compares the activity's start time with
 * the stored cycle to decide between a new period and a resumed one, saves the cycle, and
 * activates the race between the two setup calls of the stats handler. On deactivation it reports
 * the result, and only then clears the stored data that the report is built from. Subscribe must
 * be called before any of this can happen.
 */
using Skirmish.Events.Race.Analytics;
using Skirmish.Events.Race.Stages;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Race;

/// <summary>Starts, resumes and ends the periods of the race as its activity is activated and deactivated.</summary>
public sealed class RaceEventActivityHandler(
    IRaceEventService raceEventService, IRaceEventFactory raceEventFactory, IRaceEventStageFactory stageFactory,
    IRaceEventCycleRepository cycleRepository, IRaceEventAnalyticsWrapper analyticsWrapper,
    RaceEventStatsAnalyticsHandler statsHandler, RaceEventConfig config, IDatetimeService datetimeService)
{
    private const string ActivityId = Data.Constants.ActivitiesNames.RACE_EVENT;

    /// <summary>
    /// A missing start parameter counts as timestamp 0.
    /// </summary>
    public static DateTime GetActivityStartTime(IActivity activity) =>
        (activity.GetParameter<StartTimeParameter>()?.Value ?? 0).FromTimestamp();

    /// <summary>
    /// Without a duration the activity ends at its start.
    /// </summary>
    public static DateTime GetActivityEndTime(IActivity activity) =>
        GetActivityStartTime(activity).AddSeconds(activity.GetParameter<DurationParameter>()?.Value ?? 0);

    public void Subscribe(IActivitiesService activitiesService)
    {
        activitiesService.ActivityActivated += OnActivated;
        activitiesService.ActivityDeactivated += OnDeactivated;
    }

    /// <summary>
    /// Clears the race, the stage and the analytics counters, but the analytics cycle number is
    /// kept.
    /// </summary>
    public void ClearLocalData()
    {
        raceEventFactory.GetStorageData().Clear();
        stageFactory.GetStorageData().Clear();
        analyticsWrapper.ClearCycleData();
    }

    private void OnActivated(IActivity activity)
    {
        if (activity.Id != ActivityId) return;
        var cycle = cycleRepository.CycleData;
        var startTime = GetActivityStartTime(activity).ToTimestamp();
        // The end is no part of this check, because the configuration can move it during the race.
        if (startTime != cycle.EventStartTime)
        {
            // Leftovers of the last period go first, so that the new cycle starts from empty
            // counters.
            ClearLocalData();
            cycle = new RaceEventCycleData
            {
                EventStartTime = startTime,
                RealEventStartTime = datetimeService.Now.ToTimestamp(),
            };
            analyticsWrapper.TrackInGameEventAvailable();
        }
        // Older versions restart a race that ends later than the stored time.
        var endTime = Math.Max(cycle.EventEndTime, GetActivityEndTime(activity).ToTimestamp());
        cycleRepository.CycleData = cycle with { EventEndTime = endTime, IsEventActive = true };
        if (config.ActivityId == activity.Id) statsHandler.CountLevels(config);
        raceEventService.Activate(activity);
        // Needs the race that Activate has just set up, because it attaches to its current stage.
        statsHandler.OnActivated(cycleRepository.CycleData);
    }

    private void OnDeactivated(IActivity activity)
    {
        if (activity.Id != ActivityId) return;
        // Taken before Deactivate, so the steps below do not depend on what the service holds
        // afterwards.
        var raceEvent = raceEventService.RaceEvent;
        raceEventService.Deactivate(activity);
        if (raceEvent == null) return;
        // The order is fixed: the report reads the counters and the stage, so it precedes the
        // clearing, and the race tells its own subscribers last.
        ReportResult(raceEvent, activity);
        statsHandler.OnDeactivated();
        ClearLocalData();
        raceEvent.OnDeactivated();
    }

    private void ReportResult(IRaceEvent raceEvent, IActivity activity)
    {
        var cycle = cycleRepository.CycleData;
        // The flag is saved as false before anything is sent, while the local copy keeps the old
        // value for the check. A second deactivation without an activation in between therefore
        // reports nothing.
        cycleRepository.CycleData = cycle with { IsEventActive = false };
        if (!cycle.IsEventActive) return;
        // A stage left open when the period ends is reported as failed. For a completed one the
        // stats handler has already sent the milestone.
        if (!raceEvent.CurrentStage.IsCompleted)
        {
            analyticsWrapper.TrackInGameEventMilestone(raceEvent.StartActivityTime,
                string.Format(RaceEventAnalyticsWrapper.Constants.FAIL_STAGE_MILESTONE_FORMAT, raceEvent.CurrentStage.ID));
        }
        analyticsWrapper.TrackInGameEventResult(raceEvent.CurrentStageIndex + 1, GetActivityStartTime(activity));
    }
}
