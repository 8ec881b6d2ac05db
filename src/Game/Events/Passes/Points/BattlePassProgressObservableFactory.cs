/*
 * Creates the progress sources that feed points to a pass. Normal sources come from the shared
 * progress factory and keep their state in a "progress_sources" scope inside the storage of their
 * pass; the debug source reads the progress of the pass instead.
 */
using Skirmish.Economy.Presentation;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Events.Progress;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes.Points;

public interface IBattlePassProgressObservableFactory
{
    IProgressObservable CreateProcessor(string battlePassId, IProgressConfig config);

    IProgressObservable CreateDebugProcessor(
        BattlePassRepositoryContainer repositories, BattlePassLevelsSettings levelsSettings, BattlePassDebugMediator mediator);
}

public sealed class BattlePassProgressObservableFactory(
    ProgressFactory progressFactory, IRepositoryService lowLevelRepoService, IProfitUtil profitUtil)
    : IBattlePassProgressObservableFactory
{
    /// <summary>
    /// By pass id, so that all sources of one pass share a single scope object.
    /// </summary>
    private readonly Dictionary<string, IRepositoryService> scopes = [];

    public IProgressObservable CreateProcessor(string battlePassId, IProgressConfig config)
    {
        if (!scopes.TryGetValue(battlePassId, out var scope))
            scopes[battlePassId] = scope = lowLevelRepoService.BattlePassScope(battlePassId).Inner("progress_sources").Build();
        var steps = progressFactory.Create(config, scope);
        // The plain chest source counts chests, so it is wrapped to emit their worth: two chests
        // worth 15 diamonds each give 30 points.
        return config is OpenChestProgressConfig chest ? new BattlePassChestOpenObserverWrapper(chest, steps, profitUtil) : steps;
    }

    public IProgressObservable CreateDebugProcessor(
        BattlePassRepositoryContainer repositories, BattlePassLevelsSettings levelsSettings, BattlePassDebugMediator mediator) =>
        new BattlePassDebugQuestProcessor(repositories, levelsSettings, mediator);
}
