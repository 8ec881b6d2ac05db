using Newtonsoft.Json;
using Skirmish.Data;

namespace Skirmish.Offers.Dynamic;

/// <summary>A template of an offer whose unit depends on the player.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class BaseDynamicOffer(string key) : IDynamicOffer
{
    [JsonProperty("key")] public string Key => key;
    [JsonProperty("id"), RequiredContent] public string Id { get; init; } = "";

    /// <summary>A <c>RarityPrice</c> is resolved by the chosen unit, except in a priority offer.</summary>
    [JsonProperty("price")] public IPrice Price { get; init; } = null!;

    /// <summary>Granted in addition to the tokens.</summary>
    [JsonProperty("rewards")] public IReward[] Rewards { get; init; } = [];

    public override string ToString() => $"{Key} {Id}";
}

/// <summary>Unlocks a unit that is rarer than the player's best of its type.</summary>
public sealed class NewUnitDynamicOffer() : BaseDynamicOffer("new_unit")
{
    [JsonProperty("addRarity")] public int AddRarity { get; init; }

    /// <summary>The types take turns in this order.</summary>
    [JsonProperty("priority")] public UnitType[] Priority { get; init; } = [];

    /// <summary>A type is offered only while its best unit is more than this many rarities below the highest.</summary>
    [JsonProperty("minDeltaRarity")] public int MinDeltaRarity { get; init; }
}

/// <summary>Tokens of the first listed unit that the player does not own.</summary>
public sealed class PriorityUnitDynamicOffer() : BaseDynamicOffer("priority_unit")
{
    [JsonProperty("amount")] public int Amount { get; init; }
    [JsonProperty("priority")] public string[] Priority { get; init; } = [];
}

/// <summary>The tokens and coins for several levels of an owned unit.</summary>
public sealed class UpgradeUnitDynamicOffer() : BaseDynamicOffer("upgrade_unit")
{
    [JsonProperty("coefficientsByRateTypes")] public UnitUpgradeCoefficientsByRateType[] Coefficients { get; init; } = [];

    /// <summary>The types take turns in this order, unless the lookup names a unit.</summary>
    [JsonProperty("priority")] public UnitType[] Priority { get; init; } = [];

    public UnitUpgradeCoefficientsByRateType? GetCoefficients(RareType rareType) =>
        Coefficients.FirstOrDefault(row => row.RareType == rareType);
}

/// <param name="IncreaseLevelMax">The levels in the pack of a unit at level 1.</param>
/// <param name="IncreaseLevelMin">The levels in the pack of a unit that is one level below its maximum.</param>
public sealed record UnitUpgradeCoefficientsByRateType(
    [property: JsonProperty("rareType")] RareType RareType,
    [property: JsonProperty("increaseLevelMax")] float IncreaseLevelMax,
    [property: JsonProperty("increaseLevelMin")] float IncreaseLevelMin);
