using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Analytics;

public static class AnalyticsExtensions
{
    private const string ANALYTICS_REPO_KEY = "analytics";

    /// <summary>The scope of the root repository in which all analytics state is stored.</summary>
    public static IRepositoryService Analytics(this IRepositoryService rootRepository) =>
        rootRepository.Inner("common_data").Inner(ANALYTICS_REPO_KEY).Build();

    internal static string ToCompactJson(this JObject json) => json.ToString(Formatting.None);
}
