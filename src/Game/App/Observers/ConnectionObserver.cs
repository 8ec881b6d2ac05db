/*
 * Reacts to a lost connection in two ways: through the reachability event, for the screen that is
 * open at that moment, and through the stream of opened screens, for one opened while offline.
 * Both lead to LeaveScreen, which cancels tutorials, shows a popup and reports it to the
 * subscribers. The popup's button clears the screens and restarts the game loop. Initialize starts
 * the listening and Dispose ends it.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Backend.Services;
using Skirmish.Data;
using Skirmish.Data.Levels;
using Skirmish.Framework.Meta;
using Skirmish.Framework.Startup;
using Skirmish.Storage.Locators;
using Skirmish.Ui.AutoBattle.Tutorials;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Screens.Popups;
using Skirmish.Ui.Tutorials;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.App.Observers;

/// <summary>
/// Leads the player out of the screens that need the internet when it is lost. In the menu it stops and restarts the tutorials of
/// those screens.
/// </summary>
public sealed class ConnectionObserver(
    IInternetReachabilityService reachability, UiController uiController, MetaTutorialController tutorials,
    AutoBattlerTutorialController autoBattlerTutorials, IServicesContainer services)
    : IInitializable, IObservable<PopupInfoAnalyticsData>, IDisposable
{
    private static readonly string[] onlineTutorials =
        [Constants.ManualMetaTutorialsID.ARENA_TUTORIAL, Constants.ManualMetaTutorialsID.AUTO_BATTLER_TUTORIAL];

    private readonly CompositeDisposable subscriptions = [];
    private readonly Subject<PopupInfoAnalyticsData> popups = new();
    /// <summary>
    /// Starts as completed, so that the first reconnection can start the tutorials.
    /// </summary>
    private Task restart = Task.CompletedTask;

    public void Initialize()
    {
        reachability.InternetReachabilityChanged += OnReachabilityChanged;
        IObservable<BaseLayout> opened = uiController;
        opened.Where(_ => !reachability.IsInternetReachable).OfType<IOnlineLayout>().Subscribe(LeaveScreen).AddTo(subscriptions);
    }

    public IDisposable Subscribe(IObserver<PopupInfoAnalyticsData> observer) => popups.Subscribe(observer);

    public void Dispose()
    {
        reachability.InternetReachabilityChanged -= OnReachabilityChanged;
        subscriptions.Dispose();
    }

    private void OnReachabilityChanged(bool isReachable)
    {
        // Read once, before LeaveScreen opens its popup, so both checks below judge the screen
        // that was on top when the connection changed.
        var top = uiController.GetTopLayout();
        if (!isReachable && top is IOnlineLayout online) LeaveScreen(online);
        if (top is not MainLayout) return;
        // If the connection returns twice in quick succession, the second event is ignored while
        // the first restart is still running. IsCompleted is also true after a failure, so a
        // failed restart does not block the next.
        if (isReachable && restart.IsCompleted) (restart = RestartTutorials()).Forget();
        // A tutorial that is not in the list goes on without a connection.
        if (!isReachable && tutorials.ActiveTutorial is IManualTutorial active && onlineTutorials.Contains(active.ID))
            tutorials.CancelTutorial();
    }

    private async Task RestartTutorials()
    {
        // Awaited one by one, so the attempt for the auto-battler follows only after the one for
        // the arena has returned.
        foreach (var id in onlineTutorials) await tutorials.TryStartManualTutorial(id);
    }

    private void LeaveScreen(IOnlineLayout screen)
    {
        // Tutorials are cancelled before the popup opens, so that none is still guiding the player
        // through the screen being left.
        tutorials.CancelTutorial();
        autoBattlerTutorials.CurrentTutorialPhase?.Cancel();
        // There is no close button, so the player continues through the callback, which reloads
        // the game loop.
        uiController.LoadLayout<ConfirmationLayout, BaseConfirmationLayoutData>(new InformationLayoutData(
            NO_INTERNET_CONNECTION_DESCRIPTION_HEADER, NO_INTERNET_CONNECTION_DESCRIPTION, BUTTON_CONTINUE,
            () => ReloadPipelines().Forget(), HasCloseButton: false));
        popups.OnNext(new PopupInfoAnalyticsData(PopupInfoAnalyticsData.NO_INTERNET, NO_INTERNET_CONNECTION_DESCRIPTION_HEADER,
            NO_INTERNET_CONNECTION_DESCRIPTION, screen.GetType()));
    }

    private async Task ReloadPipelines()
    {
        // Awaited first, so that the restarted loop does not open its screens while the old ones
        // are still being hidden.
        await uiController.HideAllAndClear(isAllUi: false);
        services.Get<IGamePipelineManager>().ReloadPipeline();
    }
}
