using Newtonsoft.Json;

namespace Skirmish.Data.Purchase;

/// <summary>An entry of the "in_apps" section: the game's product id, its kind and the store's product id.</summary>
public sealed record InAppData(
    [property: JsonProperty("id"), RequiredContent] string Id,
    [property: JsonProperty("type")] BillingProductKind Type,
    [property: JsonProperty("purchaseId"), RequiredContent] string PurchaseId);
