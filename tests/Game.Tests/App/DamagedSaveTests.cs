/*
 * Damages values in a real preferences file, starts the game on it and compares the save that
 * results. CreateSave plays until many kinds of data are stored and returns the path of the file.
 * Damage and Read reach single values by a chunk name and a JSON path, both through Unpack,
 * because each chunk is JSON text inside the JSON file. DamagedSave.Start runs the game on a
 * damaged save, with or without a backup, and returns the new save together with the warning and
 * the logged errors.
 */
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Arena;
using Skirmish.AutoBattle.IdleIncomes;
using Skirmish.Data;
using Skirmish.Data.Rewards;
using Skirmish.Data.Users;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Rewards;
using Skirmish.Offers.Activities;
using Skirmish.Offers.Vips;
using Skirmish.Playtest;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.App;

public sealed class DamagedSaveTests : MenuJourneyTest
{
    /// <summary>
    /// By default, Json.NET turns text that looks like a date into a date token, which may be
    /// written back differently. With this setting, a chunk that is unpacked and packed again
    /// differs just in the damaged value.
    /// </summary>
    private static readonly JsonSerializerSettings keepDatesAsText = new() { DateParseHandling = DateParseHandling.None };

    /// <summary>
    /// Each start damages some values of the save, in all ways. Together, the starts damage every value once. The command "damage"
    /// of tests/Playtest tries every value in every way.
    /// </summary>
    [Fact]
    public void No_damaged_value_ends_the_start()
    {
        var save = new DamagedSave(CreateSave());
        var damages = DamagedSave.Damages;
        // The remainder of the index selects the round, so each value is hit in exactly one round.
        // The quotient selects the kind of damage. With 3 kinds, round 1 damages the values 1, 4
        // and 7 in the ways 0, 1 and 2, and value 10 begins again with way 0.
        for (var round = 0; round < damages.Count; round++)
            Assert.Null(save.Try(index => index % damages.Count == round
                ? damages[index / damages.Count % damages.Count].Apply : null, hasBackup: false));
    }

    [Fact]
    public void Damaged_or_missing_progress_comes_from_the_backup_with_a_message()
    {
        // Each inner array below is one start with several damages at once. Paths that overlap
        // need separate starts: once the whole battle pass is replaced by 5, the path to its key
        // finds nothing and Damage would throw.
        var save = JObject.Parse(File.ReadAllText(CreateSave()));
        const string pass = "activities.activities[?(@.id == 'battle_pass_iron')]";
        (string Chunk, string Path, JToken Damage)[][] starts =
        [
            [
                ("user_data", "user.levelIndex", -1), ("user_data", "user.allUserUnits.units[0].level", int.MaxValue),
                ("arena_data", "arena_meta.levels_data", -1), ("activities_data", pass, 5),
                ("idle_incomes_data", "idle_incomes.patrol.last_claim", 1_800_000_000_000),
                ("idle_incomes_data", "idle_incomes.patrol.level", "damaged"),
            ],
            [
                ("user_data", "user.tutorialLevelIndex", int.MaxValue), ("activities_data", $"{pass}.key", "damaged"),
                ("arena_data", "arena_meta.season_cycle.duration", int.MaxValue),
                ("rewards_data", "periodic_reward.entries[0].endTime", 0),
            ],
            [
                ("arena_data", "arena_meta", "damaged"), ("activities_data", $"{pass}.parameters", 5),
                ("user_data", "user.allUserUnits.units[0].id", new JArray()),
                ("user_data", "user.allUserUnits.units[1].id", new JArray()),
            ],
            [("activities_data", $"{pass}.parameters[?(@.key == 'start_time')].value", "damaged")],
            [
                ("arena_data", "arena_enemies.enemies_data.enemies[0].units[0].level", int.MaxValue),
                ("auto_battler_data", "claimed[0]", int.MaxValue),
                ("battle_pass_data", "battle_pass_iron.renewable_status", int.MaxValue),
                ("user_data", "user.lootSequences[0].lootIndex", int.MaxValue),
            ],
        ];
        foreach (var damages in starts)
        {
            // Every step damages the copy that the previous step returned. The save itself stays
            // intact, so it can serve both as the backup and as the source of the expected values.
            var damaged = damages.Aggregate(save, (changed, damage) => Damage(changed, damage.Chunk, damage.Path, damage.Damage));
            var (result, _, warning, _) = DamagedSave.Start(damaged, save);
            Assert.Contains("was damaged", warning);
            Assert.All(damages, damage =>
                Assert.Equal(Read(save, damage.Chunk, damage.Path), Read(result, damage.Chunk, damage.Path)));
        }

        // In the first round the entry is removed from the file. In the second it stays, with the
        // given text in place of the chunk.
        foreach (var damage in (JToken?[])[null, ""])
        {
            var damaged = (JObject)save.DeepClone();
            damaged["tarn.storage.user_data"] = damage;
            if (damage == null) damaged.Remove("tarn.storage.user_data");
            var (result, _, warning, _) = DamagedSave.Start(damaged, save);
            Assert.Contains("was missing and has been restored", warning);
            Assert.Equal(Read(save, "user_data", "user.levelIndex"), Read(result, "user_data", "user.levelIndex"));
        }
    }

