using Newtonsoft.Json;

namespace Skirmish.Framework.Conditions;

/// Holds when all of its conditions hold, and without any.
[JsonObject(MemberSerialization.OptIn)]
public sealed class AndCondition(params ICondition[] conditions) : ICondition<AndCondition>
{
    public string Key => "and";

    [JsonProperty("conditions")]
    public ICondition[] Conditions { get; } = conditions ?? [];
}
