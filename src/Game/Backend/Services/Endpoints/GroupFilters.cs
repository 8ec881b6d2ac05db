/*
 * Builds the group filter data that requests carry: GroupFiltersModifier gathers values to store
 * or clear, and GroupFiltersQuery gathers search conditions. Filters are known by number, 1 to 5,
 * and the same numbers are the JSON names in GroupFilterList. The public methods fix the value
 * type, int for 1 to 4 and text for 5, then hand over to one private generic method that wraps the
 * value in a Filter<T>. They return the same builder, so calls can be chained. Collections are
 * created on first use, so null means that nothing of that kind was asked for.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Skirmish.Backend.Services.Endpoints;

/// <summary>
/// The numbers run from 1 to 6 in this order and go into requests through a cast to int, so
/// inserting or moving a member changes the meaning of the conditions sent.
/// </summary>
public enum ComparisonOperation { Equal = 1, NotEqual, GreaterOrEqual, LessOrEqual, Greater, Less }

/// <summary>
/// Filters that are null are left out when this is written as JSON, so a list with just Filter2 = 7
/// becomes {"2":7}.
/// </summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed record GroupFilterList
{
    [JsonProperty("1")] public int? Filter1 { get; init; }
    [JsonProperty("2")] public int? Filter2 { get; init; }
    [JsonProperty("3")] public int? Filter3 { get; init; }
    [JsonProperty("4")] public int? Filter4 { get; init; }
    [JsonProperty("5")] public string? Filter5 { get; init; }
}

/// <summary>The filter values that a request sets and clears. The last operation on a filter counts.</summary>
public sealed class GroupFiltersModifier
{
    /// <summary>
    /// An id is in at most one of these two collections, because setting and resetting each remove
    /// it from the other. A collection stays once created: after SetFilter1(3) and ResetFilter1(),
    /// GetFilters returns an empty object, not null.
    /// </summary>
    private Dictionary<int, IFilter>? filters;
    private HashSet<int>? removedFilters;

    public interface IFilter
    {
        int Id { get; }
        JToken CreateJsonValue();
    }

    public GroupFiltersModifier SetFilter1(int value) => SetFilter(1, value);
    public GroupFiltersModifier SetFilter2(int value) => SetFilter(2, value);
    public GroupFiltersModifier SetFilter3(int value) => SetFilter(3, value);
    public GroupFiltersModifier SetFilter4(int value) => SetFilter(4, value);
    /// <summary>
    /// A null text is stored as a JSON null under "5"; it does not put the filter among the removed
    /// ones, as ResetFilter5 does.
    /// </summary>
    public GroupFiltersModifier SetFilter5(string? value) => SetFilter(5, value);

    public GroupFiltersModifier ResetFilter1() => ResetFilter(1);
    public GroupFiltersModifier ResetFilter2() => ResetFilter(2);
    public GroupFiltersModifier ResetFilter3() => ResetFilter(3);
    public GroupFiltersModifier ResetFilter4() => ResetFilter(4);
    public GroupFiltersModifier ResetFilter5() => ResetFilter(5);

    public GroupFiltersModifier ResetAllFilters()
    {
        // Relies on the ids being 1 to Capacity without gaps. Filters that were never set are
        // marked as removed too.
        for (var id = 1; id <= GroupFiltersModel.Capacity; id++) ResetFilter(id);
        return this;
    }

    /// <summary>Null if no filter was ever set.</summary>
    internal JObject? GetFilters() => filters == null ? null
        : new JObject(filters.Values.Select(filter => new JProperty($"{filter.Id}", filter.CreateJsonValue())));

    /// <summary>Null if no filter was ever cleared.</summary>
    internal JArray? GetRemovedFilters() => removedFilters == null ? null : new JArray(removedFilters);

    /// <inheritdoc cref="GetRemovedFilters"/>
    internal List<int>? GetCrvRemovedFilters() => removedFilters?.ToList();

    private GroupFiltersModifier SetFilter<T>(int id, T value)
    {
        removedFilters?.Remove(id);
        (filters ??= new(GroupFiltersModel.Capacity))[id] = new Filter<T>(id, value);
        return this;
    }

    private GroupFiltersModifier ResetFilter(int id)
    {
        filters?.Remove(id);
        (removedFilters ??= []).Add(id);
        return this;
    }

    public sealed record Filter<T>(int Id, T Value) : IFilter
    {
        public JToken CreateJsonValue() => new JValue(Value);
    }
}

/// <summary>Conditions for a search of groups, at most one for each filter.</summary>
public sealed class GroupFiltersQuery
{
    public interface IFilter
    {
        int Id { get; }
        JToken CreateJsonValue();
        GetGroupsRequest.IFilterQuery GetCrvFilter();
    }

    /// <summary>In the order in which the filters were first set; null before.</summary>
    internal OrderedDictionary<int, IFilter>? Filters { get; private set; }

    public GroupFiltersQuery SetFilter1(ComparisonOperation operation, int value) => SetFilter(1, operation, value);
    public GroupFiltersQuery SetFilter2(ComparisonOperation operation, int value) => SetFilter(2, operation, value);
    public GroupFiltersQuery SetFilter3(ComparisonOperation operation, int value) => SetFilter(3, operation, value);
    public GroupFiltersQuery SetFilter4(ComparisonOperation operation, int value) => SetFilter(4, operation, value);
    public GroupFiltersQuery SetFilter5(ComparisonOperation operation, string? value) => SetFilter(5, operation, value);

    /// <summary>The JSON of each condition.</summary>
    internal IEnumerable<string> GetSerializedFilters() =>
        Filters?.Values.Select(filter => JsonConvert.SerializeObject(filter)) ?? [];

    /// <summary>
    /// A second condition on the same filter replaces the first, so a range cannot be built:
    /// GreaterOrEqual 10 followed by LessOrEqual 20 on filter 1 leaves just LessOrEqual 20.
    /// </summary>
    private GroupFiltersQuery SetFilter<T>(int id, ComparisonOperation operation, T value)
    {
        (Filters ??= new(GroupFiltersModel.Capacity))[id] = new Filter<T>(id, operation, value);
        return this;
    }

    /// <summary>
    /// With Json.NET's default settings, SetFilter1(GreaterOrEqual, 10) is written as
    /// {"field":1,"comparison":3,"value":10}.
    /// </summary>
    public sealed record Filter<T>(
        [property: JsonProperty("field")] int Id, [property: JsonProperty("comparison")] ComparisonOperation Operation,
        [property: JsonProperty("value")] T Value) : IFilter
    {
        public JToken CreateJsonValue() => new JValue(Value);

        public GetGroupsRequest.IFilterQuery GetCrvFilter() =>
            new GetGroupsRequest.FilterQuery<T>(Id, (int)Operation, Value);
    }
}
