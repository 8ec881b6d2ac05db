/*
 * Records the bought steps of an activity in its BoughtIndexesParameter. A null activity or a
 * missing parameter counts as nothing bought, and adding an index twice leaves one entry.
 */
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Activities;

namespace Skirmish.Offers.Activities;

internal static class BoughtIndexesExtensions
{
    public static bool HasBoughtIndex(this IActivity? activity, int index) =>
        activity?.GetParameter<BoughtIndexesParameter>()?.Value.Contains(index) == true;

    public static void AddBoughtIndex(this IActivity activity, int index)
    {
        // An existing list is changed in place, without another SetParameter.
        if (!activity.TryGetParameter<BoughtIndexesParameter>(out var indexes))
            activity.SetParameter(new BoughtIndexesParameter([index]));
        else if (!indexes.Value.Contains(index)) indexes.Value.Add(index);
    }
}
