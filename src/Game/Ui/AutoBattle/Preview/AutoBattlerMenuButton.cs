using System.Reactive.Disposables;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Preview;

/// <summary>The main menu's way to the auto-battle. It is locked until the mode has started.</summary>
public sealed class AutoBattlerMenuButton : Control
{
    // The patrol's notification is on most of the time, so its mark ends with the first visit of the run.
    private static readonly HostLocal<bool> wasOpened = new(() => false);

    public Button button = null!;
    public Label label = null!;
    public Control notificationDot = null!, lockMark = null!;

    /// <summary>Says when the mode unlocks; null once it has started.</summary>
    public string? LockedHint { get; private set; }

    /// <summary>If the mode cannot run, the button is hidden.</summary>
    /// <returns>Ends the reaction to clicks and notifications.</returns>
    public IDisposable Initialize(MainLayoutData data, CommonUiData ui)
    {
        var service = data.AutoBattlerService;
        Object.SetActive(service.IsInitialized);
        if (!service.IsInitialized) return Disposable.Empty;
        var isStarted = service.IsStarted;
        button.IsInteractable = isStarted;
        lockMark.Object.SetActive(!isStarted);
        LockedHint = isStarted ? null : ui.LocalizationManager.Format("unlocks_at_level", service.EnableAfterLevel + 1);
        label.Text = isStarted
            ? ui.LocalizationManager.GetLocalizedString(AUTO_BATTLER_BUTTON)
            : ui.LocalizationManager.Format(AUTO_BATTLER_BUTTON_LOCKED, service.EnableAfterLevel + 1);
        notificationDot.Object.SetActive(false);
        if (!isStarted) return Disposable.Empty;

        return new CompositeDisposable(
            RenderAutoBattlerNotifications(data.NotificationsService), button.OnClick.Subscribe(_ => Open(data)));
    }

    private IDisposable RenderAutoBattlerNotifications(INotificationsService notifications)
    {
        var patrol = notifications.Get(Notifications.AUTO_BATTLER_IDLE_INCOME);
        var chest = notifications.Get(Notifications.AUTO_BATTLER_LEVEL_CHEST);
        return patrol.ChangeObservable.Merge(chest.ChangeObservable).StartWith(false).Subscribe(_ =>
            notificationDot.Object.SetActive(chest.Value || (patrol.Value && !wasOpened.Value)));
    }

    private static void Open(MainLayoutData data)
    {
        if (!data.LayoutRestrictionsManager.CheckLayoutAndShowRestriction<AutoBattlerPreviewLayout>()) return;
        wasOpened.Value = true;
        data.ShowAutoBattlerPresenter();
    }
}
