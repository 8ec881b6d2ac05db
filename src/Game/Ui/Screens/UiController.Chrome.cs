/*
 * Controls the frame around the screens: the top panel, the bottom tabs, their locks and their
 * notification dots. Initialize creates both bars, subscribes to messages, user changes and
 * timers, and leaves the bars hidden until a screen needs them. ApplyChrome then sets them from a
 * layout's own properties. The tutorial settings and the registered menu windows together decide
 * which tabs are locked, and openTab remembers the last highlighted tab. The subscriptions made
 * here are kept in compositeDisposable.
 */
using System.Reactive.Disposables;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Data.Settings;
using Skirmish.Economy.Purchasing;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Activities.Conditions;
using Skirmish.Offers.Shops;
using Skirmish.Publisher;
using Skirmish.Publisher.Languages;
using Skirmish.Storage.Configs;
using Skirmish.Ui.Garage;
using Skirmish.Ui.Screens.Chrome;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Screens.Widgets;

namespace Skirmish.Ui.Screens;

// The top panel, the bottom buttons and the messages that affect screens.
public sealed partial class UiController
{
    private TutorialSettings tutorialSettings = null!;
    private BottomButtonsWrapper bottomButtons = null!;
    /// <summary>
    /// Changed only by HighlightBottomButtons, which compares it with the new tab to detect a
    /// switch; the chips depend on it too.
    /// </summary>
    private MenuButtonType openTab = MenuButtonType.Main;

    public TopPanelBehaviour TopPanel { get; private set; } = null!;

    /// <summary>Shop, main menu and garage, in this order.</summary>
    public MenuButton[] MenuButtons => bottomButtons.MenuButtons;

    /// <summary>The published <see cref="ShopData"/> messages that may open the shop now.</summary>
    public IObservable<ShopData> ShopRequested => Host.Current.Broker.Receive<ShopData>().Where(_ => CanOpenShop);

    /// <summary>No offer is shown before the shop unlocks.</summary>
    public bool IsShopUnlocked => !IsButtonLocked(tutorialSettings.ShopButtonUnlockConditions);
    public bool IsGarageUnlocked => !IsButtonLocked(tutorialSettings.GarageButtonUnlockConditions);

    /// <summary>
    /// Needs three things: a menu screen somewhere on the stack, a registered shop window and met
    /// unlock conditions.
    /// </summary>
    private bool CanOpenShop =>
        HasOpenMenuLayouts() && !IsWindowLocked(MenuButtonType.Shop, tutorialSettings.ShopButtonUnlockConditions);

    /// <summary>Must run before any screen is shown.</summary>
    public void Initialize(CommonUiData commonUiData)
    {
        // Set first, because the lock checks and the button updates further down read this
        // property.
        CommonUiData = commonUiData;
        var config = commonUiData.Services.Get<IConfigDataService>();
        // A missing config entry gives default settings, so the lock checks never meet null.
        tutorialSettings = config.GetOrDefault<TutorialSettings>(Constants.ConfigConstants.TUTORIAL_SETTINGS) ?? new();
        TopPanel = Host.Current.Assets.Instantiate<TopPanelBehaviour>("GlobalTopPanel", scene.UIParent);
        bottomButtons = Host.Current.Assets.Instantiate<BottomButtonsWrapper>("BottomButtons", scene.UIParent);
        // The tabs need the panel's menu area, so the panel has to be created before them.
        bottomButtons.Initialize(TopPanel.menuArea);
        SubscribeToMessages();
        TopPanel.Initialize(commonUiData);

        AddRoutes();
        HideChrome();
        bottomButtons[MenuButtonType.Main].Highlight();
        SetSafeArea();
        Db.Instance.User.Subscribe(_ => UpdateBottomButtons()).AddTo(compositeDisposable);
        // One instance serves both the repeated check and the tab-opened handler, so the check can
        // take opened tabs into account.
        var shopNotification = new ShopNotification(
            config, commonUiData.Services.Get<IPurchasingFactory>(), commonUiData.Services.Get<IShopsService>());
        // Checked on a timer as well as on user changes. The 0L only gives both streams the same
        // element type for Merge.
        RealTime.Every(1).Merge(Db.Instance.User.Select(_ => 0L))
            .Subscribe(_ => UpdateShopNotification(shopNotification).Forget()).AddTo(compositeDisposable);
        Host.Current.Broker.Receive<ShopViewOpenedData>().Subscribe(opened => shopNotification.OnTabOpened(opened.ShopId))
            .AddTo(compositeDisposable);
        // The dialogs of the navigation are above those of this class.
        Frames.Watch(() => commonUiData.Navigation.History.Any(screen => IsDialog(screen.Transform.Object)))
            .Subscribe(isCovered => FadeDialogs(currentLayouts.TopOverlays.Take(1), !isCovered)).AddTo(compositeDisposable);
        TextPopup.Preload();
        RewardsPopup.Preload(commonUiData);
    }

