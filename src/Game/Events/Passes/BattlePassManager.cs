/*
 * Ties the life of each battle pass to the activity whose id matches a config. Activation builds a
 * pass and registers it with the service; deactivation ends it, reports it, hands it to the
 * last-chance container and moves the queue on. When the queue switches to an activity, its stored
 * data is wiped, so that the next activation starts from zero. Handlers are attached in the
 * constructor and detached in Dispose, which leaves the passes themselves to the service.
 */
using Skirmish.Events.Passes.Repositories;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Queues;

namespace Skirmish.Events.Passes;

/// <summary>Creates a pass when its activity starts, and advances the queue when it ends. Each turn starts from zero.</summary>
public sealed class BattlePassManager : IDisposable
{
    private readonly IBattlePassService battlePassService;
    private readonly IActivitiesService activitiesService;
    private readonly BattlePassConfig[] configs;
    private readonly QueueActivitySwitcher switcher;
    private readonly BattlePassFactory factory;
    private readonly IBattlePassCommonAnalyticsRepository commonRepository;
    private readonly LastChanceBattlePassContainer lastChanceContainer;

    /// <summary>Must run before the activities are registered, because that announces the active ones.</summary>
    public BattlePassManager(
        IBattlePassService battlePassService, IActivitiesService activitiesService, BattlePassConfig[] configs,
        QueueActivitySwitcher switcher, BattlePassFactory factory, IBattlePassCommonAnalyticsRepository commonRepository,
        LastChanceBattlePassContainer lastChanceContainer)
    {
        this.battlePassService = battlePassService;
        this.activitiesService = activitiesService;
        this.configs = configs;
        this.switcher = switcher;
        this.factory = factory;
        this.commonRepository = commonRepository;
        this.lastChanceContainer = lastChanceContainer;
        activitiesService.ActivityActivated += OnActivated;
        activitiesService.ActivityDeactivated += OnDeactivated;
        switcher.ActivitySwitched += OnSwitched;
    }

    public void Initialize() => switcher.Initialize();

    public void Dispose()
    {
        activitiesService.ActivityActivated -= OnActivated;
        activitiesService.ActivityDeactivated -= OnDeactivated;
        switcher.ActivitySwitched -= OnSwitched;
    }

    private void OnActivated(IActivity activity)
    {
        if (CreatePass(activity) is not { } pass) return;
        // Register only overwrites the entry, so a running pass with the same id has to be
        // disposed here first.
        battlePassService.GetBattlePass(pass.Id)?.Dispose();
        battlePassService.Register(pass);
        var analyticsData = pass.AnalyticsRepository.AnalyticsData;
        // The flag is saved with the pass, so activating the same turn again, for example after a
        // restart, neither raises the life cycle number nor reports a second unlock.
        if (analyticsData.IsUnlocked) return;
        pass.AnalyticsRepository.AnalyticsData = analyticsData with { IsUnlocked = true };
        // The pass was created with the number before this step: if 3 is stored, this pass gets 3
        // and the next new turn gets 4.
        commonRepository.CommonAnalyticsData = new(commonRepository.CommonAnalyticsData.BattlePassLifeCycleNumber + 1);
        pass.Analytics.BattlePassUnlocked(pass);
    }

    // The queue moves last: with a single entry, it resets and restarts this same pass.
    private void OnDeactivated(IActivity activity)
    {
        if (FindConfig(activity) == null) return;
        var pass = battlePassService.GetBattlePass(activity.Id);
        if (pass != null)
        {
            // End comes first because it takes the last-chance snapshot, which must exist before
            // the queue moves and the stored data is reset.
            pass.End();
            pass.Analytics.BattlePassResult(pass);
            battlePassService.Unregister(pass);
        }
        // A null pass is passed on too, and it replaces any pass that ended earlier.
        lastChanceContainer.SetEndedBattlePass(pass);
        switcher.MoveEnabledActivity(activity);
        Host.Current.Log.Info($"register battle pass: {activity.Id}");
    }

    /// <summary>
    /// This pass is never registered: it is built only to reach the stored data, and ClearLocalData
    /// also disposes it.
    /// </summary>
    private void OnSwitched(IActivity activity) => CreatePass(activity)?.ClearLocalData();

    private IBattlePass? CreatePass(IActivity activity) => FindConfig(activity) is { } config
        ? factory.CreateBattlePass(config, activity, commonRepository.CommonAnalyticsData.BattlePassLifeCycleNumber)
        : null;

    /// <summary>
    /// Null marks an activity that is not a battle pass; the handlers then ignore it.
    /// </summary>
    private BattlePassConfig? FindConfig(IActivity activity) => Array.Find(configs, config => config.Id == activity.Id);
}