    [Fact]
    public void Other_values_replace_those_that_are_lost()
    {
        var save = JObject.Parse(File.ReadAllText(CreateSave()));
        var lastClaim = Read(save, "idle_incomes_data", "idle_incomes.patrol.last_claim");
        // Without a backup, the lost tutorial index must still come back with its old number, so
        // it has to be derived from other data. The level index beside it and the claim time
        // beside the damaged switch must survive unchanged.
        var damaged = Damage(save, "user_data", "user.tutorialLevelIndex", "damaged");
        damaged = Damage(damaged, "idle_incomes_data", "idle_incomes.patrol.is_enabled", "damaged");
        var result = DamagedSave.Start(damaged, backup: null).Save;
        foreach (var path in (string[])["user.tutorialLevelIndex", "user.levelIndex"])
            Assert.Equal(Read(save, "user_data", path), Read(result, "user_data", path));
        Assert.Equal(lastClaim, Read(result, "idle_incomes_data", "idle_incomes.patrol.last_claim"));
    }

    /// <summary>Without a backup, the value is lost or comes from the configuration. The second start must find nothing.</summary>
    [Fact]
    public void Damaged_value_without_a_backup_is_reported_only_once()
    {
        (string Offer, string Path, JToken? Damage)[] offerDamages =
        [
            ("starter_pack", "price", int.MaxValue), ("legend_pack", "price.productId", "damaged"),
            ("special_offer", "rewards[0].key", null), ("upgrade_pack", "key", "damaged"),
            ("new_unit_pack", "rewards[0].id", "damaged"),
        ];
        (string Chunk, string Path, JToken Damage, string? Expected)[] otherDamages =
        [
            ("rewards_data", "reward_repositories.event_coins[0].key", 5, null),
            ("user_data", "user.currentCommander", 0, "\"test\""),
        ];
        // An expected value above is compact JSON, so a text includes its quotes, as in
        // "\"test\"". A null means that the path must lead to nothing, whereas a stored JSON null
        // would be read as the text null.
        var save = JObject.Parse(File.ReadAllText(CreateSave()));
        var damaged = save;
        foreach (var (offer, path, damage) in offerDamages)
            damaged = Damage(damaged, "activities_data", $"{GetOfferPath(offer)}.{path}", damage);
        foreach (var (chunk, path, damage, _) in otherDamages) damaged = Damage(damaged, chunk, path, damage);

        var first = DamagedSave.Start(damaged, backup: null);
        Assert.Contains("was damaged", first.Warning);
        // The second start gets the output of the first. Any damage that the first start reported
        // but left in the save would be reported again here.
        var second = DamagedSave.Start(first.Save, backup: null);
        Assert.Null(second.Warning);
        Assert.Empty(second.LoggedErrors);
        // Just the keys are compared, in their order, because amounts and units of a repaired
        // offer may differ from those before.
        Assert.All(offerDamages, damage => Assert.Equal(ReadKinds(save, damage.Offer), ReadKinds(second.Save, damage.Offer)));
        Assert.All(otherDamages, damage => Assert.Equal(damage.Expected, Read(second.Save, damage.Chunk, damage.Path)));

        static string GetOfferPath(string id) =>
            $"activities.activities[?(@.id == '{id}')].parameters[?(@.key == 'offer')].value";

        // The units of some offers alternate.
        static string[] ReadKinds(JObject save, string offer) =>
            [.. Unpack(save, "activities_data").SelectTokens($"data.{GetOfferPath(offer)}..key").Select(key => $"{key}")];
    }

