/*
 * Feeds old preference records to the data migration and checks the chunks and user state that
 * come out. The startup tests go through Start, whose callback edits the preferences before the
 * game reads them, and then look at the running services. The conversion tests call Migrate, which
 * runs DataMigration alone in its own host and returns a reader for chunks under the tarn.storage
 * prefix. The cases cover full migration, damaged records that are repaired later, saves that must
 * stay untouched and the conversion of single fields.
 */
using Newtonsoft.Json.Linq;
using Skirmish.Data.Migration;
using Skirmish.Data.Repositories;
using Skirmish.Data.Rewards;
using Skirmish.Game.Tests.App;
using Skirmish.Publisher;

namespace Skirmish.Game.Tests.Data;

public sealed class MigrationTests : JourneyTest
{
    // 2020-01-01 00:00 in ticks and in seconds.
    private const long Ticks = 637134336000000000, Seconds = 1577836800;

    /// <summary>
    /// The second purchase has no id, so it must be missing from the migrated transactions, and the
    /// taken rewards must turn into a growth fund activity.
    /// </summary>
    private const string OldUser = """
        { "nickname": "Veteran", "iconId": "Default", "coins": 700, "tutorialLevelIndex": 4, "selectedUserUnits": ["Tank"],
          "allUserUnits": { "units": [{ "id": "Tank", "level": 3 }] }, "takenGrowthFundRewards": { "takenRewards": [0, 1] },
          "purchasesData": { "purchases": [{ "purchaseId": "no_ads", "id": "t1" }, { "purchaseId": "incomplete" }] } }
        """;

    private static void WriteOldSave(Host host)
    {
        host.Preferences.SetString("user", OldUser);
        host.Preferences.SetInteger("isRateUsShownCompletely", 1);
    }

    private void AssertMigrated()
    {
        // The old tutorialLevelIndex of 4 must appear as a current level index of 5. The version
        // mark is set and the old user record is gone once migration has finished.
        Assert.Equal((700, 5, 3), (Me.Coins, Me.CurrentLevelIndex, Me.UserUnits["Tank"].Level));
        Assert.Equal("Veteran", UserService.ProfileManager.Nickname);
        Assert.True(Get<ICommonRepository>().IsRateUsShownCompletely);
        Assert.Equal(7, Host.Preferences.GetInteger("data_version"));
        Assert.False(Host.Preferences.Has("user"));
    }

    [Fact]
    public void Old_save_migrates_at_startup()
    {
        Start(WriteOldSave);
        AssertMigrated();
        // The second start finds version 7 and no old record, and must keep the migrated state as
        // it is.
        Restart();
        AssertMigrated();
    }

    /// <summary>
    /// The two counts are added and refilled, 7 to the tutorial and the rest to the main list: 0 +
    /// 12 gives 7 and 5, and 9 + 12 gives 7 and 14. If the tutorial count is missing, null or
    /// unreadable, the tutorial counts as complete and levelIndex stays whole, hence 7 and 12.
    /// </summary>
    [Theory]
    [InlineData("tutorialLevelIndex: 0, levelIndex: 0", 0, 0)]
    [InlineData("tutorialLevelIndex: 0, levelIndex: 3", 3, 0)]
    [InlineData("tutorialLevelIndex: 0, levelIndex: 12", 7, 5)]
    [InlineData("tutorialLevelIndex: 9, levelIndex: 12", 7, 14)]
    [InlineData("levelIndex: 12", 7, 12)]
    [InlineData("tutorialLevelIndex: null, levelIndex: 12", 7, 12)]
    [InlineData("tutorialLevelIndex: 'damaged', levelIndex: 12", 7, 12)]
    public void Won_levels_are_divided_between_the_lists_again(string indexes, int tutorial, int main)
    {
        Start(host => host.Preferences.SetString("user", $"{{ {indexes} }}"));
        Assert.Equal((tutorial, main), (Me.TutorialLevelIndex, Me.LevelIndex));
    }

