/*
 * Runs one period of the race on a single stage processor that is refilled for each stage.
 * ChangeStage loads the data of a stage and, once that stage is started, progress notifications
 * are added to it until it completes. The stage index lives in the storage data, so a new object
 * picks up the saved stage, started or not. OnDeactivated wipes the saved state and ends the
 * period for good.
 */
using Skirmish.Events.Progress;
using Skirmish.Events.Race.Analytics;
using Skirmish.Events.Race.Stages;

namespace Skirmish.Events.Race;

public sealed class RaceEvent : IRaceEvent
{
    private readonly RaceEventConfig config;
    private readonly RaceEventStorageData storageData;
    private readonly IRaceEventStageFactory stageFactory;
    private readonly IReadOnlyList<IProgressObservable> progressObservables;
    /// <summary>
    /// Null unless a started stage is collecting progress.
    /// </summary>
    private IDisposable? progressSubscription;

    public RaceEvent(
        RaceEventConfig config, RaceEventStorageData storageData, IRaceEventStageFactory stageFactory,
        IReadOnlyList<IProgressObservable> progressObservables, IRaceEventAnalyticsWrapper analyticsWrapper,
        DateTime startActivityTime, DateTime endActivityTime)
    {
        this.config = config;
        this.storageData = storageData;
        this.stageFactory = stageFactory;
        this.progressObservables = progressObservables;
        AnalyticsWrapper = analyticsWrapper;
        StartActivityTime = startActivityTime;
        EndActivityTime = endActivityTime;
        // Must come before the next steps, as both ClearLocalData and ChangeStage use the
        // processor.
        CurrentStage = stageFactory.CreateStageProcessor(config);
        // An update can remove the saved stage.
        if (CurrentStageIndex < 0 || CurrentStageIndex >= StagesCount) ClearLocalData();
        // Also resumes a saved stage: if it was already started, SetupStage begins listening at
        // once.
        ChangeStage(CurrentStageIndex);
    }

    public event Action? StageChanged, Deactivated;

    public string Id => config.ActivityId!;
    public IRaceEventAnalyticsWrapper AnalyticsWrapper { get; }
    public RaceEventStageProcessor CurrentStage { get; }
    public int StagesCount => config.StageParameters.Count;
    public int CurrentStageIndex => storageData.CurrentStageIndex;
    public DateTime StartActivityTime { get; }
    public DateTime EndActivityTime { get; }
    /// <summary>
    /// Turns false in OnDeactivated and cannot become true again, so a new period needs a new
    /// object.
    /// </summary>
    public bool IsActive { get; private set; } = true;

    public bool IsFirstLaunch
    {
        get => storageData.IsFirstLaunch;
        set
        {
            storageData.IsFirstLaunch = value;
            storageData.Save(force: true);
        }
    }

    /// <summary>
    /// Also stops the progress subscription, so nothing is counted afterwards until ChangeStage
    /// sets up a stage again.
    /// </summary>
    public void ClearLocalData()
    {
        storageData.Clear();
        CurrentStage.ClearLocalData();
        StopListening();
    }

    public void ChangeStage(int stageIndex)
    {
        // An unknown index throws here, before anything has changed. The index is stored next and
        // the event comes last, so subscribers already see the new stage and its index.
        SetupStage(GetStageParameters(stageIndex));
        storageData.CurrentStageIndex = stageIndex;
        storageData.Save(force: false);
        StageChanged?.Invoke();
    }

    public RaceEventStageViewConfig GetStageViewConfig(int stageIndex) => GetStageParameters(stageIndex).StageViewConfig;

    public RaceEventCommonViewConfig GetCommonViewConfig() => config.CommonViewConfig;

    /// <summary>
    /// Negative indexes and those past the end both give null here and end in the exception.
    /// </summary>
    public RaceEventStageParameters GetStageParameters(int stageIndex) => config.StageParameters.ElementAtOrDefault(stageIndex)
        ?? throw new ArgumentOutOfRangeException(nameof(stageIndex), $"Not found stage config with index {stageIndex}");

    public void OnDeactivated()
    {
        ClearLocalData();
        // Set before the event, so that its subscribers find the race inactive.
        IsActive = false;
        Deactivated?.Invoke();
    }

    private void SetupStage(RaceEventStageParameters parameters)
    {
        // The processor outlives the stage, so handlers left from the previous one would pile up
        // on it.
        StopListening();
        CurrentStage.SetData(stageFactory.CreateStageProcessorData(config, parameters));
        // A completed stage takes no more progress. A started one, restored from the save, raises
        // no new start event, so the handler is called directly; otherwise it waits for the event.
        if (CurrentStage.IsCompleted) return;
        if (CurrentStage.IsStarted) OnStageStarted(CurrentStage.ID);
        else CurrentStage.StageStarted += OnStageStarted;
    }

    private void OnStageStarted(string stageId)
    {
        // Makes this a one-time handler. On a direct call from SetupStage nothing is attached, and
        // the removal does nothing.
        CurrentStage.StageStarted -= OnStageStarted;
        CurrentStage.StageCompleted += OnStageCompleted;
        progressSubscription = progressObservables.Merge().Subscribe(steps =>
        {
            // The notification carries an increase, not a total: at progress 4, a value of 2 sets
            // 6.
            CurrentStage.ChangeProgress(CurrentStage.Progress + steps);
            CurrentStage.Refresh();
        });
    }

    private void OnStageCompleted(string stageId, RaceEventResultType result) => StopListening();

    /// <summary>
    /// Can be called in any state and repeatedly, since removing an absent handler or disposing of
    /// null has no effect.
    /// </summary>
    private void StopListening()
    {
        CurrentStage.StageStarted -= OnStageStarted;
        CurrentStage.StageCompleted -= OnStageCompleted;
        progressSubscription?.Dispose();
        progressSubscription = null;
    }
}
