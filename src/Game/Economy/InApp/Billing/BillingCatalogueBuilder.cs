using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp.Billing;

/// <summary>The products and options that the platform store is initialized with.</summary>
public sealed class BillingCatalogueBuilder
{
    /// <param name="StoreIds">Product ids by store name. A store without an entry uses the catalogue id.</param>
    public sealed record Entry(string Id, BillingProductKind Kind, IReadOnlyDictionary<string, string> StoreIds);

    public List<Entry> Products { get; } = [];

    /// <summary>Asks a real store to simulate payments. The test store always does.</summary>
    public bool UseSimulatedStore { get; init; }

    public Action<BillingProduct>? DeferredPurchaseListener { get; set; }
}
