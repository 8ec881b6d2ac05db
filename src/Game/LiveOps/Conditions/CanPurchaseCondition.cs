/*
 * Checks whether the player can pay a set of prices by asking the prices service about them one by
 * one.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Framework.Conditions;
using Skirmish.LiveOps.Prices;

namespace Skirmish.LiveOps.Conditions;

/// <summary>True if the player can pay every price. An unreadable price cannot be paid.</summary>
public sealed class CanPurchaseCondition(params IPrice[]? prices) : ICondition
{
    public string Key => "can_purchase_condition";
    [JsonProperty("prices")] public IPrice[] Prices { get; } = prices ?? [];
}

public sealed class CanPurchaseConditionProcessor(IPricesService pricesService) : IConditionProcessor<CanPurchaseCondition>
{
    public const string CONDITION_PROCESSOR_PLACEMENT = "condition_processor_placement";

    /// <summary>
    /// Stops at the first price that fails, and an empty list gives true. The null test comes first
    /// so that a null entry never reaches the service.
    /// </summary>
    public bool Check(CanPurchaseCondition condition) =>
        condition.Prices.All(price => price != null && pricesService.CanPurchase(price, CONDITION_PROCESSOR_PLACEMENT));
}
