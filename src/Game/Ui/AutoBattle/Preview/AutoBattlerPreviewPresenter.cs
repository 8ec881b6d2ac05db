/*
 * Runs one visit to the entry screen, from loading the layout to the player's choice. Show guards
 * against a second opening and cleans up after a failed one, while Open prepares the layout,
 * camera and render pipeline in a fixed order. ShowWin then plays the last win with the controls
 * hidden, and WaitStart lets the first choice of close, play or shop end the visit. The
 * subscriptions and the cancellation source belong to a single visit: Open renews them and Dispose
 * ends them.
 */
using System.Globalization;
using System.Reactive;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.AutoBattle;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.AutoBattle.Levels;
using Skirmish.AutoBattle.Preview;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.Presenters;
using Skirmish.Framework.Quality;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Notifications;
using Skirmish.Offers.Vips;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.AutoBattle.Chests;
using Skirmish.Ui.AutoBattle.IdleIncomes;
using Skirmish.Ui.Offers;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Commands;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Shop;
using static Skirmish.Data.Constants;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Preview;

/// <summary>
/// The auto-battle's entry screen and the world behind it. The streams of the player's choices emit once it has closed.
/// </summary>
public sealed class AutoBattlerPreviewPresenter(
    UiController uiController, IAutoBattlerService currentAutoBattlerService, IPresentersService presenterService,
    Lazy<AutoBattlerConfig> config, INotificationsService notificationsService, IIdleIncomeService idleIncomeService,
    IQualitySettingsService qualitySettingsService, ILocalizationManager localizationManager,
    IActivitiesServiceExtended activitiesService) : IPresenter<AutoBattlerPreviewPresenter.Data>
{
    /// <summary>
    /// These streams outlive a visit, so a subscriber keeps receiving choices when the screen is
    /// opened again.
    /// </summary>
    private readonly Subject<Unit> start = new(), exit = new();
    private readonly Subject<ILayoutCommand> shop = new();
    private readonly Subject<AutoBattlerPreviewLayout> opened = new();
    private readonly PreviewCameraSwitch cameraSwitch = new();
    private CompositeDisposable compositeDisposable = [];
    private CancellationTokenSource animationCancellation = new();
    /// <summary>
    /// The pipeline to return to. Open sets it just before applying the preview's own, and
    /// HideAutoBattlerPreview uses it only if the preview world was shown.
    /// </summary>
    private QualityConfigType otherQuality;
    /// <summary>
    /// Set when Show begins to open the screen, and cleared by the player's choice, by
    /// HideAutoBattlerPreview or after a failure.
    /// </summary>
    private bool isAutoBattlerShowed;

    /// <summary>The player wants to fight the next squad.</summary>
    public IObservable<Unit> Start => start;

    /// <summary>The player has closed the screen. Also emits if the screen is shown again while it is open.</summary>
    public IObservable<Unit> Exit => exit;

    /// <summary>Emits the command that opens the mode's shop.</summary>
    public IObservable<ILayoutCommand> Shop => shop;

    /// <summary>The world has shown the last win, and the player can use the screen.</summary>
    public IObservable<AutoBattlerPreviewLayout> Opened => opened;

    private AutoBattlerPreview Preview => cameraSwitch.Preview;

    /// <summary>
    /// Completes once the screen is set up, not when the player leaves it. The win animation may
    /// still be running then, and the choice arrives through the streams.
    /// </summary>
    public async Task Show(Data data)
    {
        if (isAutoBattlerShowed)
        {
            exit.OnNext(default);
            return;
        }
        isAutoBattlerShowed = true;
        try { await Open(data); }
        catch
        {
            // Restores the camera and clears the flag before rethrowing, so a failed opening does
            // not make the next Show return early.
            HideAutoBattlerPreview();
            CloseFailedScreen(data);
            throw;
        }
    }

    /// <summary>Returns to the scene behind the entry screen.</summary>
    public void HideAutoBattlerPreview()
    {
        isAutoBattlerShowed = false;
        // Stops the win animation and the waits for popups and VIP activities that use this token.
        animationCancellation.Cancel();
        // The switch reports false if the world was not shown, for example when loading failed
        // earlier. The pipeline was not changed then, so it is left alone.
        if (cameraSwitch.SwitchToCoreCamera()) qualitySettingsService.SetRenderPipelineAsset(otherQuality);
    }

    /// <summary>
    /// Ends what belongs to the current visit, including the layout's own subscriptions, since the
    /// layout is in the group. The camera and pipeline are left to HideAutoBattlerPreview.
    /// </summary>
    public void Dispose()
    {
        animationCancellation.Cancel();
        compositeDisposable.Dispose();
    }

    // Its controls are still hidden, so the player could not close it.
    private void CloseFailedScreen(Data data)
    {
        // If the failure came before the layout was loaded, another screen is on top and must not
        // be closed.
        if (uiController.GetTopLayout() is not AutoBattlerPreviewLayout { IsClosed: false } layout) return;
        layout.Hide().Forget();
        if (!data.IsChangingPipeline) uiController.ShowMainMenuWindow(MenuButtonType.Main);
    }

    private async Task Open(Data data)
    {
        // Preview is null until this has completed, and the later steps use it.
        await cameraSwitch.Initialize();
        // Ends an earlier visit first. Both objects are then replaced, because a cancelled source
        // stays cancelled and a disposed group disposes whatever is added.
        Dispose();
        compositeDisposable = [];
        animationCancellation = new CancellationTokenSource();
        if (data.IsChangingPipeline) await uiController.HideAllAndClear(isAllUi: false);
        // A null layout becomes an exception, so it takes the same cleanup path in Show as other
        // failures.
        var layout = await uiController.LoadLayoutAsync<AutoBattlerPreviewLayout, Unit>(default)
            ?? throw new OperationCanceledException("The entry screen was closed before it opened.");
        var levelNumber = currentAutoBattlerService.GetLevelNumber() + 1;
        layout.Initialize(CreateLayoutData(currentAutoBattlerService.GetCurrentLevelData()), uiController.CommonUiData);
        // Covers a close that does not come from one of the choices in WaitStart: the camera and
        // pipeline are still restored.
        layout.Closed().Subscribe(_ => HideAutoBattlerPreview()).AddTo(compositeDisposable);
        layout.AddTo(compositeDisposable);
        // The controls stay hidden through the awaits below, until Animate shows them after the
        // win.
        layout.HideUi();
        layout.SetState(RoadmapItemEnvironment.IsBoss(levelNumber));
        layout.IdleIncomeClicked.Subscribe(_ => OpenIdleIncome().Forget()).AddTo(compositeDisposable);
        layout.InfoClicked.Subscribe(_ => OpenInfo()).AddTo(compositeDisposable);
        await presenterService.Show<LevelChestPresenter>(new LevelChestPresenter.Data(currentAutoBattlerService.LevelChest.Id,
            layout.LevelChest, EventPlacements.AUTO_BATTLER_LEVEL_CHEST_PLACEMENT_FORMAT));
        // Must come after the layout's Initialize, which ends the subscriptions that the layout
        // already holds.
        SetupIdleIncomeNotification(layout);

        // Chosen before the switch, so that a failure in a later step can already restore it: the
        // battle's pipeline between two levels, the main one from the menu.
        otherQuality = data.IsChangingPipeline ? QualityConfigType.AutoBattler : QualityConfigType.Main;
        qualitySettingsService.SetRenderPipelineAsset(QualityConfigType.AutoBattlerPreview);
        cameraSwitch.SwitchToAutoBattlerCamera();
        // The result screen has muted the music.
        Host.Current.Broker.Publish(new OpenMainMenuEvent());
        Preview.PreviewEnter();
        SubscribeToDebugButtons(layout);
        await ShowVipActivities();
        // Not awaited, so WaitStart can subscribe without waiting for the animation to end.
        ShowWin(layout).Forget();
        WaitStart(layout, data);
    }

    /// <summary>
    /// The level index starts at 0, so index 4 is shown as level 5. Only upgraded units get a card,
    /// and they are drawn without the player's progress.
    /// </summary>
    private AutoBattlerLayoutData CreateLayoutData(EnemiesSequenceData level) => new(
        currentAutoBattlerService, level.LevelIndex + 1, level.CombatPower,
        [.. level.Units.OfType<UpgradedUnitData>().Select(unit =>
            uiController.CommonUiData.UnitsViewService.GetUnit(unit.Id, unit.Level, hasUserProgress: false))]);

    /// <summary>
    /// Each button is mapped to an action that does not run yet. Take(1) lets only the first click
    /// through, so the player cannot both start a fight and open the shop.
    /// </summary>
    private void WaitStart(AutoBattlerPreviewLayout layout, Data data)
    {
        layout.OnCloseButtonClicked.Select(_ => (Action)(() =>
            {
                if (!data.IsChangingPipeline) uiController.ShowMainMenuWindow(MenuButtonType.Main);
                exit.OnNext(default);
            }))
            .Merge(layout.OnPlayButtonClicked.Select(_ => (Action)(() => start.OnNext(default))))
            .Merge(layout.ShopClicked.Select(_ => (Action)(() =>
                shop.OnNext(new ShowLayoutCommand<ShopLayout, ShopData>(
                    new ShopData(config.Value.EventShopId, null) { ReturnPath = ["autobattler"] })))))
            .Take(1).Subscribe(leave =>
            {
                // Cleared here because the Dispose below drops the subscription to the layout's
                // closing, which would otherwise clear it.
                isAutoBattlerShowed = false;
                if (!layout.IsClosed) layout.Hide().Forget();
                Preview.ResetPrevLevelIndex();
                Dispose();
                // Runs last, so a listener that calls Show again finds the flag cleared and the
                // old subscriptions ended.
                leave();
            }).AddTo(compositeDisposable);
    }

    /// <summary>
    /// Opened also emits after a skipped or cancelled animation, as Animate swallows the
    /// cancellation, but not if the layout has closed meanwhile.
    /// </summary>
    private async Task ShowWin(AutoBattlerPreviewLayout layout)
    {
        await Animate(layout, ShowWinUntilClick);
        if (!layout.IsClosed) opened.OnNext(layout);
    }

    private async Task ShowWinUntilClick(CancellationToken cancellation)
    {
        // The linked source separates two reasons to stop. Releasing the pointer cancels only this
        // source, while the end of the visit cancels the outer token and this one with it.
        using var skip = CancellationTokenSource.CreateLinkedTokenSource(cancellation);
        using var click = Host.Current.Pointers.Up.Subscribe(_ => skip.Cancel());
        // After a click the outer token is still live, so the filter matches and the animation is
        // skipped. When the visit itself ends, the exception passes on to Animate instead.
        try { await Preview.TryShowAnimation(skip.Token); }
        catch (OperationCanceledException) when (!cancellation.IsCancellationRequested) { Preview.SkipAnimation(); }
    }

    /// <summary>Hides the controls until the animation has ended or was cancelled.</summary>
    private async Task Animate(AutoBattlerPreviewLayout layout, Func<CancellationToken, Task> animate)
    {
        layout.HideUi();
        // A cancellation is a normal end here, while other errors reach the caller. In both cases
        // the finally block gives the controls back.
        try { await animate(animationCancellation.Token); }
        catch (OperationCanceledException) { }
        finally { layout.ShowUi(); }
    }

    private void SubscribeToDebugButtons(AutoBattlerPreviewLayout layout)
    {
        layout.ForcePlayAnimationClicked.Subscribe(_ => Animate(layout, _ => Preview.ForceShowAnimation()).Forget())
            .AddTo(compositeDisposable);
        layout.PreviousLevelClicked.Subscribe(_ => ToPrefLevel()).AddTo(compositeDisposable);
        layout.NextLevelClicked.Subscribe(_ => ToNextLevel()).AddTo(compositeDisposable);
    }

    /// <summary>
    /// The service must be changed before this returns, because the layout redraws its level label
    /// right after the click stream has emitted.
    /// </summary>
    private void ToPrefLevel()
    {
        currentAutoBattlerService.DecreaseLevel();
        Preview.PreviewEnter();
    }

    private void ToNextLevel()
    {
        currentAutoBattlerService.CompleteLevel();
        Preview.PreviewEnter();
    }

    private void SetupIdleIncomeNotification(AutoBattlerPreviewLayout layout)
    {
        var income = idleIncomeService.Get(config.Value.IdleIncomeId);
        var state = new ReactiveProperty<AutoBattlerPreviewLayout.IdleIncomeState>();
        // Checks at once and then each second, but skips ticks while the layout is inactive, so
        // the last state stays. With a duration of 8 hours, 7:59:59 is Idle and 8:00:00 is Full; a
        // disabled income stays Idle.
        RealTime.Every(1).StartWith(0).Where(_ => layout.IsActive).Subscribe(_ =>
                state.Value = income.IsEnabled && income.ElapsedTime >= income.Duration
                    ? AutoBattlerPreviewLayout.IdleIncomeState.Full
                    : AutoBattlerPreviewLayout.IdleIncomeState.Idle)
            .AddTo(compositeDisposable);
        var notification = notificationsService.Get(Notifications.AUTO_BATTLER_IDLE_INCOME);
        // Starts from the current value, since the subscription below only delivers later changes.
        var hasNotification = new ReactiveProperty<bool>(notification.Value);
        notification.ChangeObservable.Subscribe(value => hasNotification.Value = value).AddTo(compositeDisposable);
        layout.SetIdleIncomeData(state, hasNotification);
        // Includes inactive objects, so the button for the other window shape is ready when it
        // becomes visible.
        foreach (var progress in layout.Object.FindAllInChildren<IdleIncomeProgress>(includeInactive: true))
            progress.Initialize(income);
    }

    private async Task OpenIdleIncome()
    {
        var data = new IdleIncomePresenter.Data(config.Value.IdleIncomeId, EventPlacements.AUTO_BATTLER_IDLE_INCOME_PLACEMENT);
        using var presenter = await presenterService.Show<IdleIncomePresenter>(data);
        // If the visit ends first, the wait is cancelled: the popup's presenter is still disposed
        // by the using, and the VIP activities are not shown.
        await presenter.Close.WaitFirstAsync(animationCancellation.Token);
        await ShowVipActivities();
    }

    private async Task ShowVipActivities()
    {
        var ids = activitiesService.Activities.Values.OfType<IVipActivity>().Select(activity => activity.Id).ToArray();
        await uiController.CommonUiData.Services.Get<IMetaActivityController>()
            .ShowActivitiesAsync(ids, animationCancellation.Token);
    }

    private void OpenInfo()
    {
        // Total hours keep fractions and may exceed a day: 90 minutes gives "1.5" and 36 hours
        // gives "36".
        var hours = idleIncomeService.Get(config.Value.IdleIncomeId).Duration.TotalHours.ToString(CultureInfo.InvariantCulture);
        uiController.LoadLayout<InfoLayout, InfoLayoutData>(new(AUTO_BATTLER_META_INFO_HEADER, AUTO_BATTLER_META_INFO_BODY)
        {
            Description = localizationManager.Format(AUTO_BATTLER_META_INFO_BODY, hours),
        });
    }

    /// <param name="IsChangingPipeline">True between two levels of the mode, false in the menu.</param>
    public sealed record Data(bool IsChangingPipeline) : IPresenterData;
}
