/*
 * Searches the data types by reflection for default values that Json.NET would fill in place and
 * thereby spoil. FindLossyDefaults creates a record through its contract, reads the defaults of
 * its members and lets IsLossy judge them. The private Lossy type proves that the search finds
 * both kinds of problem, since an empty result alone would also come from a broken detector. A
 * separate test checks how two menu sections treat null entries.
 */
using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Skirmish.Data.Settings;
using Skirmish.Data.Users;
using Skirmish.Game.Tests.Publisher;

namespace Skirmish.Game.Tests.Data;

/// <summary>
/// The JSON reader populates a member's default object instead of replacing it. That skips the object's get-only members and
/// appends to a list that already has items, so saved values are lost or mixed with the defaults.
/// </summary>
public sealed class JsonDefaultsTests : GameTest
{
    private static readonly DefaultContractResolver resolver = new();

    [Fact]
    public void No_record_has_a_default_that_discards_saved_values()
    {
        // A section type may also carry JSON attributes in the same assembly, so Distinct keeps it
        // from being reported twice.
        var records = typeof(User).Assembly.GetTypes().Where(HasJsonMembers).Concat(ContentRules.Sections.Values);
        Assert.Empty(records.Distinct().SelectMany(FindLossyDefaults));
    }

    [Fact]
    public void Null_rows_of_the_menu_sections_are_dropped()
    {
        // The null row must vanish and leave the row with level 3. Below, a null list must read as
        // an empty one.
        var chests = JsonConvert.DeserializeObject<LevelChestsConfig>("{LevelChestConfigs:[null,{afterLevel:3}]}")!;
        Assert.Equal(3, Assert.Single(chests.LevelChestConfigs).AfterLevel);
        var menu = JsonConvert.DeserializeObject<MainLayoutConfig>("{leftColumnIds:[null,'vip'],rightColumnIds:null}")!;
        Assert.Equal("vip", Assert.Single(menu.LeftColumnIds));
        Assert.Empty(menu.RightColumnIds);
    }

    [Fact]
    public void Lossy_defaults_are_detected() =>
        Assert.Equal(["Lossy.Level", "Lossy.Ids"], FindLossyDefaults(typeof(Lossy)));

    private static bool HasJsonMembers(Type type) => type
        .GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .Any(member => member.IsDefined(typeof(JsonPropertyAttribute)));

    private static IEnumerable<string> FindLossyDefaults(Type type)
    {
        // Abstract and open generic types cannot be instantiated, and a type without a default
        // creator offers no defaults to inspect.
        if (type.IsAbstract || type.ContainsGenericParameters) return [];
        if (resolver.ResolveContract(type) is not JsonObjectContract { DefaultCreator: { } create } contract) return [];
        var record = create();
        return contract.Properties
            .Where(member => member is { Ignored: false, Readable: true, Writable: true })
            .Where(member => member.ObjectCreationHandling != ObjectCreationHandling.Replace)
            .Where(member => IsLossy(member.ValueProvider!.GetValue(record)))
            .Select(member => $"{type.Name}.{member.UnderlyingName}");
    }

    /// <summary>
    /// Null, arrays and value types are replaced on reading, and an empty or read-only list has
    /// nothing to mix in. Another object is lossy when a constructor parameter matches a property
    /// without a setter: populating the existing object skips the constructor, the only way to set
    /// it.
    /// </summary>
    private static bool IsLossy(object? value) => value switch
    {
        null or Array or ValueType => false,
        IList list => list is { Count: > 0, IsReadOnly: false },
        _ => resolver.ResolveContract(value.GetType()) is JsonObjectContract contract && contract.CreatorParameters.Any(
            parameter => contract.Properties.GetClosestMatchProperty(parameter.PropertyName!) is { Writable: false }),
    };

    private sealed class Lossy
    {
        public UserAccountLevelData Level { get; set; } = new(1, 0);
        public List<int> Ids { get; set; } = [1];
    }
}
