using System.Diagnostics.CodeAnalysis;
using Skirmish.Data;
using Skirmish.LiveOps.Activities;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.Activities;

/// <summary>Reads a feature's activities from its configuration section.</summary>
internal static class ActivitySections
{
    public static T[] GetActivities<T>(this IConfigDataService configs, string section, Func<T, bool> isComplete)
        where T : IActivity =>
        SelectUsable(configs.GetOrDefault<ActivitiesConfig<IActivity[]>>(section)?.Activities?.OfType<T>(), section, isComplete);

    /// <summary>Logs and drops the activities that are incomplete or repeat an id.</summary>
    public static T[] SelectUsable<T>(IEnumerable<T>? activities, string section, Func<T, bool> isComplete) where T : IActivity
    {
        var usable = new List<T>();
        foreach (var activity in activities?.OfType<T>() ?? [])
        {
            if (isComplete(activity) && usable.TrueForAll(other => other.Id != activity.Id)) usable.Add(activity);
            else Host.Current.Log.Error($"\"config/{section}.json\": activity \"{activity.Id}\" is incomplete or listed twice.");
        }
        return [.. usable];
    }

    /// <summary>False if the list is missing or an offer, its price or its rewards could not be read.</summary>
    public static bool AreReadable([NotNullWhen(true)] this IReadOnlyList<IOffer>? offers) =>
        offers?.All(offer => offer is { Price: not null, Rewards: not null } && !offer.Rewards.Contains(null)) == true;
}
