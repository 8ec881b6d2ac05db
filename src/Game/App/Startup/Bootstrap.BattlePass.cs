/*
 * Builds the battle pass manager from its config section, the shared repository root and the
 * reward, price and offer services. InitEvents calls it with the progress factory, then keeps and
 * later disposes the result.
 */
using Skirmish.Data;
using Skirmish.Economy.Presentation;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Events.Progress;
using Skirmish.LiveOps.Activities.Queues;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    /// <summary>
    /// Null until InitEvents has assigned it as its last step.
    /// </summary>
    private BattlePassManager battlePassManager = null!;

    private BattlePassManager GetBattlePassManager(ProgressFactory progressFactory)
    {
        var section = configDataService.GetOrDefault<BattlePassesConfig>(Constants.ConfigConstants.BATTLE_PASS_CONFIG);
        // A missing section becomes an empty config. Broken passes are dropped here, before the
        // ids and configs are read, so neither the manager nor the queue switcher receives them.
        section = (section ?? new()).WithoutBrokenPasses();
        var activities = activitiesServiceExtended;
        // The same root serves the pass factory, the progress observables and the analytics
        // records, which sit in their own inner chunk.
        var root = lowLevelRepositoryService;
        var factory = new BattlePassFactory(
            new BattlePassRewardsProvider(rewardsService), root,
            new BattlePassProgressObservableFactory(progressFactory, root, Get<IProfitUtil>()), pricesService,
            Get<BattlePassDebugMediator>(), new BattlePassAnalyticsWrapper(analytics.BattlePass, datetimeService),
            rewardsService, offersService, battlePassesAvailableColumnsRepository);
        string[] passIds = [.. section.BattlePassConfigs.Select(config => config.Id)];
        return new BattlePassManager(
            battlePassService, activities, section.BattlePassConfigs,
            new QueueActivitySwitcher(section.ActivityIdQueue, activities, formerIds: passIds), factory,
            new BattlePassCommonAnalyticsRepository(root.Inner(BattlePassStorageExtensions.ChunkId).Build().Cache()),
            Get<LastChanceBattlePassContainer>());
    }
}