    [Theory]
    [InlineData("activity_service", "{ damaged")]
    [InlineData("activity_service", "{ activities_storage_data: { activities: [5, { id: 'race_event_activity' }] } }")]
    [InlineData("race_event_cycle_repository", "{ damaged")]
    [InlineData("arena_meta", "{ daily_cycle_rewards: { previous_rewards: [5] } }")]
    [InlineData("periodic_reward", "{ damaged")]
    public void Damaged_old_record_costs_no_other_progress(string key, string text)
    {
        Start(host =>
        {
            WriteOldSave(host);
            host.Preferences.SetString(key, text);
        });
        // The damaged record must leave the user's own progress readable, and the failure must be
        // logged.
        Assert.Equal((700, 5, "Veteran"), (Me.Coins, Me.CurrentLevelIndex, UserService.ProfileManager.Nickname));
        Assert.Contains(Errors, error => error.Contains("migrat", StringComparison.OrdinalIgnoreCase));

        // With the damaged record removed, the next start must be able to complete the migration,
        // including the version mark.
        Start(host => host.Preferences.Delete(key));
        AssertMigrated();
    }

    [Fact]
    public void Damaged_old_record_blocks_only_its_own_chunk()
    {
        Start(host =>
        {
            WriteOldSave(host);
            host.Preferences.SetString("daily_quests", "{ damaged");
        });
        // The coins are earned between the two starts. The repaired quest record is then migrated,
        // but the user chunk must not be rebuilt from the old save, which would give 700 instead
        // of 705.
        UserService.AddReward(new CoinReward(5), "");
        Start(host => host.Preferences.SetString("daily_quests", "{ repaired: 1 }"));
        Assert.Equal((705, 7), (Me.Coins, Host.Preferences.GetInteger("data_version")));
        Assert.Contains("repaired", Host.Preferences.GetString("tarn.storage.quests_data"));
    }

    [Fact]
    public void Current_save_without_a_version_is_untouched()
    {
        Start();
        UserService.AddReward(new CoinReward(42), "");
        // Without the version the save looks old, so only the existing chunks tell that there is
        // nothing to convert.
        Start(host => host.Preferences.Delete("data_version"));
        Assert.Equal(42, Me.Coins);

        const string chunk = "{'data':{'activities':{'activities':[{'id':'kept'}]}}}";
        // Root compares the whole stored document, so nothing may be added next to the data
        // either.
        AssertJson(chunk, Migrate(0, ("tarn.storage.activities_data", chunk))("activities_data").Root);
    }

    [Fact]
    public void First_start_creates_empty_chunks()
    {
        var read = Migrate(0);
        AssertJson("{ activities: { activities: [] } }", read("activities_data"));
        AssertJson("{}", read("user_data"));
    }

    [Fact]
    public void Save_of_a_newer_version_is_neither_opened_nor_changed()
    {
        Start();
        UserService.AddReward(new CoinReward(42), "");
        // A version one above the current must stop the start with a message. Putting the version
        // back then shows that the refused start left the 42 coins alone.
        TryStart(host => host.Preferences.SetInteger("data_version", DataMigration.CURRENT_VERSION + 1));
        Assert.Contains("newer version", StartupError);
        Start(host => host.Preferences.SetInteger("data_version", DataMigration.CURRENT_VERSION));
        Assert.Equal(42, Me.Coins);
    }

    [Fact]
    public void Activities_and_purchases_move_into_their_chunks()
    {
        // The input mixes cases: an activity without a nested list, which is dropped, and a battle
        // pass whose nested activity moves up. Its end time is in ticks, and its parameter without
        // a value must disappear.
        var read = Migrate(0, ("user", OldUser), ("activity_service", $$"""
            { activities_storage_data: { activities: [
              { id: 'dropped' },
              { id: 'composite_battle_pass', activities: [{ id: 'pass', key: 'old', activateConditions: [{}], parameters: [
                { key: 'active', value: true }, { key: 'other' }, { key: 'end_time', value: {{Ticks}} }] }] }] } }
            """));
        var activities = read("activities_data").SelectToken("activities.activities")!;
        Assert.Equal(["pass", "growth_fund_offer"], activities.Select(activity => (string)activity["id"]!));
        // The key becomes 'common', the conditions are emptied, the end time turns into seconds
        // and is_enabled is appended as the last parameter.
        AssertJson($$"""
            { id: 'pass', key: 'common', activateConditions: [], parameters: [
              { key: 'active', value: true }, { key: 'end_time', value: {{Seconds}} }, { key: 'is_enabled', value: true }] }
            """, activities[0]);
        AssertJson("{ key: 'bought_indexes', value: [0, 1] }", activities.SelectToken("[1].parameters[0]"));
        AssertJson(
            "{ activeTransactions: [], transactions: [{ p_id: 'no_ads', plc: 'migration', t_id: 't1' }] }",
            read("in_app_data").SelectToken("in_app_storage.in_app_data"));
    }

