using Skirmish.Data;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Shops;

/// <summary>One tab of the shop screen: a fixed list of offers.</summary>
public interface IShop
{
    string Id { get; }

    /// <summary>True while the tab shows its notification dot.</summary>
    IReadOnlyReactiveProperty<bool> NotifierReactiveProperty { get; }

    ShopViewConfig ShopViewConfig { get; }
    IEnumerable<IOffer> GetOffers();
    IOffer? GetOffer(string offerId);
    List<IParameter> GetParameters(string offerId);

    /// <summary>Checks only the price and the rewards, so it can be true for a sold-out offer.</summary>
    bool CanReceive(IOffer offer);

    /// <summary>False if the offer is sold out or its rewards cannot be granted.</summary>
    bool IsAvailable(IOffer offer);

    Task<IOfferResult> Receive(IOffer offer);
}

public sealed record OfferResultNotAvailable(IOffer Offer, string Placement) : IOfferResult;
