/*
 * Wires the widgets of the settings popup to the services that hold the values. Initialize fills
 * in each widget, subscribes its handler through the Bind overloads and collects the subscriptions
 * in compositeDisposable, which it empties first so that it can run again. Enabling stores the
 * time scale, sets it to 0 and hides the battle controls that the popup covers, and disabling
 * undoes both. The battle may become known before or after the popup is enabled, so BindBattle and
 * OnEnabled both call HideCoveredControls.
 */
using System.Reactive;
using System.Reactive.Disposables;
using Skirmish.Backend.Accounts;
using Skirmish.Data;
using Skirmish.Data.Events;
using Skirmish.Economy.InApp;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;
using Skirmish.Framework.Messages;
using Skirmish.Framework.Quality;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher;
using Skirmish.Ui.Screens;
using Skirmish.Ui.Toolkit.Navigation;
using Skirmish.Ui.Toolkit.Widgets;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Menu;

/// <summary>The settings popup. Game time is paused while it is open.</summary>
public sealed class SettingsLayout : BaseLayout, ISettingsLayout, IInitializableLayout<SettingsLayout.Data>
{
    private const string MUSIC_GROUP = "music", SOUNDS_GROUP = "sounds";
    private const int ClicksToToggleDebugAccess = 10;

    public Toggle musicButton = null!, soundsButton = null!, vibrationButton = null!, fullScreenToggle = null!;
    public Toggle withdrawConsentButton = null!;
    public Dropdown qualityDropdown = null!;
    public Control vibrationRow = null!, usageDataRow = null!, pauseNotice = null!;
    public SidePlacement sidePlacement = null!;
    public Button cheatButton = null!, closeButton = null!;
    public Button authorizationButton = null!;
    public Control authNotification = null!;
    public Button controlsButton = null!, privacyPolicyButton = null!, supportButton = null!, restorePurchases = null!;
    public Button leaveBattleButton = null!, restartBattleButton = null!, quitButton = null!;
    public AudioKey onStateAudio, offStateAudio;

    private readonly CompositeDisposable compositeDisposable = [];
    /// <summary>
    /// Not reset by Initialize or by hiding, so clicks add up over several openings of the same
    /// instance.
    /// </summary>
    private int countCheatClicks;
    private float previousTimeScale;

    /// <summary>
    /// Null when no battle layout exists. Leave and HideCoveredControls read it after BindBattle
    /// has set it.
    /// </summary>
    private IBattleLayout? battle;
    /// <summary>
    /// Just the controls that this popup itself switched off, so that closing does not reveal one
    /// that was already hidden.
    /// </summary>
    private List<Control> hiddenControls = [];

    public override bool IsIndividual => false;

    /// <summary>Clicks on the account button.</summary>
    public IObservable<Unit> Auth => authorizationButton.OnClick;

    public void Initialize(Data data, CommonUiData commonUiData)
    {
        // Clear disposes the old subscriptions but leaves the container usable, unlike Dispose.
        // Without it, a second Initialize would make each click run its handler twice.
        compositeDisposable.Clear();
        BindAudioGroup(musicButton, MUSIC_GROUP);
        BindAudioGroup(soundsButton, SOUNDS_GROUP);
        Bind(vibrationButton, Db.Instance.HasHaptic.Value, isOn => Db.Instance.HasHaptic.Value = isOn);
        vibrationRow.Object.SetActive(HapticFeedback.IsSupported);
        BindDisplay(commonUiData.Services.Get<IQualitySettingsService>());
        BindBattle(commonUiData.UiController.GetCreatedLayout<IBattleLayout>());

        var (consent, privacyLink) = (TarnWrapper.GdprManager, TarnWrapper.GdprManager.GetPrivacyPolicyLink());
        Bind(controlsButton, () => commonUiData.Navigation.PushSafe<ControlsScreen>().Forget());
        // An empty link hides the button, as there would be nothing to open.
        Bind(privacyPolicyButton, () => Host.Current.DeviceInfo.Open(privacyLink), isShown: privacyLink != "");
        // Only a definite true shows the row.
        usageDataRow.Object.SetActive(consent.IsGdprApplicable() == true);
        Bind(withdrawConsentButton, consent.GetGdprStatus(), isOn =>
        {
            if (isOn) consent.GrantGdprConsent();
            else consent.RevokeGdprConsent();
        });
        Bind(restorePurchases, () => commonUiData.Navigation.PushSafe<RestorePurchasesScreenController>().Forget());
        ShowRestoreResults(commonUiData.Services.Get<IInAppService>());
        Bind(supportButton, TarnWrapper.Common.OpenSupportPage, isShown: GameSettings.Current.SupportUrl != "");
        BindAccount(commonUiData.RemoteServicesManager, data.NotificationsService);
        Bind(closeButton, () => Hide().Forget());
        Bind(cheatButton, TryOpenCheat);
    }

    protected override Task AnimateShow() => Task.CompletedTask;

    protected override Task AnimateHide()
    {
        Object.SetActive(false);
        return Task.CompletedTask;
    }

    protected override void OnEnabled()
    {
        // Must be read before the scale is set to 0, or the value to restore would be lost.
        previousTimeScale = GameTime.Scale;
        GameTime.Scale = 0;
        HideCoveredControls();
    }

    protected override void OnDisabled()
    {
        // The scale never comes back below 1: a stored 0 or 0.5 gives 1, while a stored 2 stays 2.
        // The game therefore cannot remain frozen if it was already stopped when the popup opened.
        GameTime.Scale = Math.Max(previousTimeScale, 1);
        ShowHiddenControls();
    }

    protected override void OnDestroyed() => compositeDisposable.Dispose();

