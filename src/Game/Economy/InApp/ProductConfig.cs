using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp;

/// <summary>A product's id in one store. A blank SKU stands for the catalogue id.</summary>
public sealed record ProductId(string? Sku, string Store = "GooglePlay");

/// <param name="OfflinePrice">The price text shown while the store has no localized price.</param>
public sealed record ProductConfig(
    string ProductId, BillingProductKind Type, string? OfflinePrice, IReadOnlyList<ProductId> StoreSpecific)
{
    /// <summary>Returns the product's ids by store name.</summary>
    public IReadOnlyDictionary<string, string> GetIDs()
    {
        var ids = new Dictionary<string, string>();
        foreach (var (sku, store) in StoreSpecific) ids[store] = string.IsNullOrWhiteSpace(sku) ? ProductId : sku;
        return ids;
    }
}
