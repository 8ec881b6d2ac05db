/*
 * Listens to level progress and to the stage events of the current race, and writes what it counts
 * to the analytics repository. A period runs through CountLevels, then the activation of the race,
 * then OnActivated, and ends with OnDeactivated. Everything attached on the way sits in one list
 * of subscriptions, which is emptied at the end or at the next CountLevels. Stage handlers save
 * their counters first and send the milestone afterwards, because the wrapper reads the saved
 * data.
 */
using System.Reactive.Disposables;
using Skirmish.Events.Progress;
using Skirmish.Events.Race.Stages;
using Skirmish.Storage.Repositories;
using static Skirmish.Events.Race.Analytics.RaceEventAnalyticsWrapper.Constants;

namespace Skirmish.Events.Race.Analytics;

/// <summary>Counts the levels and stages of a period and reports its milestones.</summary>
public sealed class RaceEventStatsAnalyticsHandler(
    ProgressFactory progressFactory, IRaceEventAnalyticsWrapper raceEventAnalyticsWrapper, IRepositoryService repositoryService,
    IRaceEventService raceEventService)
{
    private readonly CompositeDisposable subscriptions = [];
    /// <summary>
    /// An empty record until OnActivated supplies the real one, whose start time every milestone
    /// needs.
    /// </summary>
    private RaceEventCycleData cycleData = new();

    private IRaceEventAnalyticsRepository Repository => raceEventAnalyticsWrapper.AnalyticsRepository;

    /// <summary>
    /// Throws without a current race, so the stage handlers may only run while the service holds
    /// one.
    /// </summary>
    private int StageIndex =>
        (raceEventService.RaceEvent ?? throw new NullReferenceException("Race event is inactive")).CurrentStageIndex;

    /// <summary>Call before the race is activated: its last won level ends the stage, and must be counted by then.</summary>
    public void CountLevels(RaceEventConfig raceEventConfig)
    {
        // Drops what an earlier activation attached, so that no level is counted twice. Clear
        // leaves the list usable, whereas Dispose would make it dispose of later additions at
        // once.
        subscriptions.Clear();
        CountLevels(raceEventConfig.WinLevelProgressConfig, levels => levels.CompletedCount++);
        CountLevels(new LoseLevelProgressConfig(raceEventConfig.WinLevelProgressConfig), levels => levels.FailedCount++);
    }

    public void OnActivated(RaceEventCycleData cycleData)
    {
        if (raceEventService.RaceEvent?.CurrentStage is not { } stage) return;
        this.cycleData = cycleData;
        stage.StageStarted += OnStageStarted;
        stage.StageCompleted += OnStageCompleted;
        stage.RewardClaimed += OnRewardClaimed;
        // The stage object is the same for every stage, so attaching once covers the whole race.
        // Its removal joins the level subscriptions, so one Clear ends both.
        subscriptions.Add(Disposable.Create(() =>
        {
            stage.StageStarted -= OnStageStarted;
            stage.StageCompleted -= OnStageCompleted;
            stage.RewardClaimed -= OnRewardClaimed;
        }));
    }

    public void OnDeactivated() => subscriptions.Clear();

    /// <summary>
    /// Each notification counts as one level, whatever its value. It goes to the totals of the
    /// period and to the current stage, whose counters restart in OnStageStarted.
    /// </summary>
    private void CountLevels(IProgressConfig config, Action<RaceEventLevelStatsAnalyticsData> count) =>
        progressFactory.Create(config, repositoryService).Subscribe(_ => Repository.Update(data =>
        {
            count(data.LevelStats);
            count(data.CurrentStageLevelStats);
        })).AddTo(subscriptions);

    private void OnStageStarted(string stageId)
    {
        // Works on one copy that is written back below. A Repository.Update between the two would
        // be overwritten.
        var data = Repository.AnalyticsData;
        foreach (var stats in data.GetStats(StageIndex)) stats.StageStartCount++;
        data.CurrentStageLevelStats = new();
        // Keeps the highest stage number reached: falling back from stage 3 to stage 1 leaves 3.
        data.MaxStageNumber = Math.Max(data.MaxStageNumber, StageIndex + 1);
        // The saved flag limits this event to the first stage start of a cycle, even across
        // restarts of the game.
        if (!data.IsEventStarted) raceEventAnalyticsWrapper.TrackInGameEventStarted();
        data.IsEventStarted = true;
        Repository.AnalyticsData = data;

        // LastResultType still holds the result of the previous stage, since only OnStageCompleted
        // sets it. After a loss the start is reported as stage_1_restarted_fail. After a win,
        // index 0 means a new run and gives stage_1_restarted_win, while index 1 is simply the
        // next stage and gives stage_2_started.
        if (data.LastResultType is RaceEventResultType.TimeOver or RaceEventResultType.BotsWin)
            TrackMilestone(RESTARTED_FAIL_STAGE_MILESTONE_FORMAT, stageIndex: 0);
        else if (data.LastResultType is RaceEventResultType.Win && StageIndex == 0)
            TrackMilestone(RESTARTED_WIN_STAGE_MILESTONE_FORMAT, stageIndex: 0);
        else TrackMilestone(START_STAGE_MILESTONE_FORMAT, StageIndex);
    }

    private void OnStageCompleted(string stageId, RaceEventResultType result)
    {
        // Every result other than Win counts as a failure, but the exact result is stored for the
        // next stage start.
        var isWin = result == RaceEventResultType.Win;
        Repository.Update(data =>
        {
            foreach (var stats in data.GetStats(StageIndex))
            {
                if (isWin) stats.StageWinCount++;
                else stats.StageFailCount++;
            }
            data.LastResultType = result;
        });
        TrackMilestone(isWin ? WIN_STAGE_MILESTONE_FORMAT : FAIL_STAGE_MILESTONE_FORMAT, StageIndex);
    }

    private void OnRewardClaimed() => TrackMilestone(REWARD_CLAIMED_STAGE_MILESTONE_FORMAT, StageIndex);

    /// <summary>
    /// Time is measured from the first activation on this device, not from the configured start of
    /// the activity.
    /// </summary>
    private void TrackMilestone(string format, int stageIndex) => raceEventAnalyticsWrapper.TrackInGameEventMilestone(
        cycleData.RealEventStartTime.FromTimestamp(), string.Format(format, stageIndex + 1));
}
