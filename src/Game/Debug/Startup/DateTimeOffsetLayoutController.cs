/*
 * Connects the clock services to the offset screen. Edits only change three numbers, from which
 * Offset is computed whenever it is needed; each frame previews the result, and OnHide adds it to
 * the clock's existing offset. Subscriptions and event handlers made in OnShow are undone in
 * OnHide, so the two must stay paired.
 */
using System.Reactive.Disposables;
using Skirmish.Framework.Datetime;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>Shifts the game's clock before the game starts. The prepared shift is added when the screen closes.</summary>
public sealed class DateTimeOffsetLayoutController(
    IDatetimeService clock, IDatetimeSyncService syncClock, SteadyClock steadyClock)
    : ScreenControllerAbstract<DateTimeOffsetLayout>
{
    // A date beyond the calendar would make the clock unusable.
    private const long MaxMinutes = 10 * 365 * 24 * 60;

    private readonly CompositeDisposable disposables = [];
    private int days, hours, minutes;

    private IDateTimeOffsetLayout Layout => Screen;

    /// <summary>
    /// 1 day, 2 hours and 30 minutes give (24 + 2) * 60 + 30 = 1590 minutes. The long factor keeps
    /// large typed numbers from overflowing before the clamp limits them.
    /// </summary>
    private TimeSpan Offset =>
        TimeSpan.FromMinutes(Math.Clamp((days * 24L + hours) * 60 + minutes, -MaxMinutes, MaxMinutes));

    public override void OnShow()
    {
        Layout.ResetButtonClick.Subscribe(_ => ResetOffset()).AddTo(disposables);
        Layout.ResetOldOffsetButtonClick.Subscribe(_ => ResetOldOffset()).AddTo(disposables);
        Layout.CloseButtonClick.Subscribe(_ => CloseButtonClicked()).AddTo(disposables);
        Layout.InstanceControlElements(SetDays, SetHours, SetMinutes);
        Layout.RefreshOldOffsetText(clock.Offset);
        Frames.Every.StartWith(0).Subscribe(_ => RefreshTime()).AddTo(disposables);
        syncClock.Synchronizing += OnSyncStateChanged;
        syncClock.Synchronized += OnSyncStateChanged;
        syncClock.SynchronizingError += OnSyncStateChanged;
    }

    public override void OnHide()
    {
        // Clear leaves the collection usable for the next OnShow; after Dispose, it would dispose
        // new subscriptions as soon as they were added.
        disposables.Clear();
        syncClock.Synchronizing -= OnSyncStateChanged;
        syncClock.Synchronized -= OnSyncStateChanged;
        syncClock.SynchronizingError -= OnSyncStateChanged;
        // Adds to the shift already in force: 1 hour before and 2 prepared make 3.
        clock.SetOffset(clock.Offset + Offset);
    }

    private void SetDays(int value) => days = value;
    private void SetHours(int value) => hours = value;
    private void SetMinutes(int value) => minutes = value;

    private void ResetOffset() => Layout.RestControlElements();

    /// <summary>
    /// Drops the shift already in force on all three clocks. The numbers being edited stay and are
    /// still added when the screen hides.
    /// </summary>
    private void ResetOldOffset()
    {
        syncClock.ResetOffset();
        clock.ResetOffset();
        steadyClock.Reset();
        Layout.RefreshOldOffsetText(TimeSpan.Zero);
    }

    private void RefreshTime()
    {
        Layout.RefreshCurrentTimeText(clock.Now, Offset);
        Layout.RefreshCurrentSyncTimeText(syncClock.Now, Offset);
    }

    /// <summary>
    /// Applying the shift is left to OnHide, so it does not depend on this button.
    /// </summary>
    private void CloseButtonClicked() => Navigation.Pop();
    private void OnSyncStateChanged() => Layout.SyncStateChanged();
}
