/*
 * Fills the container in three stages, common services, data and features, and then adds the game
 * loop and the startup. Some entries are types that the container builds when needed; others are
 * instances made or fetched while the installer runs, so whatever those rely on must already
 * exist. The debug data from the constructor is only passed on to the UI installer.
 */
using System.Reactive.Disposables;
using Newtonsoft.Json;
using Skirmish.AdsAnalytics.Ads;
using Skirmish.AdsAnalytics.Common;
using Skirmish.AdsAnalytics.Levels;
using Skirmish.App.Connection;
using Skirmish.App.Startup;
using Skirmish.Backend.Accounts;
using Skirmish.Battle.Map;
using Skirmish.Data;
using Skirmish.Data.Generation;
using Skirmish.Data.Modifiers;
using Skirmish.Data.Profiles;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.CommandCenter;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Presentation;
using Skirmish.Economy.Prices;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Rewards;
using Skirmish.Events.Passes;
using Skirmish.Framework.Container;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Quality;
using Skirmish.Framework.Startup;
using Skirmish.Offers;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Vips;
using Skirmish.Publisher;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;
using Skirmish.Storage;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;

namespace Skirmish.App;

/// <summary>The composition root. Registration order determines initialization order.</summary>
public sealed class ProjectInstaller(DebugInstaller.Data data) : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        InstallCommonServices(container);
        InstallData(container);
        InstallFeatures(container);

        GameLoopInstaller.Install(container);
        // Last on purpose: the IInitializable services registered above are initialized first, and
        // Bootstrap can then build the game on them. Moved up, it would start before profiles or
        // reward converters are ready.
        container.Register<Bootstrap>().As<IInitializable>();
    }

    private static void InstallCommonServices(IAppContainer container)
    {
        // Copied once into an array, so that the config service and consumers of
        // IEnumerable<JsonConverter> work with the same converters.
        JsonConverter[] converters = [.. CommonConverters.JsonConverters.Converters];

        StorageInstallers.Install(container);
        container.Register<DisposablesContext>().NonLazy<DisposablesContext>();
        // One object behind both contracts: what is added through ICollection<IDisposable> lands
        // in the same CompositeDisposable and is disposed with it.
        container.RegisterInstance(new CompositeDisposable()).As<CompositeDisposable, ICollection<IDisposable>>();

        // The four managers are read from TarnWrapper at this moment, so it must be set up before
        // the installer runs. A manager that is replaced there later would not reach the
        // container.
        container.RegisterInstance(TarnWrapper.LocalizationManager).As<ILocalizationManager>();
        container.RegisterInstance(TarnWrapper.AnalyticsManager).As<IAnalyticsManager>();
        container.RegisterInstance(TarnWrapper.ConfigManager).As<IConfigManager>();
        container.RegisterInstance(TarnWrapper.AdsManager).As<IAdsManager>();
        // Created during installation, which is why the converters are passed by hand instead of
        // being resolved.
        container.RegisterInstance(new ConfigServiceFactory(converters).Create()).As<IConfigDataService>();
        container.RegisterInstance(converters).As<IEnumerable<JsonConverter>>();
        DatetimeInstaller.Install(container);
    }

    /// <summary>
    /// Registers storage, repositories and player data. The services also bound as IInitializable
    /// start in the order of their lines: profiles, unit upgrades, token conversion, then reward
    /// conversion. Keep that order when adding another.
    /// </summary>
    private static void InstallData(IAppContainer container)
    {
        container.Register<MetaRepositoryService>().As<IMetaRepositoryService>();
        container.Register<OfferParametersRepository>().As<IOfferParametersRepository>();
        // The namespace is spelled out to select the IStorageService of Storage.Locators
        // explicitly.
        container.Register<AssetStorageService>().As<Storage.Locators.IStorageService>();
        container.Register<ProfileIconsStorage>().As<IProfileIconsStorage>();
        container.RegisterInstance(DataServiceFactory.ContentService).As<IDataContentService>();
        container.Register<CommonRepository>().As<ICommonRepository>();
        // Built here without arguments, so it receives nothing from the container; the IDisposable
        // binding lets it be found for disposal.
        container.RegisterInstance(new Db()).As<Db, IDisposable>();
        // InitDbAsync casts the published user service back to UserService before it initializes
        // it. With another implementation bound here, the cast would give null and those steps
        // would be skipped without an error.
        container.Register<UserService>().As<IUserService, IUserRewardProcessorProxy, IDisposable>();
        container.Register<ServicesContainer>().As<IServicesContainer>();
        container.Register<ProfileManager>().As<IProfileManager, IInitializable>();
        container.Register<UnitUpgradeService>().As<IUnitUpgradeService, IInitializable>();
        container.Register<TokenRewardConverter>().As<ITokenRewardConverter, IInitializable>();
        container.Register<RewardsConverter>().As<IRewardsConverter, IInitializable>();
        container.Register<EventsObserver>().As<IEventsObserver, IDisposable>();
        // Reward types are identified by their Type. One that is not listed here is not part of
        // the analytics config.
        container.RegisterInstance(
            new CurrencyAnalytics.Config(typeof(DiamondReward), typeof(CoinReward), typeof(AccountLevelExpReward)));
        container.Register<CurrencyAnalytics>().As<ICurrencyAnalytics>();
    }

    /// <summary>
    /// An instance method, unlike the two stages before it, because UiInstaller needs the debug
    /// data.
    /// </summary>
    private void InstallFeatures(IAppContainer container)
    {
        // The sequence of these calls carries over to initialization, so a new feature belongs
        // after the ones it needs while it initializes.
        BeforeInitializableInstaller.Install(container);
        UiInstaller.Install(container, data);
        DevLogsInstaller.Install(container);
        ConditionsInstaller.Install(container);
        ActivitiesInstaller.Install(container);
        QualitySettingsServiceInstaller.Install(container);
        RewardsInstaller.Install(container);
        PricesInstaller.Install(container);
        InAppInstaller.Install(container);
        OffersInstaller.Install(container);
        RewardRepositoriesInstaller.Install(container);
        BattlePassInstaller.Install(container);
        CloudInstaller.Install(container);
        PurchaseInstaller.Install(container);
        AdsInstaller.Install(container);
        VipInstaller.Install(container);
        ProgressiveOffersInstaller.Install(container);
        InternetConnectionHandlerInstaller.Install(container);
        AnalyticsInstaller.Install(container);
        RelicSummonInstaller.Install(container);
        AutoBattlerInstaller.Install(container);
        CoreInstaller.Install(container);
        ModifiersServiceInstaller.Install(container);
        CommandCenterInstaller.Install(container);
        UnitDataFactoryInstaller.Install(container);
        GameProfileInstaller.Install(container);
        CombatPowerInstaller.Install(container);
    }
}
