using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services.Endpoints;

public enum ComparisonOperation { Equal = 1, NotEqual, GreaterOrEqual, LessOrEqual, Greater, Less }

/// <summary>Values that groups are searched by: four numbers and a text.</summary>
public sealed record GroupFilterList
{
    [JsonProperty("1")] public int? Filter1 { get; init; }
    [JsonProperty("2")] public int? Filter2 { get; init; }
    [JsonProperty("3")] public int? Filter3 { get; init; }
    [JsonProperty("4")] public int? Filter4 { get; init; }
    [JsonProperty("5")] public string? Filter5 { get; init; }

    [JsonIgnore] public bool IsEmpty => (Filter1 ?? Filter2 ?? Filter3 ?? Filter4) == null && Filter5 == null;
}

/// <summary>The filter values that a request sets and clears. The last operation on a filter counts.</summary>
public sealed class GroupFiltersModifier
{
    private const int Capacity = 5;

    private HashSet<int>? removedFilters;
    private JObject? filters;

    public GroupFiltersModifier SetFilter1(int value) => SetFilter(1, value);
    public GroupFiltersModifier SetFilter2(int value) => SetFilter(2, value);
    public GroupFiltersModifier SetFilter3(int value) => SetFilter(3, value);
    public GroupFiltersModifier SetFilter4(int value) => SetFilter(4, value);
    public GroupFiltersModifier SetFilter5(string? value) => SetFilter(5, value);

    public GroupFiltersModifier ResetFilter1() => ResetFilter(1);
    public GroupFiltersModifier ResetFilter2() => ResetFilter(2);
    public GroupFiltersModifier ResetFilter3() => ResetFilter(3);
    public GroupFiltersModifier ResetFilter4() => ResetFilter(4);
    public GroupFiltersModifier ResetFilter5() => ResetFilter(5);

    public GroupFiltersModifier ResetAllFilters()
    {
        for (var id = 1; id <= Capacity; id++) ResetFilter(id);
        return this;
    }

    /// <summary>Null if no filter was ever set.</summary>
    public JObject? GetFilters() => filters;

    /// <summary>Null if no filter was ever cleared.</summary>
    public IReadOnlyCollection<int>? GetRemovedFilters() => removedFilters;

    private GroupFiltersModifier SetFilter(int id, JToken? value)
    {
        removedFilters?.Remove(id);
        (filters ??= [])[$"{id}"] = value ?? JValue.CreateNull();
        return this;
    }

    private GroupFiltersModifier ResetFilter(int id)
    {
        filters?.Remove($"{id}");
        (removedFilters ??= []).Add(id);
        return this;
    }
}

/// <summary>A condition on one filter. Its text is its JSON.</summary>
public sealed record FilterQuery(
    [property: JsonProperty("field")] int Id, [property: JsonProperty("comparison")] ComparisonOperation Operation,
    [property: JsonProperty("value")] object? Value)
{
    public override string ToString() => JsonConvert.SerializeObject(this);
}

/// <summary>Conditions for a search of groups, at most one for each filter.</summary>
public sealed class GroupFiltersQuery
{
    private readonly OrderedDictionary<int, FilterQuery> filters = [];

    public GroupFiltersQuery SetFilter1(ComparisonOperation operation, int value) => SetFilter(1, operation, value);
    public GroupFiltersQuery SetFilter2(ComparisonOperation operation, int value) => SetFilter(2, operation, value);
    public GroupFiltersQuery SetFilter3(ComparisonOperation operation, int value) => SetFilter(3, operation, value);
    public GroupFiltersQuery SetFilter4(ComparisonOperation operation, int value) => SetFilter(4, operation, value);
    public GroupFiltersQuery SetFilter5(ComparisonOperation operation, string? value) => SetFilter(5, operation, value);

    /// <summary>The JSON of each condition.</summary>
    public IEnumerable<string> GetSerializedFilters() => filters.Values.Select(filter => $"{filter}");

    private GroupFiltersQuery SetFilter(int id, ComparisonOperation operation, object? value)
    {
        filters[id] = new FilterQuery(id, operation, value);
        return this;
    }
}
