using Skirmish.Data.Catalog;
using Skirmish.Data.Rewards;

namespace Skirmish.Economy.Purchasing;

/// <summary>Provides the ways to buy the shop's products and chests. As a stream, it emits every completed purchase.</summary>
public interface IPurchasingFactory : IObservable<BoughtProductData>, IDisposable
{
    Task Initialize();

    /// <summary>Returns the first way to buy a one-off product, or null if the worth allows none.</summary>
    PurchaseData? GetPurchaseData(ProductWorth productWorth, IReadOnlyList<IClientReward> rewards, string productWrapperId);

    /// <summary>Lazily yields the choices of each of the product's worths in the order free, ad, store, game currency.</summary>
    IEnumerable<PurchaseData> GetPurchasing(string id);
}
