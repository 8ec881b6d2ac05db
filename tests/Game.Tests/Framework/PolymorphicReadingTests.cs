/*
 * Checks JSON reading in which a "key" field selects the class to create, along with property
 * aliases, the Json helper and type lookup by name. The nested node classes and NodeConverter form
 * a small hierarchy for this, and a scan applies the same rules to the converters of the game
 * assembly. Log texts are gathered in errors, since a bad record is logged and read as null, while
 * broken syntax throws.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Conditions;
using Skirmish.Framework.Parameters;
using Skirmish.Framework.Serialization;
using Skirmish.Framework.Ticking;

namespace Skirmish.Game.Tests.Framework;

public sealed class PolymorphicReadingTests : IDisposable
{
    private readonly Host host = new();
    private readonly List<string> errors = [];

    public PolymorphicReadingTests()
    {
        host.Log.PrintToConsole = false;
        host.Log.Written += entry => errors.Add(entry.Text);
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The key may stand anywhere in the record, and the number 7 matches the key "7", but letter
    /// case counts in both the field name and its value. A plain null is valid and logs nothing.
    /// </summary>
    [Theory]
    [InlineData("""{"key":"box","size":3,"inner":{"key":"leaf"}}""", "box 3 (leaf)", null)]
    [InlineData("""{"size":3,"key":"box"}""", "box 3 ()", null)]
    [InlineData("""{"key":7}""", "seven", null)]
    [InlineData("null", null, null)]
    [InlineData("""{"Key":"leaf"}""", null, "Element should have 'key' field. {")]
    [InlineData("[1, 2]", null, "Element should have 'key' field. [")]
    [InlineData("""{"key":"Leaf","size":1}""", null, "Element with type 'Leaf' not found. {\n  \"size\": 1\n}")]
    [InlineData("""{"key":"box","size":"large"}""", null, "Could not convert string to integer: large")]
    public void Key_selects_the_class_and_invalid_records_become_null(string record, string? expected, string? error)
    {
        // The leaf after each record proves that the reader has moved past a bad record and can
        // continue.
        var read = JsonConvert.DeserializeObject<INode[]>($"[{record}, {{\"key\":\"leaf\"}}]", new NodeConverter())!;
        Assert.Equal([expected, "leaf"], read.Select(element => element?.ToString()));
        // Exactly one message is expected per bad record. Line endings are unified because the
        // logged JSON spans several lines.
        if (error == null) Assert.Empty(errors);
        else Assert.Contains(error, Assert.Single(errors).ReplaceLineEndings("\n"));
    }

    [Fact]
    public void Syntax_error_propagates_with_its_line_number()
    {
        // The colon is missing in the second line. This is no bad record but unreadable text, so
        // the whole read fails.
        var error = Assert.Throws<JsonReaderException>(
            () => JsonConvert.DeserializeObject<INode[]>("[{\"key\":\"leaf\"},\n{\"key\" \"leaf\"}]", new NodeConverter()));
        Assert.Equal(2, error.LineNumber);
    }

    [Fact]
    public void Polymorphic_records_round_trip()
    {
        INode[] nodes = [new Box { Size = 2, Inner = new Leaf() }, new Seven()];
        var text = JsonConvert.SerializeObject(nodes, new NodeConverter());
        // Box opts in to serialization and its Key carries no attribute, yet the key must be
        // written, and first, or the text could not be read back.
        Assert.Equal("""[{"key":"box","size":2,"inner":{"key":"leaf"}},{"key":"7"}]""", text);
        Assert.Equal("box 2 (leaf) seven",
            string.Join(" ", JsonConvert.DeserializeObject<INode[]>(text, new NodeConverter())!.ToList()));
        var tag = (IParameter)new AnalyticsTagParameter("shop", true);
        var read = JsonConvert.DeserializeObject<IParameter>(JsonConvert.SerializeObject(tag), new ParameterConverterRead());
        // A wrong class falls back to default, a null text and false, and fails the comparison.
        Assert.Equal(("shop", true), read is AnalyticsTagParameter typed ? (typed.Value, typed.IsIap) : default);
    }

    /// <summary>One class that cannot be deserialized from "{}" breaks the key lookup for its whole base type.</summary>
    [Fact]
    public void Every_polymorphic_class_in_the_game_has_a_unique_key()
    {
        // From each concrete converter, climbs up to five base classes to the first generic one
        // and keeps it if it is the strict reader. A converter declared like NodeConverter would
        // yield INode.
        var baseTypes = typeof(Program).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(JsonConverter)))
            .Select(type => Enumerable.Range(0, 5)
                .Aggregate(type, (current, _) => current.IsGenericType ? current : current.BaseType ?? current))
            .Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(JsonConverterReadStrict<>))
            .Select(type => type.GetGenericArguments()[0]).Distinct().ToList();
        // Guards against a scan that finds nothing, with which the loop below would pass without
        // checking anything.
        Assert.Contains(typeof(ICondition), baseTypes);
        // The base types are known just at run time, so the generic method has to be closed and
        // called by reflection.
        var getTypes = typeof(JsonConverterTypeCache).GetMethod(nameof(JsonConverterTypeCache.GetTypes))!;
        foreach (var baseType in baseTypes)
        {
            var keys = (IReadOnlyDictionary<string, Type>)getTypes.MakeGenericMethod(baseType).Invoke(null, null)!;
            // Two classes with the same key would share one entry and make the dictionary smaller
            // than the list of types.
            Assert.Equal(baseType.GetAllTypes().Count, keys.Count);
        }
    }

    [Fact]
    public void Aliases_are_read_but_not_written()
    {
        var settings = new JsonSerializerSettings { ContractResolver = new JsonPropertyAliasContractResolver() };
        var renamed = JsonConvert.DeserializeObject<Renamed>("""{"watts":3,"other":4}""", settings)!;
        Assert.Equal((3, 4), (renamed.Power, renamed.Other));
        Assert.Equal("""{"power":3,"other":4}""", JsonConvert.SerializeObject(renamed, settings));
    }

    [Fact]
    public void Json_helper_ignores_nulls_and_replaces_collections()
    {
        Assert.Equal("""{"Numbers":[1]}""", Json.AsJson(new Defaults()));
        // The list from the text replaces the default; appending to it would give [1, 2].
        Assert.Equal([2], Json.FromJson<Defaults>("""{"Numbers":[2]}""")!.Numbers);
        // A null in the text is skipped, so the default list survives.
        Assert.Equal([1], Json.FromJson<Defaults>("""{"Numbers":null}""")!.Numbers);
    }

    [Fact]
    public void SerializedType_resolves_a_type_by_its_full_name_and_assembly()
    {
        Assert.Equal(typeof(AndCondition), new SerializedType("Skirmish.Framework.Conditions.AndCondition", "Skirmish").Value);
        Assert.Equal(typeof(AndCondition), new SerializedType(typeof(AndCondition)).Value);
        // Without its namespace the name finds nothing; that, an unknown assembly and a default
        // value give null and no exception.
        Assert.Null(new SerializedType("AndCondition", "Skirmish").Value);
        Assert.Null(new SerializedType("AndCondition", "Missing").Value);
        Assert.Null(default(SerializedType).Value);
    }

    /// <summary>
    /// The type asked about is not part of its own result.
    /// </summary>
    [Fact]
    public void Base_types_are_the_classes_up_to_object_and_then_the_interfaces() =>
        Assert.Equal([typeof(TickSequence), typeof(object), typeof(ITickable)], typeof(LoopTickSequence).GetBaseTypes());

    private interface INode : IJsonConvertable;

    private sealed class NodeConverter : JsonConverterReadStrict<INode>;

    private sealed class Leaf : INode
    {
        public string Key => "leaf";
        public override string ToString() => "leaf";
    }

    private sealed class Seven : INode
    {
        public string Key => "7";
        public override string ToString() => "seven";
    }

    [JsonObject(MemberSerialization.OptIn)]
    private sealed class Box : INode
    {
        public string Key => "box";
        [JsonProperty("size")] public int Size { get; init; }
        [JsonProperty("inner")] public INode? Inner { get; init; }
        public override string ToString() => $"box {Size} ({Inner})";
    }

    private sealed class Renamed
    {
        /// <summary>
        /// Alias names are trimmed, so " watts " matches "watts". "other" is also a real property,
        /// which keeps its value of 4, and the empty alias has no effect.
        /// </summary>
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