    [Fact]
    public void Event_data_is_converted()
    {
        // One event time is in ticks and the other already in seconds. Both must end as the same
        // number of seconds, so the conversion has to recognise the unit.
        var read = Migrate(3,
            ("race_event_cycle_repository", $"{{ event_end_time: {Ticks}, event_start_time: {Seconds} }}"),
            ("arena_meta", """
                { daily_cycle_rewards: { previous_rewards: [
                  { product_type: 1 }, { product_type: 2 }, { product_type: 4, product_id: 'key' }, { product_type: 4 }, {}] } }
                """),
            ("arena_enemies", "{ enemies_data: { enemies: [{ id: 'b' }, { id: 'a' }, { id: 'b' }, 5] } }"),
            ("arena_leaderboard",
                "{ leaderboard: { members: [{ id: 'Player' }, { id: 'gone' }, { id: 'a', arena_points: 9 }] } }"));
        AssertJson(
            $"{{ event_end_time: {Seconds}, event_start_time: {Seconds} }}",
                read("race_event_data")["race_event_cycle_repository"]);
        // Type 1 gains the key 'diamond' and type 4 takes its key from product_id. Type 2 and the
        // type 4 without a product_id are dropped, while the empty reward stays.
        AssertJson(
            "[{ product_type: 1, key: 'diamond' }, { product_type: 4, product_id: 'key', key: 'key' }, {}]",
            read("arena_data").SelectToken("$..previous_rewards"));
        // Members follow the order of the enemies, b before a, without the repeated b and the
        // stray 5. The points come from the leaderboard, 9 for a and 0 for b, which it lacks.
        // 'gone' is no enemy and is dropped, and the player is added last, unchanged.
        AssertJson("""
            [{ id: 'b', arena_points: 0, last_update_timestamp: 1729470978 },
             { id: 'a', arena_points: 9, last_update_timestamp: 1729470978 }, { id: 'Player' }]
            """, read("arena_data").SelectToken("$..members"));

        // The nested list [1, 2] is merged into [2, 3]. The 2 is already there, so only 1 is
        // appended, and the nested list is left empty.
        read = Migrate(6, ("tarn.storage.auto_battler_data", "{ data: { claimed: [2, 3], auto_battler: { claimed: [1, 2] } } }"));
        AssertJson("{ claimed: [2, 3, 1], auto_battler: { claimed: [] } }", read("auto_battler_data"));
    }

    /// <summary>
    /// Parsing the expected text evens out quotes and spacing, but the order of properties still
    /// counts. A missing token compares as null and fails.
    /// </summary>
    private static void AssertJson(string expected, JToken? actual) =>
        Assert.Equal(JToken.Parse(expected).ToString(), actual?.ToString());

    /// <summary>Runs the migration alone and returns a function that reads a resulting chunk's data.</summary>
    private Func<string, JToken> Migrate(int version, params (string Key, string Text)[] preferences)
    {
        // The running game is ended first, because this method creates a host of its own. The
        // version and records must be written before Migrate reads them.
        Quit();
        using var host = new Host(Program.Options with { Start = null });
        host.Log.PrintToConsole = false;
        TarnWrapper.Initialize();
        host.Preferences.SetInteger("data_version", version);
        foreach (var (key, text) in preferences) host.Preferences.SetString(key, text);
        new DataMigration(TarnWrapper.AnalyticsManager).Migrate();
        Assert.Equal(7, host.Preferences.GetInteger("data_version"));
        // The caller uses this function after the using statement has disposed the host, so
        // Preferences has to remain readable after disposal.
        return chunk => JObject.Parse(host.Preferences.GetString($"tarn.storage.{chunk}"))["data"]!;
    }
}
