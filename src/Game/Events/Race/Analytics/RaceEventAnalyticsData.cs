using Skirmish.Events.Race.Stages;

namespace Skirmish.Events.Race.Analytics;

/// <summary>The counters of the current period.</summary>
public sealed class RaceEventAnalyticsData
{
    /// <summary>The number of periods so far. The only value that a new period does not reset.</summary>
    public int EventCycleNumber { get; set; }

    public int MaxStageNumber { get; set; } = 1;
    public bool IsEventStarted { get; set; }
    public RaceEventResultType? LastResultType { get; set; }
    public RaceEventStatsAnalyticsData TotalStats { get; set; } = new();
    public RaceEventStatsAnalyticsData FirstStageStats { get; set; } = new();
    public RaceEventStatsAnalyticsData SecondStageStats { get; set; } = new();
    public RaceEventStatsAnalyticsData ThirdStageStats { get; set; } = new();
    public RaceEventLevelStatsAnalyticsData LevelStats { get; set; } = new();
    public RaceEventLevelStatsAnalyticsData CurrentStageLevelStats { get; set; } = new();

    /// <summary>The records in which a stage counts. Stages after the third count only in the total.</summary>
    public RaceEventStatsAnalyticsData[] GetStats(int stageIndex) => stageIndex switch
    {
        0 => [FirstStageStats, TotalStats],
        1 => [SecondStageStats, TotalStats],
        2 => [ThirdStageStats, TotalStats],
        _ => [TotalStats],
    };
}

public sealed class RaceEventStatsAnalyticsData
{
    public int StageStartCount { get; set; }
    public int StageWinCount { get; set; }
    public int StageFailCount { get; set; }
}

public sealed class RaceEventLevelStatsAnalyticsData
{
    public int CompletedCount { get; set; }
    public int FailedCount { get; set; }
    public int Count => CompletedCount + FailedCount;
}
