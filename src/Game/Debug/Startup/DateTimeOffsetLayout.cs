/*
 * Shows the clocks with and without a prepared shift and lets the user edit that shift in days,
 * hours and minutes. The view keeps no shift itself: the edit fields report to callbacks supplied
 * by the controller, which passes the resulting offset back with each refresh of the texts.
 * InstanceControlElements has to run before RestControlElements has anything to reset.
 */
using System.Globalization;
using System.Reactive;
using Skirmish.Ui.Toolkit.Navigation.Screens;

namespace Skirmish.Debug.Startup;

public sealed class DateTimeOffsetLayout : ScreenAbstract, IDateTimeOffsetLayout
{
    private readonly List<DateTimeOffsetElement> controlElements = [];

    public Control controlElementParent = null!;
    public Button closeButton = null!, resetOffset = null!, resetOldOffset = null!;
    public Label currentTimeText = null!, currentTimeWithOffsetText = null!, oldOffset = null!;
    public Label currentSyncTimeText = null!, currentSyncTimeWithOffsetText = null!;
    public Label syncBack = null!;

    /// <summary>The colour of <see cref="syncBack"/> after an attempt to synchronize the clock.</summary>
    public Color onlineColor, offlineColor;

    public IObservable<Unit> CloseButtonClick => closeButton.OnClick;
    public IObservable<Unit> ResetButtonClick => resetOffset.OnClick;
    public IObservable<Unit> ResetOldOffsetButtonClick => resetOldOffset.OnClick;

    public void InstanceControlElements(Action<int> setDays, Action<int> setHours, Action<int> setMinutes)
    {
        AddElement("Day", setDays);
        AddElement("Hour", setHours);
        AddElement("Minutes", setMinutes);
    }

    /// <summary>
    /// Each element sets its input field to 0, and the field's change event carries that 0 to the
    /// callback. The controller's own numbers return to zero this way.
    /// </summary>
    public void RestControlElements()
    {
        foreach (var element in controlElements) element.Reset();
    }

    /// <summary>
    /// The "c" format is the same in every culture: 1 day and 2 hours appear as 1.02:00:00.
    /// </summary>
    public void RefreshOldOffsetText(TimeSpan offset) => oldOffset.Text = $"OLD OFFSET SYNC:{offset:c}";

    /// <summary>
    /// The sum throws if it leaves the range of DateTime, so the caller has to keep the offset
    /// bounded.
    /// </summary>
    public void RefreshCurrentTimeText(DateTime localTime, TimeSpan offset) =>
        (currentTimeText.Text, currentTimeWithOffsetText.Text) = (Format(localTime), Format(localTime + offset));

    public void RefreshCurrentSyncTimeText(DateTime syncTime, TimeSpan offset) =>
        (currentSyncTimeText.Text, currentSyncTimeWithOffsetText.Text) = (Format(syncTime), Format(syncTime + offset));

    /// <summary>
    /// The colour follows the availability of the network at this moment, not the outcome of the
    /// synchronization.
    /// </summary>
    public void SyncStateChanged() =>
        syncBack.Color = Host.Current.DeviceInfo.IsNetworkAvailable ? onlineColor : offlineColor;

    private static string Format(DateTime time) => time.ToString(CultureInfo.InvariantCulture);

    private void AddElement(string name, Action<int> callback)
    {
        var element = Host.Current.Assets.Instantiate<DateTimeOffsetElement>(
            "Console/DateTimeOffsetElement", controlElementParent.Object);
        (element.label.Text, element.Callback) = (name, callback);
        controlElements.Add(element);
    }
}
