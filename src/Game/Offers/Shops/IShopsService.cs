namespace Skirmish.Offers.Shops;

public interface IShopsService
{
    /// <summary>Raised for activity shops only; common shops are open from the start.</summary>
    event Action<IShop>? ShopActivated;

    event Action<IShop>? ShopDeactivated;
    IReadOnlyDictionary<string, IShop> Shops { get; }
    IReadOnlyDictionary<string, IShop> ActiveShops { get; }
}
