using Newtonsoft.Json;

namespace Skirmish.Framework.Conditions;

/// <summary>True if any nested condition is true; false if there are none.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class OrCondition(params ICondition[] conditions) : ICondition<OrCondition>
{
    public string Key => "or";

    [JsonProperty("conditions")]
    public ICondition[] Conditions { get; } = conditions ?? [];
}
