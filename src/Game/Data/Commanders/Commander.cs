using Newtonsoft.Json;

namespace Skirmish.Data.Commanders;

public sealed class CommandersWrapper
{
    [JsonProperty("commanders"), RequiredContent] public IReadOnlyList<Commander> Commanders { get; init; } = [];
}

public sealed class Commander
{
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("abilities")] public IReadOnlyList<CommanderAbility> Abilities { get; init; } = [];
}

public sealed class CommanderAbility
{
    /// <summary>Also names the ability's asset, "Abilities/&lt;name&gt;.asset".</summary>
    [JsonProperty("name")] public string Name { get; init; } = "";

    [JsonProperty("level")] public int Level { get; init; } = 1;

    /// <summary>The coins that one use costs when the player has no charge.</summary>
    [JsonProperty("price")] public int Price { get; init; }
}
