/*
 * Builds the "activities" preference from the old activity storage and the user record, as one
 * migration step. ExtractActivities filters the old entries with Keep, reshapes them with Convert,
 * adds the result of CreateGrowthFund if there is one, and writes the list. Entries are converted
 * in isolation, so a damaged one is logged and left out while the others go on.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Storage.Repositories;

namespace Skirmish.Data.Migration;

internal static class ActivitiesMigration
{
    private static readonly string[] obsoleteKeys = ["unitPackUnitTypeState", "unitPackState", "showOffers", "upgradePackState"];

    /// <summary>Keeps the battle passes, the race event and a bought growth fund; drops all other activities.</summary>
    public static void ExtractActivities(MigrationContext context)
    {
        foreach (var key in obsoleteKeys) context.Preferences.Delete(key);
        // Makes analytics report an empty object for a missing preference; Read overwrites it with
        // the real text if there is one.
        context.Payload["activity_service"] = context.Payload["user"] = "{}";
        JObject? oldRoot = null;
        MigrationContext.Isolate("activity_service", () => oldRoot = context.Read("activity_service", "activity_service"));
        var root = oldRoot ?? [];
        var activities = new JArray();
        foreach (var activity in root.SelectTokens("activities_storage_data.activities[*]").OfType<JObject>().SelectMany(Keep))
            MigrationContext.Isolate(activity.Path, () => activities.Add(Convert(activity)));
        MigrationContext.Isolate("user", () =>
        {
            if (context.Read("user", "user") is { } user && CreateGrowthFund(user) is { } fund) activities.Add(fund);
        });

        // Without old data, an empty list must not replace the activities of a save in the current layout.
        var hasChunk = context.Preferences.Has(MigrationContext.ChunkPrefix + "activities_data");
        if (oldRoot == null && activities.Count == 0 && hasChunk) return;
        // Other members of the old root stay in it and move along to the new preference.
        root.Remove("activities_storage_data");
        root["activities"] = activities;
        // A text that could not be parsed left oldRoot null, so it stays in the preferences
        // instead of being deleted.
        if (oldRoot != null) context.Preferences.Delete("activity_service");
        context.Write("activities", root, "activities");
    }

    /// <summary>
    /// Replaces a composite battle pass by its inner activities, which become separate entries of
    /// the new list.
    /// </summary>
    private static IEnumerable<JToken> Keep(JObject activity) => activity["id"]?.ToString() switch
    {
        "composite_battle_pass" => activity["activities"] as JArray ?? [],
        Constants.ActivitiesNames.RACE_EVENT => [activity],
        _ => [],
    };

    /// <summary>
    /// Changes a deep clone, so the old tree stays intact. Without a parameter array it throws, and
    /// the caller's isolation drops that activity.
    /// </summary>
    private static JToken Convert(JToken oldActivity)
    {
        var activity = oldActivity.DeepClone();
        activity["key"] = "common";
        (activity["activateConditions"] as JArray)?.Clear();
        (activity["deactivateConditions"] as JArray)?.Clear();
        var parameters = (JArray)activity["parameters"]!;
        // The snapshot is needed because the loop removes and adds entries. For example,
        // "start_time", "active" = true and "level" become "start_time" as a timestamp, "active",
        // and a new "is_enabled" = true.
        foreach (var parameter in parameters.Reverse().ToArray())
        {
            var key = (string?)parameter["key"];
            if (key is "start_time" or "end_time") parameter["value"] = MigrationContext.TicksToTimestamp(parameter["value"]);
            else if (key != "active") parameter.Remove();
            else if ((bool)parameter["value"]!) parameters.Add(Parameter("is_enabled", true));
        }
        return activity;
    }

    /// <summary>
    /// Returns null unless the purchase is listed or a reward was taken; a taken reward alone
    /// counts as bought. The start time is the moment of migration, and the taken rewards carry
    /// over as "bought_indexes".
    /// </summary>
    private static JObject? CreateGrowthFund(JObject user)
    {
        var taken = user.SelectToken("takenGrowthFundRewards.takenRewards") as JArray ?? [];
        var isBought = user.SelectTokens("purchasesData.purchases[*].purchaseId").Any(id => (string?)id == "duskfall_growthfund");
        if (taken.Count == 0 && !isBought) return null;
        return JObject.FromObject(new
        {
            key = "growth_fund",
            id = "growth_fund_offer",
            growthFund = new { key = "level_growth_fund", id = "test", price = new { key = "free" }, rewards = new JArray() },
            parameters = new[]
            {
                Parameter("bought_indexes", taken), Parameter("active", true),
                Parameter("start_time", DateTime.Now.ToTimestamp()), Parameter("is_bought", true),
            },
        });
    }

    private static JObject Parameter(string key, JToken value) => new() { ["key"] = key, ["value"] = value };
}
