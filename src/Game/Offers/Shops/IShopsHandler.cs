/*
 * Lets shops be handed to handlers through the untyped interface, while the typed one drops shops
 * of other types before its own SetShops runs.
 */
namespace Skirmish.Offers.Shops;

/// <summary>Receives the shops of one type.</summary>
public interface IShopsHandler
{
    Type ShopType { get; }
    void SetShops(IEnumerable<IShop> shops);
}

public interface IShopsHandler<T> : IShopsHandler where T : IShop
{
    Type IShopsHandler.ShopType => typeof(T);
    void IShopsHandler.SetShops(IEnumerable<IShop> shops) => SetShops(shops.OfType<T>());
    void SetShops(IEnumerable<T> shops);
}
