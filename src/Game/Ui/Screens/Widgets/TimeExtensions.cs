using Skirmish.Publisher;

namespace Skirmish.Ui.Screens.Widgets;

public static class TimeExtensions
{
    /// <summary>Formats a duration like "1d 02:03:04", or "00:59:00" if it is shorter than a day.</summary>
    public static string ToLocalizedString(this TimeSpan span)
    {
        var days = span.Days > 0 ? $"{span.Days}{TarnWrapper.LocalizationManager.GetLocalizedString("time_d")} " : "";
        return $"{days}{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}";
    }
}
