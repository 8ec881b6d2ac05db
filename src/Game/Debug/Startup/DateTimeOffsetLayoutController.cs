using System.Reactive.Disposables;
using Skirmish.Framework.Datetime;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>Shifts the game's clock before the game starts. The prepared shift is added when the screen closes.</summary>
public sealed class DateTimeOffsetLayoutController(IDatetimeService clock, IDatetimeSyncService syncClock)
    : ScreenControllerAbstract<DateTimeOffsetLayout>
{
    private readonly CompositeDisposable subscriptions = [];

    public override void OnShow()
    {
        Screen.ResetControlElements();
        Screen.CloseButtonClick.Subscribe(_ => Navigation.Pop()).AddTo(subscriptions);
        Screen.ResetButtonClick.Subscribe(_ => Screen.ResetControlElements()).AddTo(subscriptions);
        Screen.ResetOldOffsetButtonClick.Subscribe(_ => clock.ResetOffset()).AddTo(subscriptions);
        Frames.Every.StartWith(0).Subscribe(_ => Refresh()).AddTo(subscriptions);
        syncClock.Synchronizing += OnSyncStateChanged;
        syncClock.Synchronized += OnSyncStateChanged;
        syncClock.SynchronizingError += OnSyncStateChanged;
    }

    public override void OnHide()
    {
        subscriptions.Clear();
        syncClock.Synchronizing -= OnSyncStateChanged;
        syncClock.Synchronized -= OnSyncStateChanged;
        syncClock.SynchronizingError -= OnSyncStateChanged;
        clock.SetOffset(clock.Offset + Screen.Offset);
    }

    private void Refresh()
    {
        Screen.RefreshOldOffsetText(clock.Offset);
        Screen.RefreshCurrentTimeText(clock.Now);
        Screen.RefreshCurrentSyncTimeText(syncClock.Now);
    }

    private void OnSyncStateChanged() => Screen.SyncStateChanged(Host.Current.DeviceInfo.IsNetworkAvailable);
}
