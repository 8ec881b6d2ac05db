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
using Skirmish.Data.Rewards;
using Skirmish.Data.Units;
using Skirmish.Economy.CommandCenter;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Presentation;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Rewards;
using Skirmish.Events.Passes;
using Skirmish.Framework.Container;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Quality;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Dynamic;
using Skirmish.Offers.GrowthFunds;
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
public sealed class ProjectInstaller : IAppInstaller
{
    public void InstallBindings(IAppContainer container)
    {
        InstallCommonServices(container);
        InstallFeatures(container);

        container.Register<ProgressWarning.Observer>().As<IInitializable>();
        GameLoopInstaller.Install(container);
        container.Register(resolver => new Bootstrap(resolver)).As<IInitializable>();
    }

    private static void InstallCommonServices(IAppContainer container)
    {
        JsonConverter[] converters = [.. CommonConverters.JsonConverters.Converters];

        StorageInstallers.Install(container);
        container.Register<DisposablesContext>().NonLazy<DisposablesContext>();
        container.RegisterInstance(new CompositeDisposable()).As<CompositeDisposable, ICollection<IDisposable>>();

        container.RegisterInstance(TarnWrapper.LocalizationManager).As<ILocalizationManager>();
        container.RegisterInstance(TarnWrapper.AnalyticsManager).As<IAnalyticsManager>();
        container.RegisterInstance(TarnWrapper.ConfigManager).As<IConfigManager>();
        container.RegisterInstance(TarnWrapper.AdsManager).As<IAdsManager>();
        container.RegisterInstance(new ConfigServiceFactory(converters).Create()).As<IConfigDataService>();
        container.RegisterInstance(converters).As<IEnumerable<JsonConverter>>();
        container.RegisterInstance(Host.Current.Assets.Get<OffersConfig>(nameof(OffersConfig))).As<IOffersConfig>();

        DatetimeInstaller.Install(container);
        container.Register<MetaRepositoryService>().As<IMetaRepositoryService>();
        container.Register<AssetStorageService>().As<Storage.Locators.IStorageService>();
        container.Register<ServicesContainer>().As<IServicesContainer>();
        container.Register<EventsObserver>().As<IEventsObserver, IDisposable>();
        container.RegisterInstance(
            new CurrencyAnalytics.Config(typeof(DiamondReward), typeof(CoinReward), typeof(AccountLevelExpReward)));
        container.Register<CurrencyAnalytics>().As<ICurrencyAnalytics>();
        DataInstaller.Install(container);
        container.Register<TokenRewardConverter>().As<ITokenRewardConverter, IInitializable>();
        container.Register<RewardsConverter>().As<IRewardsConverter, IInitializable>();
    }

    private static void InstallFeatures(IAppContainer container)
    {
        BeforeInitializableInstaller.Install(container);
        UiInstaller.Install(container);
        DevLogsInstaller.Install(container);
        DebugInstaller.Install(container);
        ConditionsInstaller.Install(container);
        ActivitiesInstaller.Install(container);
        container.Register<OfferActivityPostRegisterProcessor>().As<IActivityPostActivateProcessor>();
        container.Register<OfferActivityProcessor>().As<IActivityProcessor>();
        QualitySettingsServiceInstaller.Install(container);
        RewardsInstaller.Install(container);
        PricesInstaller.Install(container);
        InAppInstaller.Install(container);
        OffersInstaller.Install(container);
        RewardRepositoriesInstaller.Install(container);
        BattlePassInstaller.Install(container);
        CloudInstaller.Install(container);
        PurchaseInstaller.Install(container);
        PresentationInstaller.Install(container);
        AdsInstaller.Install(container);
        VipInstaller.Install(container);
        ProgressiveOffersInstaller.Install(container);
        GrowthFundInstaller.Install(container);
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
