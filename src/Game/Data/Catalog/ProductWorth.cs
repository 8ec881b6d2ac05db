using Newtonsoft.Json;
using Skirmish.Data.Rewards;

namespace Skirmish.Data.Catalog;

/// <summary>One way to obtain an item: free, for an ad, for game currency or in the platform store.</summary>
public sealed record ProductWorth
{
    public ProductWorth(string? purchaseId, bool isConsumable)
    {
        PurchaseId = purchaseId;
        IsConsumable = isConsumable;
    }

    [JsonConstructor]
    public ProductWorth(
        string? purchaseId = null, bool? isAd = null, int? adPeriod = null, bool? isFree = null, int? freePeriod = null,
        string? productId = null, int? amount = null, ProductType? type = null, int count = 1) : this(purchaseId, true)
    {
        IsAd = isAd;
        AdPeriod = adPeriod;
        IsFree = isFree;
        FreePeriod = freePeriod ?? 0;
        ProductId = productId;
        Amount = amount;
        Type = type;
        Count = Math.Max(count, 1);
    }

    /// <summary>The platform store's product id.</summary>
    public string? PurchaseId { get; }

    public bool IsConsumable { get; init; }
    public bool? IsAd { get; }

    /// <summary>Seconds between two ad purchases.</summary>
    public int? AdPeriod { get; }

    public bool? IsFree { get; }

    /// <summary>Seconds between two free claims.</summary>
    public int? FreePeriod { get; }

    /// <summary>The unit or chest id, when the currency is tokens or keys.</summary>
    public string? ProductId { get; }

    public int? Amount { get; }
    public ProductType? Type { get; }

    /// <summary>The number of chest openings per purchase.</summary>
    public int Count { get; }
}
