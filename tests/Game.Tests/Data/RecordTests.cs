/*
 * Checks saved records, content records, repositories and small helpers on their own, without
 * starting a whole game journey. The JSON tests read a text, let the type repair or change what it
 * read, and compare the result or its serialized form. The others call one method with boundary
 * values or follow a short sequence of calls. No mutable state is shared between tests through
 * this class; its two fields are constant texts.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Debugging;
using Skirmish.Data.Levels;
using Skirmish.Data.Repositories;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Data.Utils;
using Skirmish.Events.Passes.Repositories;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Data;

public sealed class RecordTests
{
    /// <summary>
    /// The expected form of a user with nothing saved. It is compared as text, so property order
    /// and spacing count; the line breaks are only for reading and are stripped before the
    /// comparison.
    /// </summary>
    private const string NewUser = """
        {"tokenRandomIndex":0,"userCommanders":[],"selectedUserUnits":[],"lootBoxKeys":[],"adTimeData":[],"freeTimeData":[],
        "lootSequences":[],"allUserUnits":{"units":[]},"tutorialLevelIndex":0,"levelIndex":0,"coins":0,"diamonds":0,
        "accountLevelData":{"level":1,"experience":0},"hasNoAds":false,"currentCommander":"test",
        "availableLevelChests":{"levelChests":[]},"takenGrowthFundRewards":{"takenRewards":[]}}
        """;

    /// <summary>
    /// The numbers run from 1 to 17 without repeating, so a field that is dropped or swapped with
    /// another on reading, copying or writing changes the text and fails the test.
    /// </summary>
    private const string FullUser = """
        {"tokenRandomIndex":1,"userCommanders":[{"id":"a","level":2,"userCommanderAbilities":[{"name":"b","price":3}]}],
        "selectedUserUnits":["Tank"],"lootBoxKeys":[{"id":"c","count":4}],"adTimeData":[{"id":"d","lastTime":5}],
        "freeTimeData":[{"id":"e","lastTime":6}],"lootSequences":[{"id":"f","lootIndex":7}],
        "allUserUnits":{"units":[{"id":"Tank","tokens":8,"level":9}]},"tutorialLevelIndex":10,"levelIndex":11,"coins":12,
        "diamonds":13,"accountLevelData":{"level":14,"experience":15},"hasNoAds":true,"currentCommander":"a",
        "availableLevelChests":{"levelChests":[{"LevelIndex":16}]},"takenGrowthFundRewards":{"takenRewards":[17]}}
        """;

    /// <summary>
    /// Text goes through the deserializer, then the copy constructor, then the serializer. The
    /// second case shows the repairs: null collections come back empty and an account level of -2
    /// becomes 1, which gives the same text as an empty object.
    /// </summary>
    [Theory]
    [InlineData("{}", NewUser)]
    [InlineData("""{"allUserUnits":null,"selectedUserUnits":null,"accountLevelData":{"level":-2}}""", NewUser)]
    [InlineData(FullUser, FullUser)]
    public void User_keeps_its_stored_form_through_reading_and_copying(string stored, string expected) => Assert.Equal(
        expected.ReplaceLineEndings(""), JsonConvert.SerializeObject(new User(JsonConvert.DeserializeObject<User>(stored)!)));

    /// <summary>
    /// Puts the null one step deeper in each case: the whole map, one track, one entry of a track.
    /// Claiming has to build whatever is absent from that depth down.
    /// </summary>
    [Theory]
    [InlineData("{level_reward_states: null}")]
    [InlineData("{level_reward_states: {free: null}}")]
    [InlineData("{level_reward_states: {free: {1: null}}}")]
    public void Pass_reward_can_be_claimed_after_its_status_was_lost(string stored)
    {
        var settings = new JsonSerializerSettings { ContractResolver = new SavedContractResolver(() => false) };
        var status = JsonConvert.DeserializeObject<BattlePassColumnRewardsStatus>(stored, settings)!;
        status.SetIsClaimed("free", 1, 0);
        Assert.True(status.GetIsClaimed("free", 1, 0));
    }

    /// <summary>
    /// Keeps the sum of both indexes and fills the tutorial part first, up to 5. For example 3 + 4
    /// = 7 becomes 5 and 2, while 3 + 1 = 4 still fits in the tutorial and leaves 0 for the main
    /// levels.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 5, 2)]
    [InlineData(3, 1, 4, 0)]
    [InlineData(7, 2, 5, 4)]
    [InlineData(5, 9, 5, 9)]
    [InlineData(2, 0, 2, 0)]
    public void Level_indexes_adapt_to_five_tutorial_levels(int tutorial, int main, int newTutorial, int newMain) =>
        Assert.Equal((newTutorial, newMain), UserIndexesFixHandler.GetCorrectIndexes(5, tutorial, main));

    /// <summary>
    /// With a step of 5 the chests fall on 3, 8 and 13, and the listed 6 is added. A step of 0
    /// means no repetition, so only 3 and 6 remain.
    /// </summary>
    [Theory]
    [InlineData(5, new[] { 3, 6, 8, 13 })]
    [InlineData(0, new[] { 3, 6 })]
    public void Level_chests_are_periodic_or_listed(int eachLevel, int[] expected)
    {
        var chests = new LevelChestsConfig
        {
            AfterLevel = 3,
            EachLevel = eachLevel,
            LevelChestConfigs = [new() { AfterLevel = 6 }]
        };
        Assert.Equal(expected, Enumerable.Range(1, 15).Where(chests.IsChestDue));
    }

    [Fact]
    public void Content_records_apply_their_defaults()
    {
        // A count of -1 is raised to 1 and an explicit false is kept, whereas an absent
        // isConsumable reads as true. A null price list becomes an empty one, so callers can
        // enumerate it.
        var worth = ContentJson.Deserialize<ProductWorth>("", """{"count":-1,"isConsumable":false}""")!;
        Assert.Equal((1, false, 0, null), (worth.Count, worth.IsConsumable, worth.FreePeriod, worth.IsAd));
        Assert.True(ContentJson.Deserialize<ProductWorth>("", "{}")!.IsConsumable);
        Assert.Empty(ContentJson.Deserialize<ProfitSettings>("", """{"prices":null}""")!.Prices);
    }

    /// <summary>
    /// Next and Prev stay at the last and first value, while the loop forms wrap around. The
    /// undefined value 9 steps to 0, except that PrevLoop lands on the last value, 2.
    /// </summary>
    [Theory]
    [InlineData(AiComplexityType.Easy, 1, 1, 0, 2)]
    [InlineData(AiComplexityType.Hard, 2, 0, 1, 1)]
    [InlineData((AiComplexityType)9, 0, 0, 0, 2)]
    public void Enum_steps_stop_or_wrap_at_the_ends(AiComplexityType value, int next, int nextLoop, int prev, int prevLoop) =>
        Assert.Equal(
            (next, nextLoop, prev, prevLoop),
                ((int)value.Next(), (int)value.NextLoop(), (int)value.Prev(), (int)value.PrevLoop()));

    /// <summary>
    /// Past the end the index wraps by the list length: 7 gives position 2, now under its repeated
    /// name "c2", and 8 gives position 3, where "d" has no repeated name and keeps its own. A
    /// negative index or an empty list gives null.
    /// </summary>
    [Theory]
    [InlineData(2, false, "c")]
    [InlineData(7, false, "c2")]
    [InlineData(8, false, "d")]
    [InlineData(-1, false, null)]
    [InlineData(0, true, null)]
    public void Level_list_repeats_and_an_empty_one_has_no_level(int index, bool isTutorial, string? expected)
    {
        var content = new Content
        {
            Levels = [new("a"), new("b"), new("c") { RepeatedName = "c2" }, new("d"), new("e")],
            TutorialLevels = [],
        };
        Assert.Equal(expected, content.GetCurrentLevel(index, isTutorial)?.Name);
    }

    /// <summary>
    /// The argument is the number of elements to remove, not the size to keep: 10 less 3 leaves 7.
    /// Removing all 10 would leave nothing, so the array comes back whole.
    /// </summary>
    [Theory]
    [InlineData(3, 7)]
    [InlineData(10, 10)]
    public void Downsize_drops_trailing_elements_but_never_all(int count, int length) =>
        Assert.Equal(Enumerable.Range(0, length), Enumerable.Range(0, 10).ToArray().Downsize(count));

    [Fact]
    public void Debug_state_stream_reports_changes_only_while_subscribed()
    {
        var service = new DebugService(new DebugRepository(new MemoryRepositoryService()));
        var states = new List<bool>();
        // The loop is the body of the using statement, so the subscription ends with it and the
        // later change to true goes unrecorded. The first false repeats the starting state and the
        // second true repeats the one before, so neither is reported.
        using (service.GetDebugStateChangedObservable().Subscribe(states.Add))
            foreach (var state in (bool[])[false, true, true, false]) service.ChangeDebugState(state);
        service.ChangeDebugState(true);
        Assert.Equal([true, false], states);
    }

    [Fact]
    public void Rent_offer_remembers_its_last_level()
    {
        using var host = new Host(new HostOptions());
        var repository = new UnitRentRepository();
        Assert.Equal(0, repository.GetShowData().PreviousLevelIndex);
        repository.UpdateShowData(7);
        // Checks the stored text as well as the value read back, because renaming the property
        // would make levels that are already saved unreadable.
        Assert.Equal((7, """{"PreviousLevelIndex":7}"""),
            (repository.GetShowData().PreviousLevelIndex, PrefsStorage.UnitRentShowData));
    }

    /// <summary>
    /// Both values are strings, so the second push replaces the first. GetAll matches by
    /// assignability and finds the string as IComparable, but PopData needs the exact type and must
    /// leave the value in place when it returns null.
    /// </summary>
    [Fact]
    public void Transferred_data_is_popped_by_exact_type_only()
    {
        var container = new TransferableDataContainer();
        container.PushData("first");
        container.PushData("second");
        Assert.Null(container.PopData<IComparable>());
        Assert.Equal(["second"], container.GetAll<IComparable>());
        Assert.Equal("second", container.PopData<string>());
        Assert.False(container.HasData());
    }
}
