using System.Globalization;
using Skirmish.Framework.Datetime;
using Skirmish.Ui.Accounts;
using Skirmish.Ui.Toolkit.Navigation;

namespace Skirmish.Debug.Startup;

public sealed record DateTimeOffsetLayoutData(IDatetimeService Clock, IDatetimeSyncService SyncClock);

/// <summary>Shifts the game's clock before the game starts. The prepared shift is added when the screen closes.</summary>
public sealed class DateTimeOffsetLayout : AnswerScreen, IScreenData<DateTimeOffsetLayoutData>
{
    private const int MaxDays = 3650, MaxHours = 24 * MaxDays, MaxMinutes = 60 * MaxHours;

    public DateTimeOffsetElement days = null!, hours = null!, minutes = null!;
    public Button resetOffset = null!, resetOldOffset = null!;
    public Label currentTimeText = null!, currentTimeWithOffsetText = null!, oldOffset = null!;
    public Label syncBack = null!;

    /// <summary>The colour of <see cref="syncBack"/> after an attempt to synchronize the clock.</summary>
    public Color onlineColor, offlineColor;

    public Label currentSyncTimeText = null!, currentSyncTimeWithOffsetText = null!;

    private IDatetimeService? clock;
    private IDatetimeSyncService syncClock = null!;

    public TimeSpan Offset => TimeSpan.FromDays(Math.Clamp(days.Value, -MaxDays, MaxDays))
        + TimeSpan.FromHours(Math.Clamp(hours.Value, -MaxHours, MaxHours))
        + TimeSpan.FromMinutes(Math.Clamp(minutes.Value, -MaxMinutes, MaxMinutes));

    public void SetData(DateTimeOffsetLayoutData data)
    {
        (clock, syncClock) = (data.Clock, data.SyncClock);
        syncClock.Synchronizing += SyncStateChanged;
        syncClock.Synchronized += SyncStateChanged;
        syncClock.SynchronizingError += SyncStateChanged;
        ResetOffset();
    }

    public override void OnHide()
    {
        if (clock != null)
        {
            syncClock.Synchronizing -= SyncStateChanged;
            syncClock.Synchronized -= SyncStateChanged;
            syncClock.SynchronizingError -= SyncStateChanged;
            clock.SetOffset(clock.Offset + Offset);
        }
        ResetOffset();
        base.OnHide();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        resetOffset.OnClick.Subscribe(_ => ResetOffset());
        resetOldOffset.OnClick.Subscribe(_ => clock?.ResetOffset());
    }

    protected override void OnUpdate()
    {
        if (clock == null) return;
        oldOffset.Text = $"OLD OFFSET SYNC:{clock.Offset:c}";
        ShowTimes(clock.Now, currentTimeText, currentTimeWithOffsetText);
        ShowTimes(syncClock.Now, currentSyncTimeText, currentSyncTimeWithOffsetText);
    }

    private void ShowTimes(DateTime time, Label current, Label shifted)
    {
        current.Text = time.ToString(CultureInfo.InvariantCulture);
        shifted.Text = (time + Offset).ToString(CultureInfo.InvariantCulture);
    }

    private void SyncStateChanged() =>
        syncBack.Color = Host.Current.DeviceInfo.IsNetworkAvailable ? onlineColor : offlineColor;

    private void ResetOffset()
    {
        foreach (var element in (DateTimeOffsetElement[])[days, hours, minutes]) element.Value = 0;
    }
}

/// <summary>A whole number between two buttons that change it by one.</summary>
public sealed class DateTimeOffsetElement : Control
{
    public Button addButton = null!, subtractButton = null!;
    public TextField inputField = null!;

    /// <summary>Text that is not a whole number leaves the value unchanged.</summary>
    public int Value
    {
        get;
        set
        {
            field = value;
            inputField.Value = value.ToString(CultureInfo.InvariantCulture);
        }
    }

    protected override void OnCreated()
    {
        addButton.OnClick.Subscribe(_ => Value++);
        subtractButton.OnClick.Subscribe(_ => Value--);
        inputField.Changed.Subscribe(text =>
        {
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number != Value) Value = number;
        });
    }
}
