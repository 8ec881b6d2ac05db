using Skirmish.Data;
using Skirmish.Economy.Presentation;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Columns;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Events.Progress;
using Skirmish.Framework.Datetime;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Queues;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;

namespace Skirmish.App.Startup;

public sealed partial class Bootstrap
{
    private BattlePassManager battlePassManager = null!;

    private BattlePassManager GetBattlePassManager(ProgressFactory progressFactory)
    {
        var section = Get<IConfigDataService>().GetOrDefault<BattlePassesConfig>(Constants.ConfigConstants.BATTLE_PASS_CONFIG);
        section = (section ?? new()).WithoutBrokenPasses();
        var (activities, root) = (Get<IActivitiesService>(), Get<IRepositoryService>());
        var factory = new BattlePassFactory(
            new BattlePassRewardsProvider(Get<IRewardsService>()), root,
            new BattlePassProgressObservableFactory(progressFactory, root, Get<IProfitUtil>()), Get<IPricesService>(),
            Get<BattlePassDebugMediator>(), new BattlePassAnalyticsWrapper(analytics.BattlePass, Get<IDatetimeService>()),
            Get<IRewardsService>(), Get<IOffersService>(), Get<IBattlePassesAvailableColumnsRepository>());
        return new BattlePassManager(
            Get<IBattlePassService>(), activities, section.BattlePassConfigs,
            new QueueActivitySwitcher(section.ActivityIdQueue, activities), factory,
            new BattlePassCommonAnalyticsRepository(root.Inner(BattlePassStorageExtensions.ChunkId).Build().Cache()),
            Get<LastChanceBattlePassContainer>());
    }

    private void StartBattlePassQueue() => Host.Current.Log.RunGuarded(battlePassManager.Initialize);
}
