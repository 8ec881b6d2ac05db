/*
 * Runs the screen on which the player picks a squad before a battle. Show loads the layout, builds
 * the services and two selection commands, places the default squads, fills the card lists and
 * then connects the buttons. The selection commands are the shared state: cards, dragging and
 * quick deploy work on the player's one, and its changes update the combat power. Closing the
 * screen or starting the battle emits a Result. Button subscriptions are held apart, since they
 * can be replaced from outside; the rest of a session ends with Dispose or the next Show.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AutoBattle;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Data.Users;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Repositories;
using Skirmish.Ui.AutoBattle.Squads;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Navigation;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle;

/// <summary>Lets the player choose the squad for a level. Emits the decision to fight or to leave.</summary>
public sealed class MainAutoBattlerPresenter(
    UiController uiController, IAutoBattlerService autoBattlerService, IUserService userService, IProfileManager profileManager,
    ILocalizationManager localizationManager, IObjectPoolsService poolsService, IRepositoryService repository,
    IUnitUpgradeService unitUpgradeService)
    : IPresenter<MainAutoBattlerPresenter.Data>, IObservable<MainAutoBattlerPresenter.Result>
{
    public const string DEBUG_REPO_KEY = "auto_battler_debug";

    private readonly Subject<Result> result = new();
    private readonly Subject<MainAutoBattlerLayout> opened = new();
    /// <summary>
    /// Both commands live as long as the presenter and serve the enemy list. One raises a level by
    /// 1, the other lowers it, with 1 as the minimum.
    /// </summary>
    private readonly LevelChangeCommand levelUpCommand = new(delta: 1, min: 1, int.MaxValue, new UnitsRepository(repository));
    private readonly LevelChangeCommand levelDownCommand = new(delta: -1, min: 1, int.MaxValue, new UnitsRepository(repository));
    private CompositeDisposable disposable = [];
    private UnitsViewServiceFacade playerViewService = null!;
    private DebugUnitsViewServiceFacade enemyViewService = null!;
    private SelectUnitCommand enemiesSelectCommand = null!;

    public IObservable<MainAutoBattlerLayout> Opened => opened;

    /// <summary>The player's squad. It stays readable after the screen has closed.</summary>
    public SelectUnitCommand PlayerSelectCommand { get; private set; } = null!;

    public ScreenInputUnselector ScreenInputUnselector { get; private set; } = null!;
    public IUnitsViewService UnitsViewService { get; private set; } = null!;

    /// <summary>The subscriptions to the buttons. A tutorial may end them and subscribe again later.</summary>
    public IDisposable ButtonDisposable { get; set; } = Disposable.Empty;

    public async Task Show(Data data)
    {
        // Ends the previous session before the load. The new set is created only after a layout
        // has arrived, so a failed load leaves nothing subscribed and the last squad still
        // readable.
        Dispose();
        if (await uiController.LoadLayoutAsync<MainAutoBattlerLayout, System.Reactive.Unit>(default) is not { } layout) return;
        disposable = [];
        CreateServices(data);
        // Needs the commands from CreateServices, whose subscriptions turn each placement into a
        // new combat power. It comes before CreateLists, which adds the tap sound, so the default
        // units appear without it.
        PlaceDefaultUnits();
        CreateLists(layout, data);
        Render(layout, data);
        SubscribeToButtons(layout);
        disposable.Add(layout);
        Host.Current.Broker.Publish(new OpenMainMenuEvent());
        opened.OnNext(layout);
    }

    public void SubscribeToButtons(MainAutoBattlerLayout view)
    {
        // Ends the earlier subscriptions first, so calling this again does not make one click act
        // twice.
        ButtonDisposable.Dispose();
        ButtonDisposable = new CompositeDisposable(
            view.QuickDeployClicked.Subscribe(_ => QuickDeploy()),
            view.StartFightClicked.Subscribe(_ => StartBattle(view)),
            view.ShowDebugClicked.Subscribe(_ => view.ToggleEnemyUnitsView()),
            view.HelpClicked.Subscribe(_ => uiController.CommonUiData.Navigation.PushSafe<AbilitiesScreen>().Forget()),
            view.CloseClicked.Subscribe(_ =>
            {
                // Leaving hides the screen here, whereas StartBattle only emits its result and
                // leaves the screen open.
                view.Hide().Forget();
                result.OnNext(new Result(IsStartBattle: false, [], []));
            }));
    }

    public void ScrollToUnit(MainAutoBattlerLayout view, string unitId)
    {
        if (view.PlayerUnitsView.Views.FirstOrDefault(card => card.Data?.Id == unitId) is Control card)
            view.PlayerUnitsScrollRect.ScrollTo(card.Transform, isCentered: true);
    }

    /// <summary>Replaces the squad by the strongest units.</summary>
    public void QuickDeploy()
    {
        // Execute toggles a unit, so running it on each selected id empties the squad. ToArray
        // takes a copy, because the selection changes during the loop.
        foreach (var id in PlayerSelectCommand.Selected.ToArray()) PlayerSelectCommand.Execute(id);
        var strongest = new UnitsCombatPowerSorting(playerViewService).Sort(playerViewService.Units);
        // Takes as many units as the field has places: with 5 places and 12 units, the first 5 of
        // the sorted list. With fewer units than places, the other places stay empty.
        foreach (var id in strongest.Take(PlayerSelectCommand.Units.Count)) PlayerSelectCommand.Execute(id);
    }

    public IDisposable Subscribe(IObserver<Result> observer) => result.Subscribe(observer);

    public void Dispose()
    {
        // The buttons are disposed apart from the set, since a tutorial can swap their property.
        // PlayerSelectCommand is in neither, so its selection outlives this call.
        ButtonDisposable.Dispose();
        disposable.Dispose();
    }

    /// <summary>
    /// An empty squad gives 0. Each selected id must be known to the facade, because a missing unit
    /// would throw here; PlaceDefaultUnits checks the player's stored ids before it selects them.
    /// </summary>
    private static int GetCombatPower(SelectUnitCommand squad, IUnitsViewServiceFacade units) =>
        squad.Selected.Sum(id => units.GetUnit(id)!.CombatPower.Value);

    private void CreateServices(Data data)
    {
        var battle = data.Manager.EcsManager;
        // Index 0 of the spawn points and group 0 belong to the player, index 1 and group 1 to the
        // enemy; both commands act on the same battle.
        var points = data.Manager.SpawnPoints;
        UnitsViewService = data.ViewService;
        playerViewService = new UnitsViewServiceFacade(data.ViewService, userService);
        PlayerSelectCommand = new SelectUnitCommand(points[0].Points, playerViewService, group: 0, battle);
        enemyViewService = new DebugUnitsViewServiceFacade(new UnitsRepository(repository), data.ViewService,
            unitUpgradeService, levelUpCommand.Merge(levelDownCommand)).AddTo(disposable);
        enemiesSelectCommand = new SelectUnitCommand(points[1].Points, enemyViewService, group: 1, battle);
        enemiesSelectCommand.Subscribe(_ =>
            data.EnemyCombatPowerProperty.Value = GetCombatPower(enemiesSelectCommand, enemyViewService)).AddTo(disposable);
        PlayerSelectCommand.Subscribe(_ =>
            data.PlayerCombatPowerProperty.Value = GetCombatPower(PlayerSelectCommand, playerViewService)).AddTo(disposable);
    }

    /// <summary>Places the level's enemies and the player's squad of the previous battle.</summary>
    private void PlaceDefaultUnits()
    {
        // The index in the list is also the place on the field, and entries beyond the last place
        // are left out: with 5 places, a list of 7 fills places 0 to 4. The player's squad below
        // follows the same rule, and a skipped id leaves its place empty instead of moving the
        // later units up.
        var enemies = autoBattlerService.GetCurrentLevelData().Units;
        foreach (var (i, unit) in enemies.Index().Take(enemiesSelectCommand.Units.Count))
            enemiesSelectCommand.ForceExecute(unit, i);
        // The player can have lost a unit of the stored squad with a choice between two saves.
        foreach (var (i, id) in autoBattlerService.DefaultUnits.Index().Take(PlayerSelectCommand.Units.Count))
            if (id != null && playerViewService.GetUnit(id) != null && !PlayerSelectCommand.IsSelected(id))
                PlayerSelectCommand.ForceExecute(id, i);
    }

    private void CreateLists(MainAutoBattlerLayout layout, Data data)
    {
        // With a card for every unit of the game, the enemy list is created when a developer needs it.
        data.IsDebug.Where(isOn => isOn).Take(1).Subscribe(_ => CreateEnemyList(layout.EnemyUnitsView)).AddTo(disposable);
        var cards = new UnitViewFactory(playerViewService, layout.PlayerUnitsView.Prefab, poolsService);
        new ListUnitsPresenter(new SelectableUnitViewFactory(cards, PlayerSelectCommand), playerViewService.Units,
            new UnitsCombatPowerSorting(playerViewService)).AddTo(disposable).Initialize(layout.PlayerUnitsView);
        var drag = new UnitDrag(data.Manager, PlayerSelectCommand, playerViewService, layout.cardsPanel, layout.dragPicture)
            .AddTo(disposable);
        // Comes after the list's Initialize, so that the view has its cards; they share one drag
        // handler.
        foreach (var card in layout.PlayerUnitsView.Views.OfType<AutoBattlerMainUnitView>()) card.Drag = drag;
        ScreenInputUnselector = new ScreenInputUnselector(data.Manager, PlayerSelectCommand, drag).AddTo(disposable);
        var sound = new GlobalAudioBuilder("ui_tap");
        PlayerSelectCommand.PointChanged.Subscribe(_ => sound.Play()).AddTo(disposable);
        layout.PlayerUnitsScrollRect.NormalizedPosition = Vector2.Zero;
        layout.SetDebugState(data.IsDebug).AddTo(disposable);
    }

    private void CreateEnemyList(IUnitsView view)
    {
        // Wraps the plain card twice, first with the selection and then with the two level
        // commands. CreateLists runs this at most once per Show, on the first true of IsDebug.
        var cards = new SelectableUnitViewFactory(
            new UnitViewFactory(enemyViewService, view.Prefab, poolsService), enemiesSelectCommand);
        new ListUnitsPresenter(new LevelChangeUnitViewFactory(cards, levelUpCommand, levelDownCommand), enemyViewService.Units,
            new UnitsCombatPowerSorting(enemyViewService)).AddTo(disposable).Initialize(view);
    }

    private void Render(MainAutoBattlerLayout layout, Data data)
    {
        layout.SetIcons(profileManager.Icon.Icon, data.EnemyIcon);
        layout.LocalizeTexts(autoBattlerService.GetCurrentLevelData().LevelIndex, localizationManager);
        // Redraws with both powers when either changes: from 300 and 200, a new player power of
        // 350 gives 350 and 200.
        data.PlayerCombatPowerProperty.CombineLatest(data.EnemyCombatPowerProperty).Subscribe(powers =>
        {
            layout.UpdateCombatPower(powers.First, powers.Second);
            layout.progressBar.Show(powers.First, powers.Second);
        }).AddTo(disposable);
    }

    private void StartBattle(MainAutoBattlerLayout layout)
    {
        // A battle needs a unit on both sides. Otherwise the button plays its locked feedback, a
        // message appears and no result is emitted, so the player can go on choosing.
        if (PlayerSelectCommand.Selected.Count == 0 || enemiesSelectCommand.Selected.Count == 0)
        {
            LockedFeedback.Play(layout.StartFightButtonGO.GetComponent<Button>()!);
            ExceptionMessageView.Message(AUTO_BATTLER_SQUAD_EMPTY);
            return;
        }
        // Both lists are copied into new arrays, so a later change of the selection does not alter
        // the emitted result.
        result.OnNext(new Result(
            IsStartBattle: true, [.. PlayerSelectCommand.Selected.Select(id => playerViewService.GetUnit(id)!.UnitData.Value)],
            [.. autoBattlerService.GetCurrentLevelData().Units.OfType<UpgradedUnitData>()]));
    }

    /// <param name="ViewService">The cards of all units.</param>
    /// <param name="Manager">Initialized, with an empty field.</param>
    /// <param name="EnemyCombatPowerProperty">That of the level. Like the player's, it changes with the squads.</param>
    /// <param name="IsDebug">Whether a developer can change the enemy squad.</param>
    public sealed record Data(
        IUnitsViewService ViewService, AutoBattlerManager Manager, ReactiveProperty<int> EnemyCombatPowerProperty,
        ReactiveProperty<int> PlayerCombatPowerProperty, IReadOnlyReactiveProperty<bool> IsDebug, Sprite? EnemyIcon)
        : IPresenterData;

    /// <param name="PlayerUnits">In the order of their selection.</param>
    /// <param name="EnemyUnits">Those of the level, also after changes by a developer.</param>
    public readonly record struct Result(bool IsStartBattle, UpgradedUnitData[] PlayerUnits, UpgradedUnitData[] EnemyUnits);
}
