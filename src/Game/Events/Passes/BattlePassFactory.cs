/*
 * Builds a battle pass with its storage, columns, progress updater and point sources. The config
 * must be complete, since its fields are used without checks. The parts work on one set of
 * repositories, so what one part stores the others can read. The finished pass already listens to
 * its sources when it is returned.
 */
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Events.Progress;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Repositories;

namespace Skirmish.Events.Passes;

public sealed class BattlePassFactory(
    IBattlePassRewardsProvider rewardsProvider, IRepositoryService repositoryService,
    IBattlePassProgressObservableFactory progressObservableFactory, IPricesService pricesService,
    BattlePassDebugMediator debugMediator, IBattlePassAnalyticsWrapper analytics, IRewardsService rewardsService,
    IOffersService offersService, IBattlePassesAvailableColumnsRepository availableColumnsRepository)
{
    /// <summary>
    /// The life cycle number goes only to the analytics repository.
    /// </summary>
    public IBattlePass CreateBattlePass(BattlePassConfig config, IActivity activity, int lifeCycleNumber)
    {
        var repositories = CreateRepositories(config.Id, lifeCycleNumber);
        var points = config.AmountPointsToNextLevel;
        var renewableLevel = config.BattlePassRenewableLevelConfig;
        // Shared by the columns and the pass, so both take their rewards from the same config.
        var storage = new BattlePassRewardsStorage(config.BattlePassColumnConfigs, renewableLevel);
        // Ordered, because the last-chance offer goes through the columns in config order and
        // links each to the one before it. Add throws on a repeated id, so the ids must be
        // distinct.
        var columns = new OrderedDictionary<string, BattlePassRewardColumn>();
        foreach (var column in config.BattlePassColumnConfigs)
            columns.Add(column.Id, new BattlePassRewardColumn(config.Id, column.Id, storage, repositories.RewardsStatusRepository,
                repositories.AvailableColumnsRepository, column.Price, pricesService, rewardsService, offersService));
        var updater = new BattlePassProgressUpdater(
            repositories.ProgressRepository, points, renewableLevel, repositories.RewardsStatusRepository);
        // Uses the same point values as the updater, so that the level limits match the counted
        // progress.
        var levels = new BattlePassLevelsSettings(points, renewableLevel.LevelPoints);
        // The debug source is merged with the configured ones, so its points take the same path
        // through the updater.
        IProgressObservable[] sources =
        [
            .. config.BaseProgressConfigs.Select(source => progressObservableFactory.CreateProcessor(config.Id, source)),
            progressObservableFactory.CreateDebugProcessor(repositories, levels, debugMediator),
        ];
        return new BattlePass(config, levels, columns, storage, updater, repositories, rewardsProvider, activity, analytics,
            rewardsService, offersService, sources);
    }

    private BattlePassRepositoryContainer CreateRepositories(string battlePassId, int lifeCycleNumber)
    {
        var scope = repositoryService.BattlePassScope(battlePassId, new SavedCountConverter()).Build();
        // Four repositories save in the scope of this pass. The available columns come from the
        // injected repository instead, which hands out a part for the pass id.
        return new BattlePassRepositoryContainer(
            new BattlePassProgressRepository(scope),
            availableColumnsRepository.GetInnerRepositoryService(battlePassId),
            new BattlePassCycleRepository(scope),
            new BattlePassRewardsStatusRepository(scope),
            new BattlePassAnalyticsRepository(scope, lifeCycleNumber));
    }
}