    /// <summary>The bottom buttons open their windows until the result is disposed.</summary>
    public IDisposable SubscribeToMenuButtons()
    {
        var subscription = MenuButtons.Select(button => button.Select(_ => button.menuButtonType))
            .Merge().Subscribe(ShowMainMenuWindow).AddTo(compositeDisposable);
        // Remove also disposes the subscription, so the clicks stop and no dead entry stays in the
        // collection.
        return Disposable.Create(() => compositeDisposable.Remove(subscription));
    }

    /// <summary>
    /// A tab without a window opens the main menu. The main window itself must be registered,
    /// because its indexer throws otherwise.
    /// </summary>
    public void ShowMainMenuWindow(MenuButtonType menuButtonType) =>
        (menuWindows.GetValueOrDefault(menuButtonType) ?? menuWindows[MenuButtonType.Main]).Invoke();

    public void ShowGarage() => ShowMainMenuWindow(MenuButtonType.Garage);

    /// <summary>The top panel ignores keys and clicks until the next screen is shown.</summary>
    public void AnimateStartLevel()
    {
        // ApplyChrome turns the panel's pointer input on again for the next screen.
        bottomButtons.SlideOut();
        TopPanel.GetComponent<ControlGroup>()?.ReceivesPointer = false;
    }

    /// <param name="isForce">Hides counters at once instead of fading them out.</param>
    public void ShowOrHideCounters(CounterType productTypes, bool canCounterOpenShop, bool isForce) =>
        TopPanel.ShowOrHideCounters(productTypes, canCounterOpenShop && CanOpenShop, isForce);

    /// <summary>
    /// A null layout counts as not being a battle. In a battle the button moves to its end position
    /// and takes the cancel role.
    /// </summary>
    public void ShowOrHideSettingsButton(bool isSettingsButtonAvailable, BaseLayout? layout)
    {
        var isBattle = layout is IBattleLayout;
        TopPanel.ShowOrHideSettingsButton(isSettingsButtonAvailable);
        TopPanel.SettingsButton.IsCancel = isBattle;
        TopPanel.SettingsButton.Transform.AnchoredPosition =
            isBattle ? scene.EndSettingsButtonPosition : scene.StartSettingsButtonPosition;
        TopPanel.content.Transform.AnchorsToWindow = isBattle || Host.Current.Canvases.IsWide;
    }

    public void ShowOrHideBottomButtons(bool hasBottomButtons)
    {
        bottomButtons.SetVisible(hasBottomButtons);
        TopPanel.background.Object.SetActive(hasBottomButtons);
    }

    public void HighlightBottomButtons(BaseLayout? layout)
    {
        // Other screens change neither the highlight nor openTab, so coming back from one to the
        // same tab is not a switch.
        if (layout is not IMenuLayout menu) return;
        bottomButtons[menu.MenuButtonType].Highlight();
        // The next Enter presses the main button of the screen instead of a tab.
        if (menu.MenuButtonType != openTab) Host.Current.KeyboardFocus.StartAtDefault();
        // Assigned after the comparison above and before ShowOrHideChips, which reads it.
        openTab = menu.MenuButtonType;
        ShowOrHideChips();
        // On the other tabs, the main menu's button takes the cancel role.
        bottomButtons[MenuButtonType.Main].Button.IsCancel = menu.MenuButtonType != MenuButtonType.Main;
    }

    /// <summary>
    /// The show_all_offers flag unlocks everything without looking at the conditions.
    /// </summary>
    public bool IsButtonLocked(ICondition[] conditions) => !TarnWrapper.ConfigManager.GetConfig().show_all_offers
        && !CommonUiData.Services.Get<IConditionsService>().CheckAllReadable(conditions);

