using System.Reactive.Disposables;
using Skirmish.LiveOps.Notifications;
using Skirmish.Publisher.Languages;
using Skirmish.Ui.Menu;
using Skirmish.Ui.Screens;
using static Skirmish.Data.Constants;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.AutoBattle.Preview;

/// <summary>Opens the auto-battle's entry screen from the main menu.</summary>
public sealed class AutoBattlerMenuButton : ModeButton
{
    // The patrol's notification is on most of the time, so its mark ends with the first visit of the run.
    private static readonly HostLocal<bool> wasOpened = new(() => false);

    /// <summary>If the mode cannot run, the button is hidden.</summary>
    /// <returns>Ends the reaction to clicks and notifications.</returns>
    public IDisposable Initialize(MainLayoutData data, CommonUiData ui)
    {
        var service = data.AutoBattlerService;
        Object.SetActive(service.IsInitialized);
        if (!service.IsInitialized) return Disposable.Empty;
        var isStarted = service.IsStarted;
        var texts = ui.LocalizationManager;
        var caption = texts.GetLocalizedString(AUTO_BATTLER_BUTTON);
        Render(isStarted, caption, AUTO_BATTLER_BUTTON_LOCKED, service.EnableAfterLevel, texts);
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
