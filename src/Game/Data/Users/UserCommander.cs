/*
 * Holds the saved state of one commander: its level and the prepaid charges of its abilities.
 * UserService adds an entry when an ability is first used with that commander.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Users;

[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class UserCommander()
{
    [JsonProperty(Order = 1)] internal readonly List<UserCommanderAbility> userCommanderAbilities = [];

    /// <summary>
    /// A new commander starts at level 1; the parameterless constructor leaves 0 until a stored
    /// level is read.
    /// </summary>
    public UserCommander(string id) : this()
    {
        Id = id;
        Level = 1;
    }

    [JsonProperty("id")] public string Id { get; internal set; } = "";
    [JsonProperty("level")] public int Level { get; internal set; }
    public IReadOnlyList<UserCommanderAbility> UserCommanderAbilities => userCommanderAbilities;
}

public sealed class UserCommanderAbility(string name, int count)
{
    [JsonProperty("name")] public string Name { get; } = name;

    /// <summary>Prepaid charges. Existing saves store them under "price".</summary>
    [JsonProperty("price")] public int Count { get; internal set; } = count;
}
