/*
 * Prepares the menu for a visit, plays its show and hide animations and starts the level.
 * Initialize renders the map and buttons and collects their subscriptions in compositeDisposable;
 * a click on the play button then passes through the tutorial check to Play, which drops those
 * subscriptions and emits the level. isLevelStarted stays true from Play until the next Initialize
 * and decides how the menu hides and whether it must be faded in again. Initialize has to run
 * before the menu can start a level.
 */
using System.Globalization;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Data.Users;
using Skirmish.Framework.Tweening;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Arena;
using Skirmish.Ui.AutoBattle.Preview;
using Skirmish.Ui.Offers.Buttons;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Menu;

/// <summary>The main menu, drawn over the loaded level. Emits the level to play and the level chests that are clicked.</summary>
public sealed partial class MainLayout : BaseLayout, IMenuLayout, IInitializableLayout<MainLayoutData>, IInitializableLayout<object>,
    IObservable<StartLevelData>, IObservable<UserLevelChest>
{
    private const string BOSS_BUTTON_TEXT_FORMAT = "<size={0}%>{1}</size>\n<size={2}%>{3}</size>";

    public Button simpleStartButtonView = null!, bossStartButtonView = null!;
    public Label simpleStartButtonLabel = null!, bossStartButtonLabel = null!;

    /// <summary>In percent of the label's font size.</summary>
    public float bossButtonTextSizeFirstRow = 100, bossButtonTextSizeSecondRow = 100;

    public ProgressionMapBehaviour progressionMap = null!;
    public SideColumns sideColumns = null!;
    public ArenaMenuButton arenaButton = null!;
    public AutoBattlerMenuButton autoBattlerButton = null!;

    /// <summary>
    /// Both subjects live as long as the layout, so outside observers stay subscribed when
    /// Initialize rebuilds the wiring behind them.
    /// </summary>
    private readonly Subject<StartLevelData> startLevel = new();
    private readonly Subject<UserLevelChest> openLevelChest = new();
    private readonly CompositeDisposable compositeDisposable = [];
    private MainLayoutData? data;
    private CommonUiData commonUiData = null!;
    private StartLevelData currentStartLevelData = null!;
    /// <summary>
    /// The start animation plays on the first show and on the first one after a level was started;
    /// a return from another screen shows the menu at once.
    /// </summary>
    private bool canShowStartAnimation = true, isLevelStarted;

    public MenuButtonType MenuButtonType => MenuButtonType.Main;
    public bool IsInitialized { get; private set; }
    public ProgressionMapBehaviour ProgressionMapBehaviour => progressionMap;
    /// <summary>
    /// Depends on which view UpdateStartButtonView has activated, so the result can change with
    /// each Initialize.
    /// </summary>
    public Button PlayButton => bossStartButtonView.Object.IsActiveSelf ? bossStartButtonView : simpleStartButtonView;
    public Button ArenaButton => arenaButton.button;
    public Button AutoBattlerButton => autoBattlerButton.button;
    public RectTransform ArenaButtonViewRectTransform => ArenaButton.Transform;
    public RectTransform ArenaTutorialHandRectTransform => ArenaButton.Transform;
    public RectTransform PlayButtonTutorialHandRect => PlayButton.Transform;
    public RectTransform AutoBattlerButtonTutorialHandRect => AutoBattlerButton.Transform;
    public IReadOnlyList<MainButton> MainButtons => sideColumns.Buttons;

    public void Initialize(MainLayoutData data, CommonUiData commonUiData)
    {
        (this.data, this.commonUiData) = (data, commonUiData);
        // Play fades the menu out without disabling it, so a menu that is still active would stay
        // invisible here.
        if (isLevelStarted && IsActive) Fade.In(Object);
        IsInitialized = isLevelStarted = false;
        GetComponent<ControlGroup>()?.ReceivesPointer = true;
        // Disposes the side buttons, mode buttons and click handlers of the previous call, which
        // would otherwise react twice.
        compositeDisposable.Clear();

        var level = commonUiData.LevelInfo.LevelData;
        currentStartLevelData = new StartLevelData(level.CurrentLevelIndex, level.CurrentLevel);
        // The current level is not completed yet: on level 8 the map gets 7.
        RenderProgressionMap(level.CurrentLevelIndex - 1);
        progressionMap.Subscribe(openLevelChest.OnNext).AddTo(compositeDisposable);
        // Must come before the subscription to PlayButton below, which picks whichever start
        // button is active at that moment.
        UpdateStartButtonView(level.HasBoss);
        sideColumns.CreateOffersButton(MenuSideButtons.GetSources(data, commonUiData.Services), data.Config, commonUiData);
        foreach (var button in MainButtons) compositeDisposable.Add(button);
        arenaButton.Initialize(data, commonUiData).AddTo(compositeDisposable);
        autoBattlerButton.Initialize(data, commonUiData).AddTo(compositeDisposable);
        PlayButton.OnClick.Subscribe(_ => PlayButtonClicked()).AddTo(compositeDisposable);
        IsInitialized = true;
    }

    /// <summary>Initializes the menu again with the data of the current visit.</summary>
    public void Initialize(object _, CommonUiData commonUiData)
    {
        // Does nothing until the menu has once been given its real data.
        if (data != null) Initialize(data, commonUiData);
    }

    public IDisposable Subscribe(IObserver<StartLevelData> observer) => startLevel.Subscribe(observer);

    public IDisposable Subscribe(IObserver<UserLevelChest> observer) => openLevelChest.Subscribe(observer);

    /// <summary>Has no effect while the arena is locked.</summary>
    public void SetActiveArenaNotification(bool isActive) =>
        arenaButton.notificationDot.Object.SetActive(isActive && ArenaButton.IsInteractable);

    /// <summary>Reports the offers whose buttons are shown.</summary>
    public void OnShow()
    {
        foreach (var button in MainButtons.OfType<OfferButton>()) button.SendShownAnalytics();
    }

    protected override async Task AnimateShow()
    {
        OnShow();
        if (data is { IsFirstShow: true })
        {
            // The flag sits on the visit's data, so initializing again with the same record does
            // not repeat the entrance of the offer buttons.
            data.IsFirstShow = false;
            sideColumns.AnimateShowOfferButtons(commonUiData.UiController).Forget();
        }
        if (canShowStartAnimation) await base.AnimateShow();
        // The menu may have been destroyed or hidden during the animation. Leaving here keeps
        // canShowStartAnimation set, so an interrupted start animation plays again next time.
        if (!this.IsAlive() || !IsActive) return;
        foreach (var button in MainButtons) button.PlayOnShowNotification();
        canShowStartAnimation = false;
    }

    protected override Task AnimateHide()
    {
        // Only the way into a level is animated; a switch to another screen hides the menu at
        // once.
        if (isLevelStarted) return base.AnimateHide();
        Object.SetActive(false);
        return Task.CompletedTask;
    }

    protected override void OnDestroyed() => compositeDisposable.Dispose();

    private void UpdateStartButtonView(bool hasBoss)
    {
        var texts = commonUiData.LocalizationManager;
        var levelName = texts.Format(BUTTON_PLAY, currentStartLevelData.LevelIndex);
        simpleStartButtonLabel.Text = levelName;
        // The invariant culture writes a size such as 87.5 with a point, whatever the player's
        // language, as the tag is markup and not text.
        bossStartButtonLabel.Text = string.Format(CultureInfo.InvariantCulture, BOSS_BUTTON_TEXT_FORMAT,
            bossButtonTextSizeFirstRow, levelName, bossButtonTextSizeSecondRow, texts.GetLocalizedString(BOSS_BUTTON_PLAY));
        simpleStartButtonView.Object.SetActive(!hasBoss);
        bossStartButtonView.Object.SetActive(hasBoss);
    }

    private void PlayButtonClicked()
    {
        var tutorial = data!.MetaTutorialController.TryStartManualTutorial(
            Constants.ManualMetaTutorialsID.LEVEL_CHEST_TUTORIAL);
        tutorial.Forget();
        // Only a task that is already finished on return lets the level start. While the tutorial
        // is still running, this click starts nothing and the player has to click again.
        if (tutorial.IsCompleted) Play();
    }

    private void Play()
    {
        // A popup that is about to open would vanish with the menu.
        if (!IsInitialized || isLevelStarted || commonUiData.UiController.IsStartedShowing) return;
        // Ends the click subscriptions before anything else happens, so a second click cannot
        // start the level again.
        compositeDisposable.Clear();
        canShowStartAnimation = isLevelStarted = true;
        commonUiData.UiController.AnimateStartLevel();
        Fade.Out(Object, isDisable: false);
        // The menu is still there when the battle starts, and would block the first swipe.
        GetComponent<ControlGroup>()?.ReceivesPointer = false;
        // Comes last, so that an observer that hides the menu in response finds isLevelStarted set
        // and gets the animated hide.
        startLevel.OnNext(currentStartLevelData);
    }
}
