using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Shops;

/// <summary>A shop that is always open.</summary>
public sealed class CommonShop(
    string id, IOfferParametersRepository parametersRepository, IOffersService offersService, IEnumerable<IOffer> offers,
    ShopViewConfig viewConfig, ReactiveProperty<bool> notifier, IShopsAnalytics analytics)
    : BaseShop(id, parametersRepository, offersService, offers, viewConfig, notifier, analytics);
