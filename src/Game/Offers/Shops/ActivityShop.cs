/*
 * Binds a shop to the activity that opens and closes it. ShopsService matches the two by activity
 * id and calls Reset when the activity ends.
 */
using Skirmish.AdsAnalytics.Features;
using Skirmish.Data;
using Skirmish.Data.Repositories;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Offers.Shops;

/// <summary>A shop that is open while its activity is active.</summary>
public sealed class ActivityShop(
    string id, IOfferParametersRepository parametersRepository, IOffersService offersService, IEnumerable<IOffer> offers,
    ShopViewConfig viewConfig, ReactiveProperty<bool> notifier, IShopsAnalytics analytics, IActivity activity)
    : BaseShop(id, parametersRepository, offersService, offers, viewConfig, notifier, analytics)
{
    public IActivity Activity => activity;

    /// <summary>Clears the purchase counts of all offers.</summary>
    public void Reset()
    {
        // Other saved parameters of the offer are kept. With its count gone, a consumable offer
        // starts again from zero purchases.
        foreach (var offer in GetOffers())
            SaveParameters(offer.Id, GetParameters(offer.Id).Where(saved => saved is not PurchasedCountShopOfferParameter));
    }
}
