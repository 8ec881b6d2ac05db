/*
 * Drives the start of the game from one asynchronous method, StartGame, which Initialize launches
 * without waiting for it. The phases pass their results on through fields of this class, not
 * through return values, and many of these fields are null until their phase has run. The compiler
 * does not check that order, so a call moved within StartGame can still build and then fail at run
 * time. What the phases create for the life of the game is collected in `gameDisposables`.
 */
using System.Reactive.Disposables;
using Skirmish.AdsAnalytics.Ads;
using Skirmish.AdsAnalytics.Features;
using Skirmish.App.Observers;
using Skirmish.App.Steps;
using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.Backend.Accounts;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Repositories;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Economy.InApp;
using Skirmish.Economy.Purchasing;
using Skirmish.Economy.Repositories;
using Skirmish.Economy.Subscriptions;
using Skirmish.Events.Passes;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Container;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Logging;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Quality;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Notifications;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Common;
using Skirmish.Offers.Periodic;
using Skirmish.Offers.Progressive;
using Skirmish.Offers.RelicSummon;
using Skirmish.Offers.Vips;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;
using Skirmish.Storage.Locators;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;

namespace Skirmish.App.Startup;

/// <summary>
/// The last initializer: runs the startup phases, which are in the other files of this class, one file per feature. Later phases
/// use the results of earlier ones.
/// </summary>
/// <param name="resolver">Creates the services that need the configuration, the content or the first scene.</param>
public sealed partial class Bootstrap(
    IConfigDataService configDataService, IRepositoryService lowLevelRepositoryService, ICommonRepository commonRepository,
    IDebugRepository debugRepository, IServicesContainer servicesContainer, ICollection<IDisposable> disposables,
    UiController uiController, IPresentersService presentersService, ILayoutRestrictionsManager layoutRestrictionsManager,
    IUserService userService, IProfileManager profileManager, IProfileIconsStorage profileIconsStorage,
    IUnitUpgradeService unitUpgradeService, ICombatPowerCalculator combatPowerCalculator,
    IUserGameProfileService userGameProfileService, IObjectPoolsService poolsService, IDatetimeService datetimeService,
    IDatetimeSyncService datetimeSyncService, IConditionsService conditionsService, IRewardsService rewardsService,
    IPricesService pricesService, IRewardRepositoriesService rewardRepositoriesService, IOffersService offersService,
    IOffersServiceAdapter offersServiceAdapter, IOfferParametersRepository offerParametersRepository,
    IProgressiveOffersService progressiveOffersService, IPurchasingFactory purchasingFactory, IInAppService inAppService,
    IInAppStorage inAppStorage, IInAppStorageObservable inAppStorageObservable, ISubscriptionService subscriptionService,
    IVipRepository vipRepository, IPeriodicRewardService periodicRewardService,
    IRelicSummonProgressService relicSummonProgressService, IActivitiesServiceExtended activitiesServiceExtended,
    IBattlePassService battlePassService, IBattlePassesAvailableColumnsRepository battlePassesAvailableColumnsRepository,
    INotificationsService notificationsService, IAutoBattlerService autoBattlerService, IAdsService adsService,
    IShopsAnalytics shopsAnalytics, IOffersAnalytics offersAnalytics, ICurrencyAnalytics currencyAnalytics,
    IQualitySettingsService qualitySettingsService, IRemoteServicesManager remoteServicesManager, IDebugService debugService,
    IEnumerable<IStartGameAwaiter> startGameAwaiters, IAppResolver resolver) : IInitializable
{
    public const string BOOTSTRAP_TAG_NAME = "Bootstrap";

    // Disposed through the injected `disposables`, which receives this group once, in StartGame.
    private readonly CompositeDisposable gameDisposables = [];
    // Null until LoadRoot returns; InitAdditionalServices passes it to the screens.
    private ILevelInfo levelInfo = null!;
    // Null until StartGame resolves it, after the database and the unit views are ready.
    private IArenaFacade arenaManager = null!;

    public void Initialize()
    {
        // Must precede StartGame, which logs under this tag in its first call.
        DevLog.Tags[BOOTSTRAP_TAG_NAME] = true;
        // Initialize returns at the first await that has to wait, while the start goes on over
        // later frames. No caller receives the task, so errors have to be handled inside
        // RunGuarded.
        StartupErrors.RunGuarded(StartGame).Forget();
    }

    private async Task StartGame()
    {
        LogInjectedObjects();
        offersService.Initialize();
        await adsService.Initialize();

        // Render one frame before the heavy work.
        await Frames.Next();

        // Added while still empty, so that whatever the phases have put in by then is disposed
        // even if the start stops halfway.
        disposables.Add(gameDisposables);
        SetupGame();
        // Not awaited: the preload overlaps the phases below and may end after them, so none of
        // them may count on its assets being loaded.
        StartInitAssets().Forget();
        levelInfo = await LoadRoot();
        gameDisposables.Add(new InternetConnectionCheckObserver(TarnWrapper.InternetReachabilityManager));
        await Logged("Services initialize", InitServicesAsync);
        CreateAnalytics();
        await Logged("Icons factory async preload", PreloadIcons);
        PublishDataServices();
        RegisterConditions();
        // Logged expects an asynchronous phase, so the synchronous resolve is wrapped in a
        // finished task. The result is dropped, as only the creation matters here.
        await Logged("Arena factory creation async", () => Task.FromResult(Get<ArenaFactory>()));
        await Logged("Init db async", InitDbAsync);
        await Logged("Unit view data service async initialization", InitUnitViews);
        levelInfo.Refresh(LevelCompletionType.Unknown);
        arenaManager = Get<IArenaFacade>();
        biomeLoaderData = InitBiome();
        // These conditions need `ICoreState` from the resolver, whereas RegisterConditions above
        // works with injected services alone.
        CommonConditionsFactory.RegisterCoreConditions(conditionsService, Get<ICoreState>());
        // Sets `shopsService`, which RegisterServices puts in the container on the next line, and
        // the factory whose updaters StartShopNotifiers runs later.
        InitShops();
        RegisterServices();
        InitPaths();
        await Logged("Additional service initialize async", InitAdditionalServices);

        CreatePipelines();
        await InitEvents();
        InitActivities();
        CreateGameLoop();
        CreateObservers();
        StartShopNotifiers();
        // Leaves one pass enabled, before the updaters start all that are.
        Host.Current.Log.RunGuarded(battlePassManager.Initialize);
        StartActivityUpdaters();
        CreateUpgradePackObserver();
        InitMenuTutorials();
        await inAppService.InitializeAsync(StoreWaitMilliseconds, StoreRetryMilliseconds);
        // The last gate before play: an awaiter that fails or runs out of time throws here, and
        // StartPlaying is not reached.
        await AwaitAwaiters();
        await StartPlaying();
    }

    // Skips the awaiters that are already complete and gives each other one its own time limit.
    // The limits run side by side: three pending awaiters hold the start for about 30 seconds at
    // most, not 90. WhenAll ends only when all of them have ended, so one early failure is
    // reported after the slowest. With nothing pending, it completes at once.
    private Task AwaitAwaiters() => Task.WhenAll(startGameAwaiters.Where(awaiter => !awaiter.IsComplete)
        .Select(awaiter => awaiter.GetAwaiter().WithStartupTimeLimit(awaiter.GetType().Name)));

    // Asks the resolver at the moment of the call, so the place of a Get in StartGame decides how
    // early a service is requested.
    private T Get<T>() where T : notnull => resolver.Resolve<T>();

    // Takes a function and not a running task, so that "started" is logged before the phase
    // begins. If the phase throws, "completed" is not logged and the exception goes on to
    // StartGame, so a "started" line without its partner points to the phase that failed.
    private static async Task Logged(string phaseName, Func<Task> phase)
    {
        DevLog.Log(BOOTSTRAP_TAG_NAME, $"{phaseName} started");
        await phase();
        DevLog.Log(BOOTSTRAP_TAG_NAME, $"{phaseName} completed");
    }
}
