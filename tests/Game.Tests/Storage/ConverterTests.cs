/*
 * Checks the JSON converters that migrate versioned records and those that read and write the
 * observable and thread-safe lists. The migration tests run stored text through the preferences
 * repository or the versioning converter, with two small records at the end as subjects. The list
 * test sends JSON through each converter and back.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skirmish.Framework.Serialization;
using Skirmish.Storage.Lists;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Storage;

public sealed class ConverterTests : GameTest
{
    /// <summary>
    /// The outer wallet has no version, so both steps run: Gold 1 becomes Coins 1, then 10. The
    /// nested one starts at its own version, so 3 becomes 30 from version 0 or 1 and stays 3 at
    /// version 2.
    /// </summary>
    [Theory]
    [InlineData("""{"Gold":3}""", 30)]
    [InlineData("""{"Coins":3,"JsonVersion":1}""", 30)]
    [InlineData("""{"Coins":3,"JsonVersion":2}""", 3)]
    public void Each_missing_migration_step_runs_once_including_nested_records(string stored, int coins)
    {
        Host.Preferences.SetString("wallet", $$"""{"Gold":1,"Savings":{{stored}} }""");
        var repository = new PrefsJsonRepositoryService();
        var expected = new Wallet(10, new Wallet(coins, null));
        Assert.Equal(expected, repository.Load<Wallet>("wallet"));
        // Saving must also store the version. Otherwise the second load would multiply again and
        // turn 10 into 100.
        repository.Save("wallet", expected);
        Assert.Equal(expected, repository.Load<Wallet>("wallet"));
    }

    [Fact]
    public void Missing_migration_step_throws_only_when_required()
    {
        var error = Assert.Throws<JsonSerializationException>(() => Read(requireEveryStep: true));
        Assert.Contains("Migrate_1", error.Message);
        Assert.NotNull(Read(requireEveryStep: false));

        static WithoutSteps? Read(bool requireEveryStep) =>
            JsonConvert.DeserializeObject<WithoutSteps>("{}", new JsonVersioningConverter(requireEveryStep));
    }

    [Theory]
    [InlineData(typeof(NotifyList<int>), typeof(NotifyListConverter<int>))]
    [InlineData(typeof(ThreadSafeList<int>), typeof(ThreadSafeListConverter<int>))]
    [InlineData(typeof(ThreadSafeNotifyList<int>), typeof(ThreadSafeNotifyListConverter<int>))]
    [InlineData(typeof(NotifyList<int>), typeof(NotifyListConverter))]
    [InlineData(typeof(ThreadSafeList<int>), typeof(ThreadSafeListConverter))]
    [InlineData(typeof(ThreadSafeNotifyList<int>), typeof(ThreadSafeNotifyListConverter))]
    public void Lists_round_trip_as_arrays_and_null_reads_as_empty(Type listType, Type converterType)
    {
        var converter = (JsonConverter)Activator.CreateInstance(converterType)!;
        Assert.Equal("[1,2,3]", RoundTrip("[1,2,3]"));
        // If null were read as null, the result would be "null" and not an empty array.
        Assert.Equal("[]", RoundTrip("null"));

        string RoundTrip(string json) =>
            JsonConvert.SerializeObject(JsonConvert.DeserializeObject(json, listType, converter), converter);
    }

    [JsonVersion(2)]
    private sealed record Wallet(int Coins, Wallet? Savings)
    {
        public static JObject Migrate_1(JObject json)
        {
            json["Coins"] = json["Gold"];
            return json;
        }

        /// <summary>
        /// Multiplying makes a repeated step visible, as 3 would end at 300 and not at 30.
        /// </summary>
        public static JObject Migrate_2(JObject json)
        {
            json["Coins"] = (int)json["Coins"]! * 10;
            return json;
        }
    }

    [JsonVersion(1)]
    private sealed record WithoutSteps;
}
