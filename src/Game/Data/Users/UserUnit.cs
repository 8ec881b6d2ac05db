/*
 * Stores a player's units for the JSON save: one record per unit with its id, level and tokens,
 * and a wrapper that saves the list as an object. Level and tokens change in place, from within
 * this assembly.
 */
using Newtonsoft.Json;
using Skirmish.Framework.Serialization;

namespace Skirmish.Data.Users;

/// <summary>The player's progress with one unit. At level 0 it is not owned yet and only collects tokens.</summary>
public sealed record UserUnit
{
    public UserUnit(string id, int level) : this(id, level, 0)
    {
    }

    [JsonConstructor]
    public UserUnit(string id, int level, int tokens)
    {
        Id = id;
        // A negative level becomes 0, the state of a unit not owned.
        Level = Math.Max(level, 0);
        Tokens = tokens;
    }

    [JsonProperty("id")] public string Id { get; }
    [JsonProperty("tokens")] public int Tokens { get; internal set; }
    [JsonProperty("level"), JsonConverter(typeof(SavedCountConverter))] public int Level { get; internal set; }
}

[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class UserUnits
{
    [JsonProperty] internal List<UserUnit> units = [];

    public IReadOnlyList<UserUnit> Units => units;
}