    private void BindBattle(IBattleLayout? currentBattle)
    {
        battle = currentBattle;
        pauseNotice.Object.SetActive(battle != null);
        sidePlacement.IsOn = battle != null;
        // With a LeaveButton, RestartsAtOnce decides between this button and the restart button,
        // so at most one of the two is shown. Without a battle or without a LeaveButton, both stay
        // hidden. The quit button reads this button's active state, so this binding has to come
        // first.
        Bind(leaveBattleButton, Leave, isShown: battle is { LeaveButton: not null, RestartsAtOnce: false });
        Bind(restartBattleButton, Leave, isShown: battle is { LeaveButton: not null, RestartsAtOnce: true });
        // The first battles have no menu to go back to.
        Bind(quitButton, Host.Current.Quit, isShown: !leaveBattleButton.Object.IsActiveSelf);
        HideCoveredControls();

        void Leave()
        {
            // Starts hiding the popup, then passes the click on to the battle's own button, whose
            // handlers do the actual leaving. The null-forgiving operators rest on both callers
            // being shown only when LeaveButton is not null.
            Hide().Forget();
            battle!.LeaveButton!.Click();
        }
    }

    /// <summary>Call it when the screen appears and when its battle is known, which can happen in any order.</summary>
    private void HideCoveredControls()
    {
        // Restores the controls of an earlier call first. They are inactive now, so the
        // IsActiveSelf filter below would skip them, and with the list replaced nothing would show
        // them again.
        ShowHiddenControls();
        if (!Object.IsActive || battle == null) return;
        hiddenControls = [.. battle.CoveredControls.Where(control => control.IsAlive() && control.Object.IsActiveSelf)];
        foreach (var control in hiddenControls) control.Object.SetActive(false);
    }

    private void ShowHiddenControls()
    {
        // Controls can be destroyed while the popup is open, so dead ones are skipped. Emptying
        // the list makes a second call harmless.
        foreach (var control in hiddenControls.Where(control => control.IsAlive())) control.Object.SetActive(true);
        hiddenControls = [];
    }

    private void BindAccount(IRemoteServicesManager manager, INotificationsService notifications)
    {
        Bind(authorizationButton, () => manager.Authenticate().Forget(), isShown: manager.IsPlatformAuthenticationSupported);
        // The subscription switches the marker on and off with the notification's state and ends
        // with the next Initialize or with the layout.
        notifications.Get(Constants.Notifications.AUTHENTICATION).ChangeObservable
            .Subscribe(authNotification.Object.SetActive).AddTo(compositeDisposable);
    }

    private void BindAudioGroup(Toggle toggle, string group) => Bind(
        toggle, GlobalAudioManager.IsAudioGroupPlay(group), isOn => GlobalAudioManager.ChangeAudioGroupPlayState(group, isOn));

    private void BindDisplay(IQualitySettingsService quality)
    {
        // The toggle and the display property feed each other: a click writes the property, and a
        // change of the property updates the toggle. SetWithoutNotify keeps that second step from
        // triggering the toggle's handler again.
        var isFullScreen = Host.Current.Display.IsFullScreen;
        Bind(fullScreenToggle, isFullScreen.Value, isOn => isFullScreen.Value = isOn);
        // F11 also switches it.
        isFullScreen.Subscribe(fullScreenToggle.SetWithoutNotify).AddTo(compositeDisposable);

        var profiles = Engine.Rendering.Quality.All;
        // Finds the position of the current profile in the list. If none matches, FirstOrDefault
        // returns the default tuple, whose index is 0, so the first entry is selected. The handler
        // below uses the same positions, so the dropdown's entries must be in the order of
        // profiles.
        qualityDropdown.SetWithoutNotify(
            profiles.Index().FirstOrDefault(profile => profile.Item == Host.Current.World.Quality).Index);
        qualityDropdown.Changed.Subscribe(index => quality.Choose(profiles[index])).AddTo(compositeDisposable);
    }

    private void ShowRestoreResults(IInAppService store)
    {
        store.PurchasesRestoreResult += ShowResult;
        // Wraps the removal of the event handler in a disposable, so that it is released together
        // with the subscriptions. Otherwise each Initialize would add one more message per
        // restore.
        Disposable.Create(() => store.PurchasesRestoreResult -= ShowResult).AddTo(compositeDisposable);

        // Any result other than the success type is reported as a failure.
        static void ShowResult(IInAppPurchasesRestoreResult result) => ExceptionMessageView.Message(
            result is InAppPurchasesRestoreSuccess ? PURCHASES_RESTORED_SUCCESSFULLY : PURCHASES_RESTORING_FAILED);
    }

    private void Bind(Toggle toggle, bool value, Action<bool> store)
    {
        // Assigned before the new handler subscribes, and after Initialize has dropped the old
        // ones, so that filling in the toggle does not go through an old handler.
        toggle.Value = value;
        toggle.Changed.Subscribe(isOn =>
        {
            store(isOn);
            (isOn ? onStateAudio : offStateAudio).Play();
        }).AddTo(compositeDisposable);
    }

    private void Bind(Button button, Action handle, bool isShown = true)
    {
        // The visibility is set on each call in both directions, so a button hidden by an earlier
        // Initialize can come back.
        button.Object.SetActive(isShown);
        button.OnClick.Subscribe(_ => handle()).AddTo(compositeDisposable);
    }

    private void TryOpenCheat()
    {
        // The event goes out at clicks 10, 20, 30 and so on, because the counter keeps running and
        // only its remainder is tested.
        if (++countCheatClicks % ClicksToToggleDebugAccess == 0) Host.Current.Broker.Publish(new ToggleDebugAccessEventData());
    }

    public sealed record Data(INotificationsService NotificationsService);
}
