/*
 * Runs the HUD for one battle at a time. Show ends the bindings of the former battle and loads the
 * layout; Open then applies the saved settings, creates the cards and subscribes to the buttons,
 * the result and the frames. A result from the manager and an exit through the pause both reach
 * End, which emits on EndLevel. The subscriptions of a battle sit in disposables, while the
 * subjects outlive it, so their subscribers stay connected from battle to battle.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Simulation;
using Skirmish.Data.Battles;
using Skirmish.Data.Levels;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Engine.Input;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Pools;
using Skirmish.Framework.Presenters;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Units;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;
using static Skirmish.Ui.AutoBattle.CoreAutoBattlerLayout;

namespace Skirmish.Ui.AutoBattle;

/// <summary>The player left the battle early, to start it again or to give up.</summary>
public readonly record struct ForceEndBattleData(bool IsRestart);

/// <summary>Drives the HUD of a battle. Emits when the player leaves the battle early.</summary>
public sealed class CoreAutoBattlerPresenter(
    UiController uiController, IPresentersService presentersService, IAutoBattlerService autoBattlerService,
    IProfileManager profileManager, ILocalizationManager localizationManager, IConditionsService conditionsService,
    IObjectPoolsService poolsService) : IPresenter<CoreAutoBattlerPresenter.Data>, IObservable<ForceEndBattleData>
{
    private const int PlayerGroup = 0;

    private readonly Subject<ForceEndBattleData> forceEnd = new();
    private readonly Subject<CoreAutoBattlerLayout> opened = new();
    private readonly Subject<EndLevelData> endLevel = new();
    private CompositeDisposable disposables = [];
    /// <summary>
    /// Open replaces the property for each battle, so cards of an earlier battle do not follow the
    /// toggle of a later one.
    /// </summary>
    private ReactiveProperty<bool> isAuto = new(false);
    private ICondition autoCondition = null!, timeScaleCondition = null!;
    private Data data = null!;
    /// <summary>
    /// The two enabled flags are checked once, when the HUD opens. A condition met during the
    /// battle shows only at the next Show.
    /// </summary>
    private bool isTimeScale, isAutoEnabled, isTimeScaleEnabled;

    /// <summary>Emits once per battle, with a loss if the player left early.</summary>
    public IObservable<EndLevelData> EndLevel => endLevel;

    public IObservable<CoreAutoBattlerLayout> Opened => opened;
    public bool IsAutoActive => isAuto.Value;

    private EcsManager Battle => data.Manager.EcsManager;

    public async Task Show(Data showData)
    {
        // Before the screen opens, because both battles share its instance.
        disposables.Dispose();
        // Without a layout nothing is bound: data keeps its former value and Opened does not emit.
        if (await uiController.LoadLayoutAsync<CoreAutoBattlerLayout, System.Reactive.Unit>(default) is not { } layout) return;
        // The old set is disposed and would at once dispose anything that Open adds to it.
        disposables = [];
        data = showData;
        Open(layout);
        // Comes after Open, so subscribers receive a HUD that is already filled and connected.
        opened.OnNext(layout);
    }

    /// <summary>
    /// Does not check the unlock condition; for clicks, OnAutoUseClicked does so beforehand.
    /// </summary>
    public void ToggleAutoUse(CoreAutoBattlerLayout view)
    {
        isAuto.Value = !isAuto.Value;
        view.ChangeAutoUseState(GetState(isAutoEnabled, isAuto.Value));
        ApplyAutoUse();
    }

    public IDisposable Subscribe(IObserver<ForceEndBattleData> observer) => forceEnd.Subscribe(observer);

    public void Dispose() => disposables.Dispose();

    /// <summary>
    /// The lock wins over the setting: a locked toggle is shown as Unvailable even if its saved
    /// value is on.
    /// </summary>
    private static ButtonState GetState(bool isEnabled, bool isOn) =>
        !isEnabled ? ButtonState.Unvailable : isOn ? ButtonState.Enable : ButtonState.Disable;

    private void Open(CoreAutoBattlerLayout layout)
    {
        // Must precede CreateCards, which hands this very property to the cards.
        isAuto = new ReactiveProperty<bool>(autoBattlerService.IsAutoUseAbility);
        isTimeScale = autoBattlerService.TimeScaleState == 1;
        layout.UpdateCombatPower(data.PlayerCombatPower, data.EnemyCombatPower);
        // LevelNumber starts at 1, but the layout is given an index from 0: level 5 is passed as
        // 4.
        layout.LocalizeTexts(data.LevelNumber - 1, localizationManager);
        layout.SetIcons(profileManager.Icon.Icon, data.EnemyIcon);
        ShowToggles(layout);
        CreateCards(layout);
        ApplyAutoUse();
        ApplyTimeScale();
        layout.AutoUseButtonClicked.Subscribe(_ => OnAutoUseClicked(layout)).AddTo(disposables);
        layout.GameSpeedButtonClicked.Subscribe(_ => OnGameSpeedClicked(layout)).AddTo(disposables);
        layout.CloseButtonClicked.Subscribe(_ => Pause().Forget()).AddTo(disposables);
        data.Manager.Subscribe<ILevelCompleteData>(result => End(result.IsWin)).AddTo(disposables);
        Frames.Every.Subscribe(_ => layout.RefreshProgress([SumHealth(PlayerGroup), SumHealth(1)])).AddTo(disposables);
        // Disposing the battle's subscriptions thereby also removes the cards and hides the HUD.
        disposables.Add(layout);
        Host.Current.Broker.Publish(new GameStateData(new Dictionary<string, float> { ["Player"] = 0 }));
    }

    private void ShowToggles(CoreAutoBattlerLayout layout)
    {
        (autoCondition, timeScaleCondition) = (data.AutoEnableCondition, data.TimeScaleCondition);
        isAutoEnabled = conditionsService.Check(autoCondition);
        isTimeScaleEnabled = conditionsService.Check(timeScaleCondition);
        layout.ChangeAutoUseState(GetState(isAutoEnabled, isAuto.Value));
        layout.ChangeTimeScaleState(GetState(isTimeScaleEnabled, isTimeScale));
        layout.AutoUseLock = isAutoEnabled ? null : GetLockText(autoCondition, "unlocks_at_level");
        layout.TimeScaleLock = isTimeScaleEnabled ? null : GetLockText(timeScaleCondition, "unlocks_at_level");
    }

    private void CreateCards(CoreAutoBattlerLayout layout)
    {
        var units = Battle.PlayerUnits;
        var cards = new UnitViewFactory(data.UnitsViewServiceFacade, layout.UnitsView.Prefab, poolsService);
        var factory = new AutoBattlerUnitViewFactory(cards, data.UnitsViewServiceFacade, isAuto, units);
        new ListUnitsPresenter(factory, [.. units.Keys]).AddTo(disposables).Initialize(layout.UnitsView);
        // Only cards of this type are counted: the first gets the key 1, the third the key 3.
        foreach (var (i, card) in layout.UnitsView.Views.OfType<AutoBattlerCoreUnitView>().Index()) card.UseKey = Key.Digit1 + i;
    }

    /// <summary>
    /// Sets the running battle and the saved setting together, so the next battle opens with the
    /// same choice.
    /// </summary>
    private void ApplyAutoUse()
    {
        Battle.SetAutoUse(PlayerGroup, isAuto.Value);
        autoBattlerService.SetAutoAbilityState(isAuto.Value);
    }

    private void ApplyTimeScale()
    {
        GameTime.Scale = isTimeScale ? 2 : 1;
        // Saved as 1 for double speed and 0 for normal speed; Open compares with 1 to read it
        // back.
        autoBattlerService.SetTimeScaleState(isTimeScale ? 1 : 0);
    }

    private void OnAutoUseClicked(CoreAutoBattlerLayout layout)
    {
        if (isAutoEnabled)
        {
            ToggleAutoUse(layout);
            // Read after the toggle, so the message names the new state.
            ExceptionMessageView.Message(
                isAuto.Value ? AUTO_BATTLER_AUTO_ABILITIES_ACTIVATED : AUTO_BATTLER_AUTO_ABILITIES_DEACTIVATED);
        }
        else ExceptionMessageView.Message(GetLockText(autoCondition, AUTO_BATTLER_ERROR_ENABLE_AUTO));
    }

    private void OnGameSpeedClicked(CoreAutoBattlerLayout layout)
    {
        if (isTimeScaleEnabled)
        {
            isTimeScale = !isTimeScale;
            layout.ChangeTimeScaleState(GetState(isTimeScaleEnabled, isTimeScale));
            ApplyTimeScale();
        }
        else ExceptionMessageView.Message(GetLockText(timeScaleCondition, AUTO_BATTLER_ERROR_ENABLE_TIME_SCALE));
    }

    /// <summary>
    /// The condition names a level to be passed, and the text shows the one after it: Level 4 gives
    /// 5. A condition of another type counts as level 0 and gives 1.
    /// </summary>
    private string GetLockText(ICondition condition, string text) =>
        localizationManager.Format(text, ((condition as AfterAutoBattlerLevelCondition)?.Level ?? 0) + 1);

    private async Task Pause()
    {
        // A double click opens one pause.
        if (GameTime.Scale == 0) return;
        var screen = new PauseAutoBattlerLayout.Data(data.LevelNumber, profileManager.Icon.Icon, data.EnemyIcon);
        var pause = await presentersService.Show<PauseAutoBattlerPresenter>(new PauseAutoBattlerPresenter.Data(screen));
        // A pause that outlives the HUD would later restore the speed of its battle.
        disposables.Add(pause);
        if (pause.Layout is not { } layout) return;
        var (isLeft, choice) = await layout.WaitCloseOrActionAsync(pause);
        // The game time must go on before the end of the battle resets its speed.
        pause.Dispose();
        // The player closed the pause without leaving, so the battle simply goes on.
        if (!isLeft) return;
        layout.Hide().Forget();
        // Subscribers learn whether to restart or give up before the loss is emitted.
        forceEnd.OnNext(choice);
        End(isWin: false);
    }

    /// <summary>
    /// Units and combat powers are those given to Show, not what is left of them at the end of the
    /// battle.
    /// </summary>
    private void End(bool isWin) => endLevel.OnNext(new EndLevelData(
        isWin, data.LevelNumber, data.PlayerCombatPower, data.EnemyCombatPower, data.PlayerUnits, data.EnemyUnits));

    /// <summary>
    /// Adds the current health of one side, for the bar, on every frame. Units of 30 and 50 in
    /// group 0 and one of 40 in group 1 give 80 for the player and 40 for the enemy. A side without
    /// units gives 0.
    /// </summary>
    private float SumHealth(int group)
    {
        var sum = 0f;
        for (var i = 0; i < Battle.Units.Count; i++)
            if (Battle.Units[i].Group == group) sum += Battle.Units[i].Health;
        return sum;
    }

    /// <param name="LevelNumber">Starts at 1.</param>
    public sealed record Data(
        int EnemyCombatPower, int PlayerCombatPower, Sprite? EnemyIcon, AutoBattlerManager Manager,
        IUnitsViewServiceFacade UnitsViewServiceFacade, ICondition AutoEnableCondition, ICondition TimeScaleCondition,
        UpgradedUnitData[] PlayerUnits, UpgradedUnitData[] EnemyUnits, int LevelNumber) : IPresenterData;

    public readonly record struct EndLevelData(
        bool IsWin, int LevelNumber, int PlayerCombatPower, int EnemyCombatPower, UpgradedUnitData[] PlayerUnits,
        UpgradedUnitData[] EnemyUnits);
}
