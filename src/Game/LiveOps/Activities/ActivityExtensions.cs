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

    /// <summary>Whether the duration, and then the cooldown in seconds, has passed since the last start.</summary>
    public static bool HasEnded(this IActivity activity, DateTime now, double cooldown = 0) =>
        activity.GetPlannedEnd() is { } end
        && (activity.GetParameter<StartTimeParameter>()!.Value.IsFarAhead(now.ToTimestamp()) || now >= end.AddSeconds(cooldown));

    /// <summary>Logs an exception with the id of its activity and continues with the next one.</summary>
    internal static void ForEachGuarded(this IEnumerable<IActivity> activities, Action<IActivity> action)
    {
        foreach (var activity in activities) activity.RunGuarded(action);
    }

    /// <summary>Logs an exception with the id of the activity instead of throwing it.</summary>
    internal static void RunGuarded(this IActivity activity, Action<IActivity> action)
    {
        try { action(activity); }
        catch (Exception error) { Host.Current.Log.Exception(error, $"Activity {activity.Id}"); }
    }

    internal static T As<T>(this IActivity activity) where T : IActivity =>
        activity is T typed ? typed : throw new ArgumentException($"Activity is not of type {typeof(T).Name}");
}
