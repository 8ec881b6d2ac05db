using Newtonsoft.Json;

namespace Skirmish.Framework.Conditions;

/// Holds when one of its conditions holds, and not without any.
[JsonObject(MemberSerialization.OptIn)]
public sealed class OrCondition(params ICondition[] conditions) : ICondition<OrCondition>
{
    public string Key => "or";

    [JsonProperty("conditions")]
    public ICondition[] Conditions { get; } = conditions ?? [];
}
