/*
 * Assembles what the game needs to move between the menu, normal battles and the arena. It first
 * runs the installers of the features involved, then registers the level and biome state, and
 * finally the controllers and the three pipelines that use them. State that depends on loaded
 * content is built in factories, which run on resolution and not during installation.
 */
using Skirmish.AdsAnalytics.Ads;
using Skirmish.App.Battle;
using Skirmish.App.Pipelines;
using Skirmish.Arena;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data.Levels;
using Skirmish.Economy.Presentation;
using Skirmish.Framework.Container;
using Skirmish.LiveOps;
using Skirmish.Offers.GrowthFunds;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Arena;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Tutorials;

namespace Skirmish.App;

/// <summary>The stages read the content when they are constructed, so they must be resolved after it has loaded.</summary>
public static class GameLoopInstaller
{
    public static void Install(IAppContainer container)
    {
        PresentationInstaller.Install(container);
        GrowthFundInstaller.Install(container);
        ArenaInstaller.Install(container);
        // If the content has no "biome_config", an empty configuration takes its place, so
        // BiomeState can always be given one.
        container.Register(resolver =>
            resolver.Resolve<IConfigDataService>().GetOrDefault<BiomeConfig>("biome_config") ?? new BiomeConfig());
        // The state combines the configured biomes with a repository nested as "common_data", then
        // "biome". These names locate its data, so renaming either would point the state at a
        // different place.
        container.Register(resolver => new BiomeState(resolver.Resolve<BiomeConfig>().BiomesArray,
            resolver.Resolve<IRepositoryService>().Inner("common_data").Inner("biome").Build()));
        container.Register<CurrentLevelInformation>().As<ILevelInfo>();
        // The factory receives both the normal and the arena level information, and the container
        // hands out the result of Create, not the factory.
        container.Register(resolver =>
            new CoreStateFactory(resolver.Resolve<ILevelInfo>(), resolver.Resolve<ArenaLevelInfo>()).Create());
        container.Register<TransferableDataContainer>().As<ITransferableDataContainer>();
        container.Register<InterruptionLimit>();
        container.Register<InterstitialObserver>().As<IInterstitialManager>();
        container.Register<StartLevelDataFactory>();
        // Registered by class, like the other controllers and pipelines here that have no
        // interface.
        container.Register<BattleStarter>();
        container.Register<PracticeSession>();
        container.Register<LevelResultScreens>();
        container.Register<CompleteLevelController>();
        container.Register<CorePipeline>();
        container.Register<ArenaRewardsShowUpController>();
        container.Register<ArenaPipeline>();
        // Also registered as IDisposable, so DisposablesContext picks it up and disposes it with
        // the container.
        container.Register<OfferBuyController>().As<OfferBuyController, IDisposable>();
        container.Register<MetaActivityController>().As<IMetaActivityController>();
        // Available by class and by interface. The connection observers, for instance, ask for the
        // interface.
        container.Register<MetaTutorialController>().As<MetaTutorialController, IMetaTutorialController>();
        container.Register<TutorialObserverFactory>();
        container.Register<MetaPipeline>();
    }
}
