/*
 * Sets the HUD up once per StartLevelData: Initialize rebuilds the ability buttons and the shares
 * bar, wires the restart button and starts the clock that decides whether a restart is a defeat.
 * Clicks on abilities and restarts leave through two subjects. What belongs to the current battle
 * is held in subscriptions, which the next Initialize or a restart clears. The ability container
 * starts hidden until EnableAbilities is called, as CoreLayoutHandler does after loading. A
 * restart goes straight to Restart, or first through AskAndRestart, which pauses the game for a
 * question.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Commanders;
using Skirmish.Data.Debugging;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Framework.Audio;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Battle;

/// <summary>The battle HUD. Emits clicked ability buttons and the player's restart.</summary>
public sealed class CoreLayout : BaseLayout, IBattleLayout, IInitializableLayout<StartLevelData>, IObservable<AbilityButton>,
    IObservable<RestartLevelData>
{
    /// <summary>In real time.</summary>
    public const double SecondsUntilRestartIsDefeat = 15;

    private const float AbilitiesHeightAboveBanner = 250;

    public Label levelNameText = null!, versionText = null!;
    public Button restartButton = null!;

    /// <summary>
    /// The two looks of <see cref="restartButton"/>. Only the first level and a practice battle start again at once.
    /// </summary>
    public Control menuLook = null!, restartLook = null!;
    public AudioKey restartLevelSoundKey;
    public Control abilitiesParent = null!;
    public AbilityButton abilityButtonTemplate = null!;
    public OwnerSharesBar sharesBar = null!;
    public ThreatsView threatsView = null!;

    private readonly Subject<AbilityButton> useAbility = new();
    private readonly Subject<RestartLevelData> restart = new();
    private readonly List<(CommanderAbility Ability, AbilityButton Button)> abilitiesButtons = [];
    private readonly CompositeDisposable subscriptions = [];
    private StartLevelData? previousData;
    private IDebugService debugService = null!;
    private double startLevelTime;
    /// <summary>
    /// Limits the opening animation to once per battle, though the HUD may be hidden and shown
    /// again.
    /// </summary>
    private bool isAnimated;

    public override bool IsIndividual => false;

    /// <summary>Localized. Says what <see cref="restartButton"/> does.</summary>
    public string RestartExplanation => TarnWrapper.LocalizationManager.GetLocalizedString(
        RestartsAtOnce ? "explain_restart" : "explain_leave");

    public Button LeaveButton => restartButton;

    // The introduction of an ability blocks everything else until its button is pressed.
    public IReadOnlyList<Control> CoveredControls =>
        abilitiesButtons.Exists(entry => entry.Button.IsFreeUse) ? [restartButton] : [restartButton, abilitiesParent];

    /// <summary>
    /// The active look is the only record of this choice, so the looks must be switched together,
    /// as Initialize does.
    /// </summary>
    public bool RestartsAtOnce => restartLook.Object.IsActiveSelf;

    public IReadOnlyList<(CommanderAbility Ability, AbilityButton Button)> AbilitiesButtons => abilitiesButtons;
    /// <summary>
    /// Counted from Initialize and read anew on each use. Time spent on the leave question counts
    /// too, since real time runs on while game time is paused.
    /// </summary>
    private bool IsRestartDefeat => RealTime.Now - startLevelTime >= SecondsUntilRestartIsDefeat;

    /// <summary>
    /// A configured 0 turns abilities off. Otherwise the user must be past the configured level:
    /// with 3, they are hidden at index 3 and shown from index 4.
    /// </summary>
    public static bool CanShowAbility() => TarnWrapper.ConfigManager.GetConfig().enable_ability_after_level is not 0 and var level
        && Db.Instance.User.Value.CurrentLevelIndex > level;

    public void Initialize(StartLevelData data, CommonUiData commonUiData)
    {
        // Showing the HUD again with the same instance keeps its buttons, subscriptions and clock.
        // After a restart has cleared the subscriptions, a new instance is needed to make the
        // buttons work again.
        if (ReferenceEquals(data, previousData)) return;
        previousData = data;
        debugService = commonUiData.Services.Get<IDebugService>();
        isAnimated = false;
        // Clear ends the last battle's subscriptions but leaves the collection usable. After
        // Dispose, it would dispose at once whatever is added.
        subscriptions.Clear();
        levelNameText.Text = commonUiData.LocalizationManager.Format(HEADER_LEVEL_NAME, data.LevelIndex);
        versionText.IsRichText = false;
        versionText.Text = $"{TarnWrapper.ConfigManager.GetConfigVersion()} ({data.AiConfigName})\n{data.Level.Name}";
        versionText.Object.SetActive(debugService.IsEnabled);
        CreateAbilityButtons();
        var restartsAtOnce = data.LevelIndex == 1 || GameSettings.Current.Level != "";
        restartLook.Object.SetActive(restartsAtOnce);
        menuLook.Object.SetActive(!restartsAtOnce);
        // In level 5, a click after 10 seconds restarts without a question or a defeat, while one
        // after 20 seconds asks first and, if confirmed, counts as a defeat. In level 1 a click
        // after 20 seconds asks nothing, but Restart still counts the defeat.
        restartButton.OnClick.Subscribe(_ =>
        {
            if (restartsAtOnce || !IsRestartDefeat) Restart(data);
            else AskAndRestart(data, commonUiData.UiController).Forget();
        }).AddTo(subscriptions);
        sharesBar.Build(Db.Instance.Content.PlayersSettings);
        // Without progress the bars stay empty until the first GameStateData message, which
        // OnStarted listens for.
        if (data.GameStateData.Progress is { } progress) sharesBar.Refresh(progress);
        startLevelTime = RealTime.Now;
        abilitiesParent.Object.SetActive(false);
    }

    public void EnableAbilities() => abilitiesParent.Object.SetActive(CanShowAbility());

    /// <summary>Does not report a close, so that the HUD keeps its place in the screen stack.</summary>
    public override Task Hide()
    {
        Object.SetActive(false);
        return Task.CompletedTask;
    }

    /// <summary>
    /// With two observables on one class, a caller that passes a lambda has to name the type, as in
    /// Subscribe&lt;AbilityButton&gt;.
    /// </summary>
    public IDisposable Subscribe(IObserver<AbilityButton> observer) => useAbility.Subscribe(observer);
    public IDisposable Subscribe(IObserver<RestartLevelData> observer) => restart.Subscribe(observer);

    protected override Task AnimateShow()
    {
        if (isAnimated) return Task.CompletedTask;
        isAnimated = true;
        return base.AnimateShow();
    }

    protected override void OnStarted()
    {
        if (TarnWrapper.AdsManager.IsBannerEnable)
            abilitiesParent.Transform.AnchoredPosition =
                abilitiesParent.Transform.AnchoredPosition with { Y = AbilitiesHeightAboveBanner };
        debugService?.GetDebugStateChangedObservable().Subscribe(versionText.Object.SetActive).UntilDestroyed(this);
        Host.Current.Broker.Receive<GameStateData>().Subscribe(state => sharesBar.Refresh(state.Progress)).UntilDestroyed(this);
    }

    /// <summary>
    /// Hiding the HUD hides the abilities too, and showing it again does not bring them back:
    /// EnableAbilities has to be called once more.
    /// </summary>
    protected override void OnDisabled() => abilitiesParent.Object.SetActive(false);

    protected override void OnDestroyed() => subscriptions.Dispose();

    private void CreateAbilityButtons()
    {
        foreach (var (_, button) in abilitiesButtons) button.Object.Destroy();
        abilitiesButtons.Clear();
        foreach (var (ability, abilityData) in Db.Instance.AbilitiesStorage.Abilities)
        {
            var button = abilityButtonTemplate.Instantiate(abilitiesParent.Object).Named(ability.Name);
            button.Render(abilityData.View, ability);
            button.Object.SetActive(CanShowAbility());
            // Emits the button itself, so that one subscriber can serve all abilities and tell
            // them apart.
            button.Subscribe(_ => useAbility.OnNext(button)).AddTo(subscriptions);
            abilitiesButtons.Add((ability, button));
        }
    }

    /// <summary>Game time is paused while the question is open.</summary>
    private async Task AskAndRestart(StartLevelData data, UiController uiController)
    {
        var isConfirmed = false;
        // Saved because the game need not be running at normal speed when the question opens.
        var scale = GameTime.Scale;
        // Leaving is the popup's cancel action. Closing it any other way leaves isConfirmed false,
        // and the battle goes on.
        var question = new ConfirmationLayoutData(BATTLE_LEAVE_HEADER, BATTLE_LEAVE_INFO, BATTLE_LEAVE_BUTTON,
            BATTLE_CONTINUE_BUTTON, ContinueAction: null, CancelAction: () => isConfirmed = true);
        GameTime.Scale = 0;
        // The scale is restored even if the wait is cancelled by the destruction of the HUD;
        // otherwise game time would stay stopped. If the popup does not load, nothing is confirmed
        // and the battle continues.
        try
        {
            if (await uiController.LoadLayoutAsync<ConfirmationLayout, BaseConfirmationLayoutData>(question, DestroyToken)
                is { } popup) await popup.CloseToTask(DestroyToken);
        }
        finally { GameTime.Scale = scale; }
        if (isConfirmed) Restart(data);
    }

    private void Restart(StartLevelData data)
    {
        // Cleared first, so that further clicks on the restart or ability buttons do nothing while
        // the next battle is prepared.
        subscriptions.Clear();
        restartLevelSoundKey.Play();
        // Before the restart is emitted, because its subscriber may set up the next battle's enemies at once.
        if (IsRestartDefeat)
        {
            DataServiceFactory.UserService.LoseLevel();
            Db.Instance.SyncUser();
        }
        restart.OnNext(new RestartLevelData(IsFailedRestart: false, data.LevelIndex, data.Level));
    }
}
