using Skirmish.Data;
using Skirmish.Data.Catalog;
using Skirmish.Data.Rewards;
using Skirmish.Economy.Purchasing.Rewards;
using Skirmish.Economy.Purchasing.Variants;

namespace Skirmish.Economy.Purchasing;

public enum PriceType { Ad = 0, Free = 1, Store = 2, GameCurrency = 3 }

/// <summary>A price as the screens show it. The product id and the currency are set only for game currency.</summary>
public sealed record PriceData(string Price, PriceType Type, string? ProductId = null, ProductType? GameCurrencyType = null)
{
    public PriceData(string price, string productId) : this(price, PriceType.Ad, productId)
    {
    }
}

/// <summary>One way to buy a product.</summary>
public sealed record PurchaseData(PriceData PriceData, BasePurchasing Purchasing);

/// <summary>A product with one worth. Several wrappers can share an id.</summary>
/// <param name="LoopSkipRewards">Leading packs that are skipped on every pass after the first.</param>
/// <param name="Count">Packs drawn per purchase.</param>
/// <param name="Rewards">The packs, in sequence order.</param>
public sealed record ProductWrapper(
    string Id, ProductWorth Worth, int LoopSkipRewards, int Count, IReadOnlyList<IProductRewardFactory> Rewards);

/// <summary>The price paid and the rewards actually received; both are empty if nothing was bought.</summary>
public sealed record BoughtData(bool IsBought, IReadOnlyList<IPrice> Prices, IReadOnlyList<IClientReward> Rewards);

public sealed record BoughtProductData(string ProductId, BasePurchasing Purchasing, int Count);

/// <summary>Extra rewards offered after a chest is opened, and the ways to claim them.</summary>
public sealed record AdditionalRewardsData(
    IReadOnlyList<IClientReward> Rewards, string Placement, IReadOnlyList<PurchaseData> PurchaseDatas);
