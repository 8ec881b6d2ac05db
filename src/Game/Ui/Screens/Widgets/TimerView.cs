using Skirmish.Framework.Datetime;

namespace Skirmish.Ui.Screens.Widgets;

/// <summary>Counts down to a time of the game clock and stops at zero.</summary>
public sealed class TimerView : Component
{
    public Label timeText = null!;

    /// <summary>Omits the seconds while a day or more is left.</summary>
    public bool isCompact;

    private DateTime endTime;
    private IDatetimeService? datetimeService;
    private long? shownSeconds;

    /// <summary>Without an end time, the timer is hidden.</summary>
    public void Initialize(DateTime? endTime, IDatetimeService datetimeService)
    {
        if (endTime == null)
        {
            SetActive(false);
            return;
        }
        this.endTime = endTime.Value;
        this.datetimeService = datetimeService;
        shownSeconds = null;
        OnUpdate();
    }

    public void SetActive(bool isActive) => Object.SetActive(isActive);

    protected override void OnUpdate()
    {
        if (datetimeService == null) return;
        var seconds = Math.Max((long)(endTime - datetimeService.Now).TotalSeconds, 0);
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        timeText.Text = TimeSpan.FromSeconds(seconds).ToLocalizedString(isCompact);
    }
}
