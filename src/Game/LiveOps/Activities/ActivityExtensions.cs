using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities.Parameters;

namespace Skirmish.LiveOps.Activities;

public static class ActivityExtensions
{
    public static bool IsActive(this IActivity activity) => activity.GetParameter<ActiveParameter>() is { Value: true };

    internal static T As<T>(this IActivity activity) where T : IActivity =>
        activity is T typed ? typed : throw new ArgumentException($"Activity is not of type {typeof(T).Name}");
}
