using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Activities;

public static class ActivityExtensions
{
    public static bool IsActive(this IActivity activity) => activity.GetParameter<ActiveParameter>() is { Value: true };

    /// <summary>The last start time plus the duration, or null if either is missing.</summary>
    public static DateTime? GetPlannedEnd(this IActivity activity) =>
        activity.TryGetParameter<StartTimeParameter>(out var start)
            && activity.TryGetParameter<DurationParameter>(out var duration)
            ? start.Value.FromTimestamp().AddSeconds(duration.Value)
            : null;

    internal static T As<T>(this IActivity activity) where T : IActivity =>
        activity is T typed ? typed : throw new ArgumentException($"Activity is not of type {typeof(T).Name}");
}
