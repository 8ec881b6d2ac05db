/*
 * Holds three migration steps for event data. ConvertTimesAndRewards works on preferences that
 * still stand alone, so it has to run before they are merged into chunks; RebuildLeaderboard and
 * MoveClaimedIndexes read the merged chunks and have to run afterwards. The conversions read a
 * record through the context, change its JSON in place and write it back, and they return early
 * when the record is absent.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Data.Rewards;

namespace Skirmish.Data.Migration;

/// <summary>The steps for the race event, the arena and the auto-battle mode.</summary>
internal static class EventsMigration
{
    /// <summary>
    /// The update time given to an enemy that has no old leaderboard entry or whose entry lacks
    /// one.
    /// </summary>
    private const long DefaultLeaderboardTimestamp = 1729470978;

    /// <summary>
    /// The two records are isolated from each other, so damage in one does not keep the other from
    /// being converted.
    /// </summary>
    public static void ConvertTimesAndRewards(MigrationContext context)
    {
        MigrationContext.Isolate("race_event_cycle_repository", () => ConvertTimes(context));
        MigrationContext.Isolate("arena_meta", () => ConvertArenaRewards(context));
    }

    /// <summary>Makes the leaderboard list exactly the current enemies and the player. An error only skips this step.</summary>
    public static void RebuildLeaderboard(MigrationContext context)
    {
        const string key = MigrationContext.ChunkPrefix + "arena_data";
        try
        {
            var root = context.Read(key);
            if (root?.SelectToken("data.arena_enemies.enemies_data.enemies") is not JArray enemies
                || root.SelectToken("data.arena_leaderboard.leaderboard.members") is not JArray members) return;

            // Enemies a, b, a with members a, x, Player give a with its old points, b with 0
            // points, and Player unchanged; x is dropped. If an id occurs twice among the members,
            // the last entry counts.
            JArray newMembers =
            [
                .. enemies.Select(IdOf).Where(id => !string.IsNullOrEmpty(id)).Distinct()
                    .Select(id => CreateMember(id, members.LastOrDefault(member => IdOf(member) == id))),
                .. members.Where(member => IdOf(member) == "Player"),
            ];
            // Swaps the array inside root, so the write below stores the new list. The variable
            // still refers to the detached old array, which is what the payload reports as the
            // state before the rebuild.
            members.Replace(newMembers);
            context.Write(key, root);
            context.Payload["migrate_6_previous_enemies"] = members.ToString(Formatting.None);
            context.Payload["migrate_6_new_members"] = newMembers.ToString(Formatting.None);
        }
        catch (Exception error) { context.Payload["migrate_6_error"] = error.Message; }
    }

    /// <summary>
    /// Moves the indexes from data.auto_battler.claimed up to data.claimed. Without the misplaced
    /// array nothing is written.
    /// </summary>
    public static void MoveClaimedIndexes(MigrationContext context)
    {
        const string key = MigrationContext.ChunkPrefix + "auto_battler_data";
        var root = context.Read(key, "source");
        if (root?.SelectToken("data.auto_battler.claimed") is not JArray misplaced) return;

        var claimed = (root["data"]!["claimed"] as JArray ?? []).Values<int>().ToArray();
        // Joins both lists without repeating an index: [1, 2] with misplaced [2, 3] gives [1, 2,
        // 3].
        root["data"]!["claimed"] = new JArray(claimed.Concat(misplaced.Values<int>().Except(claimed)));
        misplaced.Clear();
        context.Write(key, root, "complete");
    }

    private static void ConvertTimes(MigrationContext context)
    {
        const string key = "race_event_cycle_repository";
        if (context.Read(key) is not { } cycle) return;
        // Only a value above the tick count of 1970 is taken for ticks. A small one such as
        // 1700000000 counts as a timestamp already and is kept, so a repeated run does no harm; a
        // missing time is skipped.
        foreach (var name in (string[])["event_end_time", "event_start_time", "real_event_start_time"])
            if ((long?)cycle[name] > DateTime.UnixEpoch.Ticks) cycle[name] = MigrationContext.TicksToTimestamp(cycle[name]);
        context.Write(key, cycle);
    }

    private static void ConvertArenaRewards(MigrationContext context)
    {
        if (context.Read("arena_meta") is not { } arena) return;
        foreach (var name in (string[])["daily_cycle_rewards", "season_cycle_rewards"])
            if (arena.SelectToken($"{name}.previous_rewards") is JArray rewards) ConvertRewards(rewards, context);
        context.Write("arena_meta", arena);
    }

    private static void ConvertRewards(JArray rewards, MigrationContext context)
    {
        context.Payload[rewards.Path] = rewards.ToString(Formatting.None);
        // Rewards without a product type are left as they are. The snapshot is needed because the
        // loop removes entries from the same array.
        foreach (var reward in rewards.Where(reward => reward["product_type"] != null).ToArray())
        {
            var key = (ProductType)(int)reward["product_type"]! switch
            {
                ProductType.SoftCurrency => "coin",
                ProductType.HardCurrency => "diamond",
                ProductType.Key => (string?)reward["product_id"],
                _ => null,
            };
            // Null means an unsupported type or a Key reward without a product id; either is
            // dropped. The product type stays in a converted entry, so a second run gives it the
            // same key.
            if (key == null) reward.Remove();
            else reward["key"] = key;
        }
        context.Payload[$"{rewards.Path}.completed"] = rewards.ToString(Formatting.None);
    }

    /// <summary>
    /// Gives null for an element that is not an object, so a malformed entry matches nothing
    /// instead of aborting the rebuild.
    /// </summary>
    private static string? IdOf(JToken element) => (string?)(element as JObject)?["id"];

    private static JObject CreateMember(string? id, JToken? oldMember) => new()
    {
        ["id"] = id,
        ["arena_points"] = oldMember?["arena_points"] ?? 0,
        ["last_update_timestamp"] = oldMember?["last_update_timestamp"] ?? DefaultLeaderboardTimestamp,
    };
}
