using Newtonsoft.Json;

namespace Skirmish.Data.Prices;

public sealed record FreePrice : IPrice
{
    [JsonProperty("key")]
    public string Key => "free";
}

/// <summary>Paid by watching one rewarded ad, whatever the amount.</summary>
public sealed record AdsPrice() : IPrice
{
    public AdsPrice(int amount, string? placement) : this()
    {
        Amount = amount;
        Placement = placement;
    }

    public AdsPrice(string? placement, int amount = 1) : this(amount, placement)
    {
    }

    [JsonProperty("key")]
    public string Key => "ads";

    [JsonProperty("amount")]
    public int Amount { get; init; } = 1;

    /// <summary>Overrides the caller's placement for the ad.</summary>
    [JsonProperty("placement")]
    public string? Placement { get; init; }
}

/// <summary>Paid in the platform store.</summary>
public sealed record InAppPrice() : IPrice
{
    public InAppPrice(string productId) : this() => ProductId = productId;

    [JsonProperty("key")]
    public string Key => "in-app";

    /// <summary>The store's product id.</summary>
    [JsonProperty("productId")]
    public string ProductId { get; init; } = "";
}
