using Newtonsoft.Json;

namespace Skirmish.Framework.Conditions;

/// <summary>True if all nested conditions are true, or if there are none.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AndCondition(params ICondition[] conditions) : ICondition<AndCondition>
{
    public string Key => "and";

    [JsonProperty("conditions")]
    public ICondition[] Conditions { get; } = conditions ?? [];
}
