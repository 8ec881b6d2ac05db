using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Events.Race.Analytics;
using Skirmish.LiveOps.Rewards;
using Skirmish.Storage;
using Skirmish.Storage.Repositories;

namespace Skirmish.Game.Tests.Storage;

public sealed class RepositoryTests
{
    private readonly ChunkStorageData chunk = new("quests_data");
    private readonly IRepositoryService root;

    public RepositoryTests() => root = new StorageRepository([chunk]);

    private string Content => chunk.Data.ToString(Newtonsoft.Json.Formatting.None);

    [Fact]
    public void Reused_builder_creates_nested_scopes()
    {
        var builder = root.Inner("quests_data").Inner("daily");
        var daily = builder.Build();
        var quests = builder.Inner("quests").Build();
        quests.Save("a", new Quest("win", 3));
        daily.Save("start", 100L);
        Assert.Equal("""{"daily":{"quests":{"a":{"Goal":"win","Count":3}},"start":100}}""", Content);
        Assert.Equal(new Quest("win", 3), quests.Load<Quest>("a"));
        Assert.Equal(0, quests.Load<int>("start"));

        // Scopes can be nested in other scopes.
        Assert.Equal(3, daily.Inner("quests").Inner("a").Build().Load<int>("Count"));
        ((IClearableRepositoryService)quests).Clear();
        Assert.Equal("""{"daily":{"quests":{},"start":100}}""", Content);
        daily.Delete("start");
        Assert.Equal("""{"daily":{"quests":{}}}""", Content);
    }

#if DEBUG
    [Theory]
    [InlineData(3, false)]
    [InlineData(-3, true)]
    public void Saving_a_value_that_counts_as_damaged_when_it_is_loaded_is_logged(int count, bool isLogged)
    {
        using var host = new Host(new HostOptions());
        host.Log.PrintToConsole = false;
        var errors = new List<LogEntry>();
        host.Log.Written += errors.Add;
        root.Inner("quests_data").Build().Save("a", new Quest("win", count));
        Assert.Equal(isLogged, errors.Any(error => error.StackTrace?.Contains(nameof(RepositoryTests)) == true));
    }
#endif

    [Fact]
    public void Damaged_value_in_nested_scopes_is_restored_from_the_backup_file()
    {
        var folder = Directory.CreateTempSubdirectory();
        WriteSave("preferences.json", "{ Goal: 'win', Count: 'damaged' }");
        WriteSave("preferences.previous.json", "{ Goal: 'win', Count: 3 }");
        using (var host = new Host(new HostOptions { UserFolder = folder.FullName }))
        {
            host.Log.PrintToConsole = false;
            new LocalStorageProvider().Load([chunk]);
            var quests = root.Inner("quests_data").Build().Inner("daily").Build().Inner("quests").Build();
            Assert.Equal(new Quest("win", 3), quests.Load<Quest>("a"));
            Assert.Contains("damaged", host.Preferences.GetString("tarn.storage.quests_data.damaged1"));
            Assert.Contains("restored", Assert.Single(host.Preferences.ErrorMessages));
            Assert.Equal("""{"daily":{"quests":{"a":{"Goal":"win","Count":3}}}}""", Content);
        }
        folder.Delete(recursive: true);

        void WriteSave(string file, string quest) => File.WriteAllText(
            Path.Combine(folder.FullName, file),
            $$"""{ "tarn.storage.quests_data": "{ data: { daily: { quests: { a: {{quest}} } } } }" }""");
    }

    [Fact]
    public void Null_in_a_list_of_records_is_removed_with_a_message()
    {
        using var host = new Host();
        host.Log.PrintToConsole = false;
        chunk.Save(JObject.Parse("""{"daily":[{"Goal":"win","Count":3},null]}"""));
        Assert.Equal([new Quest("win", 3)], root.Inner("quests_data").Build().Load<List<Quest>>("daily")!);
        Assert.Equal("""{"daily":[{"Goal":"win","Count":3}]}""", Content);
        Assert.Single(host.Preferences.ErrorMessages);
    }

