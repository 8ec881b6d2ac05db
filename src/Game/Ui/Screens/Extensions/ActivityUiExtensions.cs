/*
 * Derives an activity's schedule from its optional parameters; a missing one yields a null time,
 * and 0 as the remaining time.
 */
using Skirmish.Framework.Datetime;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.Ui.Screens.Extensions;

public static class ActivityUiExtensions
{
    public static bool IsTemporary(this IActivity activity) => activity.ContainsParameter<DurationParameter>();

    public static DateTime? StartTime(this IActivity activity) =>
        activity.GetParameter<StartTimeParameter>()?.Value.FromTimestamp();

    /// <summary>
    /// Needs both parameters: a duration without a start time gives null, although IsTemporary is
    /// then true. A start at 12:00 with 3600 seconds ends at 13:00.
    /// </summary>
    public static DateTime? EndTime(this IActivity activity) =>
        activity.GetParameter<DurationParameter>() is { } duration ? activity.StartTime()?.AddSeconds(duration.Value) : null;

    /// <summary>In whole seconds: 0 without an end time, and negative after it.</summary>
    public static int RemainingTime(this IActivity activity, IDatetimeService datetimeService) =>
        (int)((activity.EndTime() - datetimeService.Now)?.TotalSeconds ?? 0);
}
