using Skirmish.Data.Users;
using Skirmish.LiveOps.Offers;
using Skirmish.LiveOps.Prices;

namespace Skirmish.Economy.Purchasing.Variants;

/// <summary>The dependencies that all purchasing variants share.</summary>
public sealed record PurchasingServices(
    IUserService User, IPricesService Prices, IOffersService Offers, IOfferFactory OfferFactory);
