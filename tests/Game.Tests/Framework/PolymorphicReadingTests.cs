using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Serialization;

namespace Skirmish.Game.Tests.Framework;

public sealed class PolymorphicReadingTests : IDisposable
{
    private readonly Host host = new();
    private readonly List<string> errors = [];

    public PolymorphicReadingTests()
    {
        host.Log.IsPrinted = false;
        host.Log.Written += entry => errors.Add(entry.Text);
    }

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("""{"key":"box","size":3,"inner":{"key":"leaf"}}""", "box 3 (leaf)", null)]
    [InlineData("""{"size":3,"key":"box"}""", "box 3 ()", null)]
    [InlineData("""{"key":7}""", "seven", null)]
    [InlineData("null", null, null)]
    [InlineData("""{"Key":"leaf"}""", null, "Element should have 'key' field. {")]
    [InlineData("[1, 2]", null, "Element should have 'key' field. [")]
    [InlineData("""{"key":"Leaf","size":1}""", null, "Element with type 'Leaf' not found. {\n  \"size\": 1\n}")]
    [InlineData("""{"key":"box","size":"large"}""", null, "Could not convert string to integer: large")]
    public void The_key_names_the_class(string record, string? thing, string? error)
    {
        var read = JsonConvert.DeserializeObject<IThing[]>($"[{record}, {{\"key\":\"leaf\"}}]", new ThingRead())!;
        Assert.Equal([thing, "leaf"], read.Select(element => element?.ToString()));
        if (error == null) Assert.Empty(errors);
        else Assert.Contains(error, Assert.Single(errors).ReplaceLineEndings("\n"));
    }

    [Fact]
    public void Broken_syntax_reaches_whoever_reads_the_text()
    {
        var error = Assert.Throws<JsonReaderException>(
            () => JsonConvert.DeserializeObject<IThing[]>("[{\"key\":\"leaf\"},\n{\"key\" \"leaf\"}]", new ThingRead()));
        Assert.Equal(2, error.LineNumber);
    }

    [Fact]
    public void What_is_written_reads_back()
    {
        IThing[] things = [new Box { Size = 2, Inner = new Leaf() }, new Seven()];
        var text = JsonConvert.SerializeObject(things, new ThingRead());
        Assert.Equal("""[{"key":"box","size":2,"inner":{"key":"leaf"}},{"key":"7"}]""", text);
        Assert.Equal("box 2 (leaf) seven", string.Join(" ", JsonConvert.DeserializeObject<IThing[]>(text, new ThingRead())!.ToList()));
        var tag = (IParameter)new AnalyticsTagParameter("shop", true);
        var read = JsonConvert.DeserializeObject<IParameter>(JsonConvert.SerializeObject(tag), new ParameterConverterRead());
        Assert.Equal(("shop", true), read is AnalyticsTagParameter known ? (known.Value, known.IsIap) : default);
    }

    /// A class that cannot be made from "{}" would cost its whole family.
    [Fact]
    public void Every_family_of_the_game_can_be_read()
    {
        var families = typeof(Program).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(JsonConverter)))
            .Select(type => Enumerable.Range(0, 5).Aggregate(type, (at, _) => at.IsGenericType ? at : at.BaseType ?? at))
            .Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(JsonConverterReadStrict<>))
            .Select(type => type.GetGenericArguments()[0]).Distinct().ToList();
        Assert.Contains(typeof(ICondition), families);
        var getTypes = typeof(JsonConverterTypeCache).GetMethod(nameof(JsonConverterTypeCache.GetTypes))!;
        foreach (var family in families)
        {
            var keys = (IReadOnlyDictionary<string, Type>)getTypes.MakeGenericMethod(family).Invoke(null, null)!;
            Assert.Equal(family.GetAllTypes().Count, keys.Count);
        }
    }

    [Fact]
    public void A_member_is_read_under_its_other_names_and_written_under_its_own()
    {
        var settings = new JsonSerializerSettings { ContractResolver = new JsonPropertyAliasContractResolver() };
        var renamed = JsonConvert.DeserializeObject<Renamed>("""{"watts":3,"other":4}""", settings)!;
        Assert.Equal((3, 4), (renamed.Power, renamed.Other));
        Assert.Equal("""{"power":3,"other":4}""", JsonConvert.SerializeObject(renamed, settings));
    }

    [Fact]
    public void The_games_own_json_leaves_nulls_out_and_replaces_what_was_there()
    {
        Assert.Equal("""{"Numbers":[1]}""", Json.AsJson(new Defaults()));
        Assert.Equal([2], Json.FromJson<Defaults>("""{"Numbers":[2]}""")!.Numbers);
        Assert.Equal([1], Json.FromJson<Defaults>("""{"Numbers":null}""")!.Numbers);
    }

    [Fact]
    public void A_class_is_found_by_its_full_name()
    {
        Assert.Equal(typeof(AndCondition), new SerializedType("Skirmish.Framework.Conditions.AndCondition").Value);
        Assert.Equal(typeof(AndCondition), new SerializedType(typeof(AndCondition)).Value);
        Assert.Null(new SerializedType("System.Diagnostics.Process").Value);
        Assert.Null(default(SerializedType).Value);
    }

    private interface IThing : IJsonConvertable;

    private sealed class ThingRead : JsonConverterReadStrict<IThing>;

    private sealed class Leaf : IThing
    {
        public string Key => "leaf";
        public override string ToString() => "leaf";
    }

    private sealed class Seven : IThing
    {
        public string Key => "7";
        public override string ToString() => "seven";
    }

    [JsonObject(MemberSerialization.OptIn)]
    private sealed class Box : IThing
    {
        public string Key => "box";
        [JsonProperty("size")] public int Size { get; init; }
        [JsonProperty("inner")] public IThing? Inner { get; init; }
        public override string ToString() => $"box {Size} ({Inner})";
    }

    private sealed class Renamed
    {
        [JsonProperty("power"), JsonPropertyAlias(" watts ", "other", "")] public int Power = 0;
        [JsonProperty("other")] public int Other = 0;
    }

    private sealed class Defaults
    {
        private Defaults(int _) { }
        public Defaults() { }
        public string? Name = null;
        public List<int> Numbers = [1];
    }
}
