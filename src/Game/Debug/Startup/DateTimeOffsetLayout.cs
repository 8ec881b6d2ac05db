using System.Globalization;
using System.Reactive;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

/// <summary>Shows the clocks without and with the prepared shift.</summary>
public sealed class DateTimeOffsetLayout : ScreenAbstract
{
    private const int MaxDays = 3650, MaxHours = 24 * MaxDays, MaxMinutes = 60 * MaxHours;

    public DateTimeOffsetElement days = null!, hours = null!, minutes = null!;
    public Button closeButton = null!, resetOffset = null!, resetOldOffset = null!;
    public Label currentTimeText = null!, currentTimeWithOffsetText = null!, oldOffset = null!;
    public Label currentSyncTimeText = null!, currentSyncTimeWithOffsetText = null!;
    public Label syncBack = null!;

    /// <summary>The colour of <see cref="syncBack"/> after an attempt to synchronize the clock.</summary>
    public Color onlineColor, offlineColor;

    public IObservable<Unit> CloseButtonClick => closeButton.OnClick;
    public IObservable<Unit> ResetButtonClick => resetOffset.OnClick;
    public IObservable<Unit> ResetOldOffsetButtonClick => resetOldOffset.OnClick;

    /// <summary>The prepared shift.</summary>
    public TimeSpan Offset => TimeSpan.FromDays(Math.Clamp(days.Value, -MaxDays, MaxDays))
        + TimeSpan.FromHours(Math.Clamp(hours.Value, -MaxHours, MaxHours))
        + TimeSpan.FromMinutes(Math.Clamp(minutes.Value, -MaxMinutes, MaxMinutes));

    /// <param name="offset">The stored shift, which the prepared one is added to.</param>
    public void RefreshOldOffsetText(TimeSpan offset) => oldOffset.Text = $"OLD OFFSET SYNC:{offset:c}";

    public void RefreshCurrentTimeText(DateTime localTime) => ShowTime(localTime, currentTimeText, currentTimeWithOffsetText);

    public void RefreshCurrentSyncTimeText(DateTime syncTime) =>
        ShowTime(syncTime, currentSyncTimeText, currentSyncTimeWithOffsetText);

    public void SyncStateChanged(bool isOnline) => syncBack.Color = isOnline ? onlineColor : offlineColor;

    public void ResetControlElements() => days.Value = hours.Value = minutes.Value = 0;

    private void ShowTime(DateTime time, Label current, Label shifted)
    {
        current.Text = time.ToString(CultureInfo.InvariantCulture);
        shifted.Text = (time + Offset).ToString(CultureInfo.InvariantCulture);
    }
}