    [Fact]
    public void Record_of_a_newer_version_does_not_count_as_damaged_after_its_list_is_saved_again()
    {
        using var host = new Host();
        host.Log.PrintToConsole = false;
        host.Preferences.SetString("newest_game_version", "99.0.0");
        chunk.Save(JObject.Parse("""{"gifts":[{"key":"coin","amount":3},{"key":"later"}]}"""));
        var scope = root.Inner("quests_data", new RewardConverterRead()).Build();
        scope.Save("gifts", scope.Load<IReward?[]>("gifts"));
        Assert.Equal(2, scope.Load<IReward?[]>("gifts")!.Length);
        Assert.Empty(host.Preferences.ErrorMessages);
    }

    [Fact]
    public void Scope_inside_a_damaged_record_can_be_cleared()
    {
        chunk.Save(JObject.Parse("""{"daily":null}"""));
        var quest = root.Inner("quests_data").Inner("daily").Inner("quests").Inner("a").Build();
        ((IClearableRepositoryService)quest).Clear();
        Assert.Equal("""{"daily":null}""", Content);
    }

    [Fact]
    public void Null_in_place_of_a_list_or_record_keeps_the_default()
    {
        chunk.Save(JObject.Parse("""{"shop":{"offerPurchaseData":null},"race":{"FirstStageStats":null}}"""));
        var scope = root.Inner("quests_data").Build();
        Assert.Empty(scope.Load<ShopAnalyticsData>("shop")!.OfferPurchaseData);
        Assert.NotNull(scope.Load<RaceEventAnalyticsData>("race")!.FirstStageStats);
    }

    [Fact]
    public void Non_object_on_the_path_loads_as_default_and_is_replaced_on_save()
    {
        using var host = new Host();
        host.Log.PrintToConsole = false;
        chunk.Save(JObject.Parse("""{"daily":5,"gone":null}"""));
        var daily = root.Inner("quests_data").Inner("daily").Build();
        Assert.Null(daily.Load<string>("a"));
        Assert.Null(root.Inner("quests_data").Build().Load<Quest>("gone"));
        daily.Save<string?>("a", null);
        Assert.Equal("""{"gone":null,"daily":{"a":null}}""", Content);
        Assert.Single(host.Preferences.ErrorMessages);
    }

    [Fact]
    public void Serialization_failure_leaves_the_chunk_unchanged()
    {
        var daily = root.Inner("quests_data").Inner("daily").Build();
        Assert.ThrowsAny<Exception>(() => daily.Save("a", new Unserializable()));
        Assert.Equal("{}", Content);
    }

    [Fact]
    public void Editing_a_saved_or_loaded_json_tree_does_not_change_the_stored_one()
    {
        var scope = root.Inner("quests_data").Build();
        var wallet = new JObject { ["coins"] = 5 };
        scope.Save("wallet", wallet);
        wallet["coins"] = 1;
        scope.Load<JObject>("wallet")!["coins"] = 2;
        scope.Load<JToken>("wallet")!["coins"] = 3;
        Assert.Equal("""{"wallet":{"coins":5}}""", Content);

        scope.Inner("wallet").Build().Save("coins", 6);
        Assert.Equal("""{"wallet":{"coins":6}}""", Content);
    }

    [Fact]
    public void Root_repository_accepts_only_chunk_ids_and_objects()
    {
        Assert.Null(root.Load<JObject>("nowhere"));
        root.Delete("nowhere");
        Assert.Throws<KeyNotFoundException>(() => root.Save("nowhere", new JObject()));
        Assert.ThrowsAny<Exception>(() => root.Save("quests_data", 5));
        Assert.Equal("{}", Content);
    }

    [Theory]
    [InlineData("1970-01-01T00:00:01.9", 1)]
    [InlineData("1970-01-02T00:00:00", 86400)]
    public void Timestamps_truncate_to_whole_seconds(string time, long seconds)
    {
        var dateTime = DateTime.Parse(time, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal(seconds, dateTime.ToTimestamp());
        Assert.Equal(seconds, seconds.FromTimestamp().ToTimestamp());
    }

    private sealed record Quest(string Goal, int Count);

    private sealed class Unserializable
    {
        public int Value => throw new InvalidOperationException();
    }
}
