/*
 * Merges the preferences of separate repositories into one JSON text per chunk, with each old key
 * as a property under "data". MergePreferences walks the table of chunks, lets Merge collect the
 * values, writes the chunk and then deletes the old keys. Later steps rely on this layout, for
 * example on the path data.arena_enemies in the arena chunk.
 */
using Newtonsoft.Json.Linq;

namespace Skirmish.Data.Migration;

internal static class ChunksMigration
{
    /// <summary>
    /// The old keys double as property names inside the chunk, so changing one here also changes
    /// the path under which its content is found.
    /// </summary>
    private static readonly (string Chunk, string[] OldKeys)[] chunks =
    [
        ("common_data",
        [
            "isRateUsShownCompletely", "isFirstChestOpen", "isUseCardTutorialComplete", "isArenaRewardsShown",
            "is_arena_tutorial_completed", "is_level_up_tutorial_completed", "isFirstLaunch", "isUpgradeCardTutorialComplete",
            "meta", "analytics", "subscription_repository",
        ]),
        ("offers_data", ["offers_parameters", "unit_pack", "upgrade_pack", "vip_repository"]),
        ("race_event_data", ["race_event", "race_event_cycle_repository", "race_event_analitics_data"]),
        ("arena_data", ["arena_meta", "arena_enemies", "arena_leaderboard"]),
        ("quests_data", ["daily_quests", "weekly_quests"]),
        ("battle_pass_data",
            ["quest_battle_pass", "chest_battle_pass", "arena_battle_pass", "level_battle_pass",
                "battle_pass_analytics_common_data"]),
        ("user_data", ["user_profile", "user_icons_shown_data", "user"]),
        ("front_line_supplies_data", ["front_line_analytics_repo", "front_line_supplies"]),
        ("auto_battler_data", ["auto_battler"]),
        ("activities_data", ["activities"]),
        ("idle_incomes_data", ["idle_incomes"]),
        ("in_app_data", ["in_app_storage"]),
        ("rewards_data", ["reward_repositories", "periodic_reward"]),
    ];

    /// <summary>
    /// Moves the preferences of the individual repositories into storage chunks. An existing chunk without old data is
    /// left unchanged. A damaged preference blocks only its own chunk; the step fails after the other chunks have moved.
    /// </summary>
    public static void MergePreferences(MigrationContext context)
    {
        Host.Current.Log.Info("Migrate");
        InvalidDataException? failure = null;
        foreach (var (chunk, oldKeys) in chunks)
        {
            var key = MigrationContext.ChunkPrefix + chunk;
            // A chunk that does not exist yet is written even without old data, with an empty
            // "data" object. If old keys are present, the chunk is written anew from them.
            if (context.Preferences.Has(key) && !oldKeys.Any(context.Preferences.Has)) continue;
            try
            {
                context.Write(key, new JObject { ["data"] = Merge(oldKeys, context) });
                // Runs only after the chunk is written, so an error in Merge leaves the old
                // preferences in place for the next attempt.
                foreach (var oldKey in oldKeys) context.Preferences.Delete(oldKey);
            }
            catch (Exception error) { failure ??= new InvalidDataException($"\"{chunk}\": {error.Message}", error); }
        }
        // Thrown last so that the step's version is not recorded and the step runs again. That run
        // skips the chunks already moved, because they exist and their old keys are gone.
        if (failure != null) throw failure;
    }

    /// <summary>
    /// Keys without a preference are left out instead of being stored as null. Text that is not
    /// valid JSON throws and so fails the whole chunk.
    /// </summary>
    private static JObject Merge(string[] oldKeys, MigrationContext context)
    {
        var data = new JObject();
        foreach (var key in oldKeys.Where(context.Preferences.Has))
        {
            // Flags were stored as integers.
            data[key] = context.Read(key) ?? (JToken)context.Preferences.GetInteger(key);
            context.Payload[key] = context.Preferences.GetRaw(key)?.ToString();
        }
        return data;
    }
}
