/*
 * Connects the cheats to the console, the keyboard, the level buttons and the debug service.
 * Initialize attaches the handlers, then applies the current state. The console is filled once, as
 * soon as debug mode is on and the console is ready. The overlays are created when debug mode is
 * first on, after which the level buttons are only shown or hidden. Observers of this object are
 * signalled at the end of a level jump, and Dispose detaches the handlers again.
 */
using System.Globalization;
using System.Reactive;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Arena;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Backend.Accounts;
using Skirmish.Battle.Map.Levels;
using Skirmish.Data;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Data.Repositories;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Debug.Console;
using Skirmish.Debug.Overlay;
using Skirmish.Economy.Repositories;
using Skirmish.Engine.Input;
using Skirmish.Events.Passes.Points;
using Skirmish.Events.Race;
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Meta;
using Skirmish.Framework.SceneObjects;
using Skirmish.LiveOps;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Prices;
using Skirmish.LiveOps.Rewards;
using Skirmish.Publisher.Ads;
using Skirmish.Publisher.Analytics;
using Skirmish.Publisher.Configs;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Locators;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Tutorials;

namespace Skirmish.Debug.Menu;

/// <summary>
/// The cheats, which fill the console once developer mode is on. The other files of this class have one family of cheats each.
/// Emits a signal when the game loop must start again, because the player was sent to another level.
/// </summary>
public sealed partial class DebugRenderer(
    Db database, IDatetimeService datetimeService, BiomeState biomeState, IDebugRepository debugRepository,
    IActivitiesServiceExtended activitiesService, BattlePassDebugMediator battlePassDebugMediator,
    RaceEventDebugMediator raceEventDebugMediator, ArenaFactory arenaFactory, IArenaFacade arena, ArenaLevelInfo arenaLevelInfo,
    IRewardsService rewardsService, IPricesService pricesService, IServicesContainer servicesContainer,
    TutorialObserverFactory tutorialObserverFactory, MetaTutorialController metaTutorialController,
    IMetaRepositoryService metaRepoService, IRewardRepositoriesService rewardsRepositoriesService,
    IAutoBattlerServiceDebug autoBattlerServiceDebug, IIdleIncomeServiceDebug idleIncomeService,
    IIdleIncomeActivatorDebug incomeActivatorDebug, IDebugService debugService, ICommonRepository commonRepository,
    IUnitUpgradeService unitUpgradeService, IUserService userService, IConfigManager configManager, IAdsManager adsManager,
    ILocalizationManager localizationManager, IAnalyticsManager analyticsManager, UiController uiController,
    ProgressEraser progressEraser, InterruptionLimit interruptions) : IObservable<Unit>, IDisposable
{
    // Groups appear in the order of their first use.
    private static readonly string[] groupOrder =
    [
        "Essential", "Configs", "Level", "Time", "Vip", "Speed Up", "Soft Currency", "Minus Soft Currency", "Hard Currency",
        "Minus Hard Currency", "Currency", "Minus Currency", "Event Currency", "Keys", "Front Line Supplies", "Arena",
        "Additional", "Adaptive Ai", "Biome", "Battle pass", "Race event", "Auto Battler",
    ];

    /// <summary>
    /// SetLevelAsync sends the signal, and Subscribe hands it to the observers.
    /// </summary>
    private readonly Subject<Unit> reload = new();
    private readonly CompositeDisposable subscriptions = [];
    /// <summary>
    /// Set before the console is filled and not cleared again, so a repeated ready event cannot add
    /// the elements twice.
    /// </summary>
    private bool isBuilt;
    /// <summary>
    /// Null until debug mode is first on, which is how ShowOverlays knows that the overlays must
    /// still be created.
    /// </summary>
    private LevelButtonsView? levelButtons;
    private OwnersStatsChangeEvent? ownersStats;

    /// <summary>A text that is no integer counts as 0.</summary>
    public static int ParseToInt(string value) => int.TryParse(value, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// Call it once: a second call would attach the event handlers twice, while Dispose removes
    /// each of them once.
    /// </summary>
    public void Initialize()
    {
        DebugConsole.OpenEvent += PublishOpened;
        DebugConsole.CloseEvent += PublishClosed;
        debugService.OnDebugConsoleReady += DebugConsoleReady;
        debugService.OnDebugStateChanged += ShowOverlays;
        // Keys count only in debug mode and while no text field is edited, so paging inside a
        // field does not change the level.
        Host.Current.Keys.Pressed.Where(_ => debugService.IsEnabled && TextField.Edited == null).Subscribe(key =>
        {
            if (key == Key.PageUp) LoadLevel(isNext: false).Forget();
            if (key == Key.PageDown) LoadLevel(isNext: true).Forget();
        }).AddTo(subscriptions);
        // The sides' stats are published once a level, which can be before developer mode is on.
        Host.Current.Broker.Receive<OwnersStatsChangeEvent>().Subscribe(stats => ownersStats = stats).AddTo(subscriptions);
        // The events report only later changes, so both handlers run once by hand in case debug
        // mode is on or the console is ready already.
        ShowOverlays(debugService.IsEnabled);
        DebugConsoleReady();
    }

    /// <summary>
    /// A Subject does not replay, so an observer gets only the signals sent after it subscribed.
    /// </summary>
    public IDisposable Subscribe(IObserver<Unit> observer) => reload.Subscribe(observer);

    public void Dispose()
    {
        // The console's events belong to the type and outlive this object, so handlers left
        // attached would go on publishing.
        DebugConsole.OpenEvent -= PublishOpened;
        DebugConsole.CloseEvent -= PublishClosed;
        debugService.OnDebugConsoleReady -= DebugConsoleReady;
        debugService.OnDebugStateChanged -= ShowOverlays;
        subscriptions.Dispose();
    }

    private static void PublishOpened() => Host.Current.Broker.Publish(new DebugRenderedData(IsOpen: true));
    private static void PublishClosed() => Host.Current.Broker.Publish(new DebugRenderedData(IsOpen: false));

    /// <summary>
    /// Runs for the state at the start and for each change. The overlays are loaded only when debug
    /// mode is on.
    /// </summary>
    private void ShowOverlays(bool isDebugMode)
    {
        if (isDebugMode && levelButtons == null) CreateOverlays();
        levelButtons?.Object.SetActive(isDebugMode);
        // Clears the property but not the stored flag: the lines vanish with debug mode, while the
        // repository keeps the setting.
        if (!isDebugMode) autoBattlerDebugState.Value = false;
    }

    private void CreateOverlays()
    {
        levelButtons = Host.Current.Assets.Instantiate<LevelButtonsView>("Console/LevelButtons");
        levelButtons.Object.KeepAcrossSceneLoads();
        levelButtons.previous.OnClick.Subscribe(_ => LoadLevel(isNext: false).Forget());
        levelButtons.next.OnClick.Subscribe(_ => LoadLevel(isNext: true).Forget());
        var owners = Host.Current.Assets.Instantiate<EnemiesStatsDrawer>("Console/OwnersOverlay");
        owners.Object.KeepAcrossSceneLoads();
        // Hands over stats that were published before the overlay existed; they are null if none
        // have come yet.
        owners.Show(ownersStats);
    }

    private void DebugConsoleReady()
    {
        // Both conditions must hold. A call that comes too early returns without setting isBuilt,
        // so a later one can still fill the console.
        if (isBuilt || !debugService.IsEnabled || !debugService.IsDebugConsoleReady) return;
        isBuilt = true;
        RenderDebug();
    }

    private void RenderDebug()
    {
        // Asking for the groups first fixes their order, since the methods below use them in a
        // different one. Groups missing from the list, such as "Other", follow in the order in
        // which they are first used.
        foreach (var group in groupOrder) DebugConsole.GetGroup(group);
        BuildLevels();
        BuildAutoBattle();
        BuildLiveOps();
        BuildCurrencies();
        BuildUnits();
        BuildSwitches();
    }
}

/// <summary>Two invisible buttons behind all screens, which load the previous and the next level.</summary>
public sealed class LevelButtonsView : Component
{
    /// <summary>
    /// CreateOverlays uses both buttons right after it instantiates the view, so they must be
    /// filled by then.
    /// </summary>
    public Button previous = null!, next = null!;
}
