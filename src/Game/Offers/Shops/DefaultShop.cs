/*
 * Carries the id of the store tab where an IShop is expected. Every other member it declares
 * throws, so code that walks over shops must leave this one out before it reads offers or
 * notifiers.
 */
using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Shops;

/// <summary>Identifies the store tab, which sells the section "store" instead of offers. Only the id is supported.</summary>
public sealed class DefaultShop(string id) : IShop
{
    public string Id => id;
    /// <summary>
    /// The default HasNotification of IShop reads this first, so it throws as well.
    /// </summary>
    public IReadOnlyReactiveProperty<bool> NotifierReactiveProperty => throw new NotImplementedException();
    public ShopViewConfig ShopViewConfig => throw new NotImplementedException();

    public IEnumerable<IOffer> GetOffers() => throw new NotImplementedException();
    public IOffer? GetOffer(string offerId) => throw new NotImplementedException();
    public List<IParameter> GetParameters(string offerId) => throw new NotImplementedException();
    public bool CanReceive(IOffer offer) => throw new NotImplementedException();
    public bool IsAvailable(IOffer offer) => throw new NotImplementedException();
    public Task<IOfferResult> Receive(IOffer offer) => throw new NotImplementedException();
}
