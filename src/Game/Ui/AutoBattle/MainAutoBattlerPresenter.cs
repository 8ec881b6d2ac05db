using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Squads;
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
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Widgets;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Ui.AutoBattle;

/// <summary>Lets the player choose the squad for a level. Emits the decision to fight or to leave.</summary>
public sealed class MainAutoBattlerPresenter(
    UiController uiController, IAutoBattlerService autoBattlerService, IUserService userService, IProfileManager profileManager,
    ILocalizationManager localizationManager, IObjectPoolsService poolsService, IRepositoryService repository,
    IUnitUpgradeService unitUpgradeService)
    : IPresenter<MainAutoBattlerPresenter.Data>, IObservable<MainAutoBattlerPresenter.Result>
{
    private const int PlayerGroup = 0;

    private readonly Subject<Result> result = new();
    private readonly Subject<MainAutoBattlerLayout> opened = new();
    private CompositeDisposable disposable = [];
    private UnitsViewServiceFacade playerUnits = null!;
    private EnemySquad enemies = null!;

    public IObservable<MainAutoBattlerLayout> Opened => opened;

    /// <summary>The player's squad. It stays readable after the screen has closed.</summary>
    public SelectUnitCommand PlayerSelectCommand { get; private set; } = null!;

    public ScreenInputUnselector ScreenInputUnselector { get; private set; } = null!;

    /// <summary>The subscriptions to the buttons. A tutorial may end them and subscribe again later.</summary>
    public IDisposable ButtonDisposable { get; set; } = Disposable.Empty;

    public async Task Show(Data data)
    {
        Dispose();
        if (await uiController.LoadLayoutAsync<MainAutoBattlerLayout, System.Reactive.Unit>(default) is not { } layout) return;
        disposable = [];
        CreateSquads(data);
        CreateCards(layout, data);
        Render(layout, data);
        SubscribeToButtons(layout);
        disposable.Add(layout);
        Host.Current.Broker.Publish(new OpenMainMenuEvent());
        opened.OnNext(layout);
    }

    public void SubscribeToButtons(MainAutoBattlerLayout view)
    {
        ButtonDisposable.Dispose();
        ButtonDisposable = new CompositeDisposable(
            view.QuickDeployClicked.Subscribe(_ => QuickDeploy()),
            view.StartFightClicked.Subscribe(_ => StartBattle(view)),
            view.ShowDebugClicked.Subscribe(_ => view.ToggleEnemyUnitsView()),
            view.HelpClicked.Subscribe(_ => uiController.CommonUiData.Navigation.PushSafe<AbilitiesScreen>().Forget()),
            view.CloseClicked.Subscribe(_ =>
            {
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
        foreach (var id in PlayerSelectCommand.Selected.ToArray()) PlayerSelectCommand.Execute(id);
        foreach (var id in new UnitsCombatPowerSorting(playerUnits).Sort(playerUnits.Units).Take(PlayerSelectCommand.Units.Count))
            PlayerSelectCommand.Execute(id);
    }

    public IDisposable Subscribe(IObserver<Result> observer) => result.Subscribe(observer);

    public void Dispose()
    {
        ButtonDisposable.Dispose();
        disposable.Dispose();
    }

    private void CreateSquads(Data data)
    {
        var battle = data.Manager.EcsManager;
        var viewService = uiController.CommonUiData.UnitsViewService;
        playerUnits = new UnitsViewServiceFacade(viewService, userService);
        PlayerSelectCommand = new SelectUnitCommand(battle, PlayerGroup, id => playerUnits.GetUnit(id)?.UnitData.Value);
        PlayerSelectCommand.Subscribe(_ => data.PlayerCombatPowerProperty.Value =
            PlayerSelectCommand.Selected.Sum(id => playerUnits.GetUnit(id)!.CombatPower.Value)).AddTo(disposable);
        enemies = new EnemySquad(battle, repository, viewService, unitUpgradeService).AddTo(disposable);
        enemies.CombatPower.Subscribe(power => data.EnemyCombatPowerProperty.Value = power).AddTo(disposable);

        var enemyPlaces = enemies.SelectCommand.Units.Count;
        foreach (var (place, unit) in autoBattlerService.GetCurrentLevelData().Units.Index().Take(enemyPlaces))
            enemies.SelectCommand.ForceExecute(unit, place);
        // The player can have lost a unit of the stored squad with a choice between two saves.
        foreach (var (place, id) in autoBattlerService.DefaultUnits.Index().Take(PlayerSelectCommand.Units.Count))
            if (id != null && playerUnits.GetUnit(id) != null && !PlayerSelectCommand.IsSelected(id))
                PlayerSelectCommand.ForceExecute(id, place);
    }

    private void CreateCards(MainAutoBattlerLayout layout, Data data)
    {
        var cards = new UnitViewFactory(playerUnits, layout.PlayerUnitsView.Prefab, poolsService);
        new ListUnitsPresenter(new SelectableUnitViewFactory(cards, PlayerSelectCommand), playerUnits.Units,
            new UnitsCombatPowerSorting(playerUnits)).AddTo(disposable).Initialize(layout.PlayerUnitsView);
        var drag = new UnitDrag(data.Manager, PlayerSelectCommand, playerUnits, layout.cardsPanel, layout.dragPicture)
            .AddTo(disposable);
        foreach (var card in layout.PlayerUnitsView.Views.OfType<AutoBattlerMainUnitView>()) card.Drag = drag;
        ScreenInputUnselector = new ScreenInputUnselector(data.Manager, PlayerSelectCommand, drag).AddTo(disposable);
        var sound = new GlobalAudioBuilder("ui_tap");
        PlayerSelectCommand.PlaceChanged.Subscribe(_ => sound.Play()).AddTo(disposable);
        layout.PlayerUnitsScrollRect.NormalizedPosition = Vector2.Zero;
        enemies.ShowCards(layout.EnemyUnitsView, poolsService, data.IsDebug);
        layout.SetDebugState(data.IsDebug).AddTo(disposable);
    }

    private void Render(MainAutoBattlerLayout layout, Data data)
    {
        layout.SetIcons(profileManager.Icon.Icon, data.EnemyIcon);
        layout.LocalizeTexts(autoBattlerService.GetCurrentLevelData().LevelIndex, localizationManager);
        data.PlayerCombatPowerProperty.CombineLatest(data.EnemyCombatPowerProperty).Subscribe(powers =>
        {
            layout.UpdateCombatPower(powers.First, powers.Second);
            layout.progressBar.Show(powers.First, powers.Second);
        }).AddTo(disposable);
    }

    private void StartBattle(MainAutoBattlerLayout layout)
    {
        if (PlayerSelectCommand.Selected.Count == 0 || enemies.SelectCommand.Selected.Count == 0)
        {
            LockedFeedback.Play(layout.StartFightButtonGO.GetComponent<Button>()!);
            ExceptionMessageView.Message("auto_battler_squad_empty");
            return;
        }
        result.OnNext(new Result(
            IsStartBattle: true, [.. PlayerSelectCommand.Selected.Select(id => playerUnits.GetUnit(id)!.UnitData.Value)],
            [.. autoBattlerService.GetCurrentLevelData().Units.OfType<UpgradedUnitData>()]));
    }

    /// <param name="Manager">Initialized, with an empty field.</param>
    /// <param name="EnemyCombatPowerProperty">That of the level. Like the player's, it changes with the squads.</param>
    /// <param name="IsDebug">Whether a developer can change the enemy squad.</param>
    public sealed record Data(
        AutoBattlerManager Manager, ReactiveProperty<int> EnemyCombatPowerProperty,
        ReactiveProperty<int> PlayerCombatPowerProperty, IReadOnlyReactiveProperty<bool> IsDebug, Sprite? EnemyIcon)
        : IPresenterData;

    /// <param name="PlayerUnits">In the order of their selection.</param>
    /// <param name="EnemyUnits">Those of the level, also after changes by a developer.</param>
    public readonly record struct Result(bool IsStartBattle, UpgradedUnitData[] PlayerUnits, UpgradedUnitData[] EnemyUnits);
}
