using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Analytics;

public static class AnalyticsExtensions
{
    private const string ANALYTICS_REPO_KEY = "analytics";

    /// <summary>
    /// The scope of the root repository in which all analytics state is stored. -1 is valid there: it stands for an offer without
    /// a limit.
    /// </summary>
    public static IRepositoryService Analytics(this IRepositoryService rootRepository) => rootRepository.Inner("common_data")
        .Inner(ANALYTICS_REPO_KEY, new SavedNumberConverter(-1, int.MaxValue)).Build();

    internal static string ToCompactJson(this JObject json) => json.ToString(Formatting.None);
}
