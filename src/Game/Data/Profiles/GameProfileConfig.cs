using Newtonsoft.Json;
using Skirmish.Framework.Conditions;

namespace Skirmish.Data.Profiles;

/// <summary>How a computer opponent's target combat power is split. A null coefficient disables that source of power.</summary>
public sealed record GameProfileConfig(
    float? UnitsCoefficient, float? AccountLevelCoefficient, float? ItemsCoefficient = null, float? GeneralCoefficient = null);

public sealed record GameProfileCollectionConfig
{
    [JsonProperty("coreProfiles")] public WithCondition[] CoreProfileCollection { get; init; } = [];

    /// <param name="Condition">Null if it is missing or unreadable; it then never holds.</param>
    public sealed record WithCondition(ICondition? Condition, [property: RequiredContent] GameProfileConfig ProfileConfig);
}
