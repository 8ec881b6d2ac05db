/*
 * Turns the events of the race into calls of IRaceEventAnalytics, each with a compact JSON
 * payload. The payload names the cycle, as in race_event_3, and milestones and results add
 * counters. These are read from the repository at the moment of the call, so a caller must save
 * its changes before it reports. TrackInGameEventAvailable opens a new cycle number, which the
 * later events reuse until the next one.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Framework.Datetime;

namespace Skirmish.Events.Race.Analytics;

public sealed class RaceEventAnalyticsWrapper(
    IRaceEventAnalytics raceEventAnalytics, IRaceEventAnalyticsRepository analyticsRepository, IDatetimeService datetimeService)
    : IRaceEventAnalyticsWrapper
{
    public IRaceEventAnalyticsRepository AnalyticsRepository => analyticsRepository;

    public void TrackInGameEventAvailable()
    {
        // The raised number is saved before Payload reads it back, so this event already belongs
        // to the new cycle.
        analyticsRepository.Update(data => data.EventCycleNumber++);
        raceEventAnalytics.TrackInGameEventAvailable(Payload());
    }

    public void TrackInGameEventScreenOpen(string openedScreenName) =>
        raceEventAnalytics.TrackInGameEventScreenOpen(openedScreenName, Payload());

    public void TrackInGameEventStarted() => raceEventAnalytics.TrackInGameEventStarted(Payload());

    public void TrackInGameEventMilestone(DateTime startEventTime, string milestoneName)
    {
        // The level counters cover only the current stage, while the result event below sends
        // those of the whole period.
        var data = analyticsRepository.AnalyticsData;
        var seconds = SecondsSince(startEventTime);
        raceEventAnalytics.TrackInGameEventMilestone(milestoneName, seconds,
            Payload([("max_stage", data.MaxStageNumber), .. LevelValues(data.CurrentStageLevelStats), ("active_time", seconds)]));
    }

    public void TrackInGameEventResult(int currentStageNumber, DateTime startEventTime)
    {
        var data = analyticsRepository.AnalyticsData;
        // The order matters: the position in this array gives the stage number in the names, so
        // index 0 becomes stage_1_starts, stage_1_wins and stage_1_fail.
        RaceEventStatsAnalyticsData[] stages = [data.FirstStageStats, data.SecondStageStats, data.ThirdStageStats];
        raceEventAnalytics.TrackInGameEventResult(Payload(
        [
            ("max_stage", data.MaxStageNumber),
            ("active_stage", currentStageNumber),
            .. LevelValues(data.LevelStats),
            ("active_time", SecondsSince(startEventTime)),
            ("total_starts", data.TotalStats.StageStartCount),
            ("total_wins", data.TotalStats.StageWinCount),
            ("total_fails", data.TotalStats.StageFailCount),
            .. stages.Select((stage, index) => ($"stage_{index + 1}_starts", stage.StageStartCount)),
            .. stages.Select((stage, index) => ($"stage_{index + 1}_wins", stage.StageWinCount)),
            .. stages.Select((stage, index) => ($"stage_{index + 1}_fail", stage.StageFailCount)),
        ]));
    }

    /// <summary>
    /// Resets all counters except the cycle number, which has to survive because the next cycle
    /// counts on from it: once cycle 3 is cleared, the next available event sends race_event_4.
    /// </summary>
    public void ClearCycleData() =>
        analyticsRepository.AnalyticsData = new() { EventCycleNumber = analyticsRepository.AnalyticsData.EventCycleNumber };

    private static (string, int)[] LevelValues(RaceEventLevelStatsAnalyticsData levels) =>
        [("lvl_count", levels.Count), ("lvl_completed", levels.CompletedCount), ("lvl_failed", levels.FailedCount)];

    /// <summary>
    /// The cast drops the fraction, so 90.9 seconds are reported as 90.
    /// </summary>
    private int SecondsSince(DateTime time) => (int)(datetimeService.Now - time).TotalSeconds;

    private string Payload(params ReadOnlySpan<(string Name, int Value)> values)
    {
        var json = new JObject
        {
            ["event_name"] = $"race_event_{analyticsRepository.AnalyticsData.EventCycleNumber}",
            ["event_type"] = "race",
        };
        // Values are set by name, so a repeated name would overwrite the earlier value instead of
        // adding a second one.
        foreach (var (name, value) in values) json[name] = value;
        return json.ToString(Formatting.None);
    }

    /// <summary>
    /// The stats handler fills {0} with the stage index plus one, so index 0 gives stage_1_started.
    /// </summary>
    public static class Constants
    {
        public const string START_STAGE_MILESTONE_FORMAT = "stage_{0}_started";
        public const string WIN_STAGE_MILESTONE_FORMAT = "stage_{0}_win";
        public const string FAIL_STAGE_MILESTONE_FORMAT = "stage_{0}_failed";
        public const string REWARD_CLAIMED_STAGE_MILESTONE_FORMAT = "stage_{0}_claimed";
        public const string RESTARTED_WIN_STAGE_MILESTONE_FORMAT = "stage_{0}_restarted_win";
        public const string RESTARTED_FAIL_STAGE_MILESTONE_FORMAT = "stage_{0}_restarted_fail";
    }
}
