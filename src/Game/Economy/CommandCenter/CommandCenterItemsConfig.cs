/*
 * Models the upgradeable items as records that Json.NET fills by the given property names. Each
 * item nests its steps with their prices, and its modifiers with their conditions.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Modifiers;
using Skirmish.Framework.Conditions;

namespace Skirmish.Economy.CommandCenter;

/// <summary>The items of the command center, which are upgraded in steps.</summary>
public sealed record CommandCenterItemsConfig([property: JsonProperty("itemConfigs")] IReadOnlyList<ItemConfig> ItemConfigs);

/// <param name="UpgradeConfigs">One entry for each step.</param>
public sealed record ItemConfig(
    [property: JsonProperty("id")] string ID,
    [property: JsonProperty("upgradeConfigs")] IReadOnlyList<ItemUpgradeConfig> UpgradeConfigs,
    [property: JsonProperty("modifierConfigs")] IReadOnlyList<ItemModifierConfig> ModifierConfigs);

public sealed record ItemModifierConfig(
    [property: JsonProperty("targetModifier")] ITargetModifier TargetModifier,
    [property: JsonProperty("enableCondition")] ICondition EnableCondition);

public sealed record ItemUpgradeConfig
{
    /// <summary>
    /// Stays an empty list if the JSON has no such key, so a step without prices needs no null
    /// check.
    /// </summary>
    [JsonProperty("prices")] public IReadOnlyList<IPrice> Prices { get; init; } = [];
}