    public void UpdateBottomButtons()
    {
        Update(MenuButtonType.Shop, tutorialSettings.ShopButtonUnlockConditions);
        Update(MenuButtonType.Garage, tutorialSettings.GarageButtonUnlockConditions);
        // Locking the button has hidden its dot.
        UpdateGarageNotification(CommonUiData.GarageController);

        void Update(MenuButtonType type, ICondition[] unlock) =>
            bottomButtons[type].SetLocked(IsWindowLocked(type, unlock), GetUnlockHint(unlock));
    }

    /// <summary>
    /// The highest level decides: conditions after levels 3 and 5 give a hint with level 6, the
    /// first one past both.
    /// </summary>
    private string? GetUnlockHint(ICondition[] unlock) =>
        unlock.OfType<ActivityAfterLevelCondition>().Max(condition => condition.Level) is { } level
            ? CommonUiData.LocalizationManager.Format("unlocks_at_level", level + 1)
            : null;

    /// <summary>
    /// A tab without a registered window stays locked, even when its conditions are met.
    /// </summary>
    private bool IsWindowLocked(MenuButtonType type, ICondition[] unlock) =>
        !menuWindows.ContainsKey(type) || IsButtonLocked(unlock);

    /// <summary>
    /// Either reason is enough for the dot: a new unit or one that can be upgraded.
    /// </summary>
    private void UpdateGarageNotification(GarageController garage) => bottomButtons[MenuButtonType.Garage]
        .ChangeNotificationState(garage.HasNewUnits.Value || garage.HasUpgradableUnits.Value);

    private async Task UpdateShopNotification(ShopNotification notification) =>
        bottomButtons[MenuButtonType.Shop].ChangeNotificationState(await notification.Check());

    // In a tall window, the chips would overlap the shop's awning.
    private void ShowOrHideChips() =>
        TopPanel.AccountLevelCounter.ShowOrHideChips(Host.Current.Canvases.IsWide || openTab != MenuButtonType.Shop);

    /// <summary>
    /// Adds to the current height, so a second call would count the inset twice.
    /// </summary>
    private void SetSafeArea() => bottomButtons.bar.Transform.SizeDelta += new Vector2(0, scene.BottomInset);

    private void SubscribeToMessages()
    {
        On<UiClearEvent>(() => HideSettings().Forget());
        On<HideUiEventData>(() =>
        {
            HideAllAndClear(isAllUi: false).Forget();
            // The field gets a fresh source before the old one is cancelled, so code that reacts
            // to the cancellation never picks up the disposed source.
            var abandoned = layoutCancellationDisposable;
            layoutCancellationDisposable = new CancellationDisposable();
            abandoned.Dispose();
        });
        On<DebugRenderedData>(OpenOrCloseDebug);
        // The first value is skipped, so only later ones trigger an update. The settings button's
        // anchors and the chips both depend on the width.
        Frames.Watch(() => Host.Current.Canvases.IsWide).Skip(1).Subscribe(_ =>
        {
            if (GetTopLayout() is { } top) ShowOrHideSettingsButton(top.HasSettingButton, top);
            ShowOrHideChips();
        }).AddTo(compositeDisposable);

        void On<T>(Action handle) => Host.Current.Broker.Receive<T>().Subscribe(_ => handle()).AddTo(compositeDisposable);
    }

    private void OpenOrCloseDebug()
    {
        // Applies the top screen's settings again, counters included. With no open screen the bars
        // stay as they are.
        if (GetTopLayout() is { } top) ApplyChrome(top, appliesCounters: true, top.HasBottomButtons);
    }

    /// <summary>
    /// Without appliesCounters the counters keep their present state while the rest follows the
    /// layout.
    /// </summary>
    private void ApplyChrome(BaseLayout layout, bool appliesCounters, bool hasBottomButtons)
    {
        ShowOrHideSettingsButton(layout.HasSettingButton, layout);
        if (appliesCounters) ShowOrHideCounters(layout.CurrencyCounters, layout.CanCounterOpenShop, isForce: true);
        ShowOrHideBottomButtons(hasBottomButtons);
        // Undoes the input block that AnimateStartLevel sets.
        TopPanel.GetComponent<ControlGroup>()?.ReceivesPointer = true;
    }

    private void HideChrome()
    {
        // The value 0 selects no counter, and isForce hides them without a fade.
        ShowOrHideCounters(0, canCounterOpenShop: true, isForce: true);
        ShowOrHideBottomButtons(false);
        ShowOrHideSettingsButton(false, null);
    }
}
