using Skirmish.Publisher;
using static Skirmish.Data.Constants.Localization;

namespace Skirmish.Ui.Screens.Widgets;

public static class TimeExtensions
{
    /// <summary>Formats a duration like "1d 02:03:04", or "00:59:00" if it is shorter than a day.</summary>
    /// <param name="isCompact">Omits the seconds of a day or more.</param>
    public static string ToLocalizedString(this TimeSpan span, bool isCompact = false)
    {
        var days = span.Days > 0 ? $"{span.Days}{TarnWrapper.LocalizationManager.GetLocalizedString(TIME_D)} " : "";
        var seconds = isCompact && span.Days > 0 ? "" : $":{span.Seconds:00}";
        return $"{days}{span.Hours:00}:{span.Minutes:00}{seconds}";
    }
}
