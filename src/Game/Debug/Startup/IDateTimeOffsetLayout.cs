using System.Reactive;

namespace Skirmish.Debug.Startup;

/// <summary>Shows the clocks without and with a shift, and edits the shift.</summary>
public interface IDateTimeOffsetLayout
{
    IObservable<Unit> CloseButtonClick { get; }
    IObservable<Unit> ResetButtonClick { get; }
    IObservable<Unit> ResetOldOffsetButtonClick { get; }

    /// <param name="offset">The stored shift, which the prepared one is added to.</param>
    void RefreshOldOffsetText(TimeSpan offset);

    /// <summary>Sets the fields of the prepared shift to 0.</summary>
    void RestControlElements();

    /// <summary>Shows whether the clock can be synchronized.</summary>
    void SyncStateChanged();

    void RefreshCurrentTimeText(DateTime localTime, TimeSpan offset);

    /// <summary>Adds the fields of the prepared shift.</summary>
    void InstanceControlElements(Action<int> setDays, Action<int> setHours, Action<int> setMinutes);

    void RefreshCurrentSyncTimeText(DateTime syncTime, TimeSpan offset);
}
