using Skirmish.Data;
using Skirmish.Data.Prices;
using Skirmish.Framework.Parameters;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Shops;

/// <summary>One tab of the shop screen: a fixed list of offers.</summary>
public interface IShop
{
    string Id { get; }

    /// <summary>True if the shop has opened since the player last saw it, or if an offer has just become affordable.</summary>
    IReadOnlyReactiveProperty<bool> NotifierReactiveProperty { get; }

    /// <summary>Whether the tab shows its notification dot, which also stays while an offer is free.</summary>
    bool HasNotification => NotifierReactiveProperty.Value
        || GetOffers().Any(offer => offer.Price is FreePrice && IsAvailable(offer));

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