    [Fact]
    public void A_save_does_not_depend_on_the_language()
    {
        // This culture writes decimal numbers, negative numbers and dates with characters that the file would escape.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("ar-SA");
        // The verbatim string looks for a backslash followed by u, which begins an escaped
        // character in JSON. The culture is set before CreateSave, so it applies while the whole
        // save is made.
        Assert.DoesNotContain(@"\u", File.ReadAllText(CreateSave()));
    }

    /// <summary>Returns the preferences file.</summary>
    private string CreateSave()
    {
        // The steps below fill the places that the tests damage later. A path without a value
        // would make Damage throw, so a new path there may need a new step here.
        StartInMenu(level: 30);
        WinBattle();
        IReward[] rewards =
        [
            new EventCoinsReward(5), new SummonSparkReward(3), new ArenaCoinsReward(3), new KeyReward("rare_chest", 1),
            new KeyReward("epic_chest", 2), new ProfileIconReward { Id = "Skull" },
            new TokenReward(2, "Hovercraft"), new VipReward(duration: 2_592_000, [new DiamondReward(40)], period: 86_400),
        ];
        Game.Get<IRewardsService>().Receive(rewards, "test");
        var activities = Game.Get<IActivitiesServiceExtended>();
        // The offers are copied to an array first, because activating one may change the
        // collection that is being enumerated.
        foreach (var offer in activities.Activities.Values.OfType<OfferActivity>().Where(activities.CanActivate).ToArray())
            activities.Activate(offer);
        Game.Get<ArenaFactory>().LevelsRepository.CurrentLevelIndex = 3;
        Game.Get<IRepositoryService>().Inner("auto_battler_data").Build().Save("claimed", new[] { 5 });
        DataServiceFactory.UserService.UpdateLootData(new UserLootSequence("rare_chest", 3));
        var patrol = Game.Get<IIdleIncomeService>().Get("patrol");
        patrol.IncreaseLevel();
        // One test damages this switch and expects the claim time to survive, which needs a patrol
        // that was enabled before.
        Assert.True(patrol.IsEnabled);
        var file = Path.Combine(Game.Host.Options.UserFolder!, "preferences.json");
        // The game has to quit before the file is read, so that the tests see the final state.
        Quit();
        return file;
    }

    /// <summary>
    /// Returns a changed copy and leaves the given save alone. The path must exist in the chunk,
    /// otherwise the call throws. A null damage is stored as a JSON null and does not remove the
    /// member.
    /// </summary>
    private static JObject Damage(JObject save, string chunk, string path, JToken? damage)
    {
        var content = Unpack(save, chunk);
        content.SelectToken($"data.{path}")!.Replace(damage ?? JValue.CreateNull());
        var damaged = (JObject)save.DeepClone();
        damaged[$"tarn.storage.{chunk}"] = content.ToString(Formatting.None);
        return damaged;
    }

    /// <summary>
    /// Returns compact JSON, which makes values of any type comparable as text, or null if the path
    /// finds nothing.
    /// </summary>
    private static string? Read(JObject save, string chunk, string path) =>
        Unpack(save, chunk).SelectToken($"data.{path}")?.ToString(Formatting.None);

    /// <summary>
    /// The entry is a string, so it is parsed a second time here. The paths used by Damage and Read
    /// start below its member "data".
    /// </summary>
    private static JObject Unpack(JObject save, string chunk) =>
        JsonConvert.DeserializeObject<JObject>((string)save[$"tarn.storage.{chunk}"]!, keepDatesAsText)!;
}
