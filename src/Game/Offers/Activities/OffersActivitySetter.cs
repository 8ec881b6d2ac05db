/*
 * Reads the offers configuration, picks out the offer activities and passes their base offers to
 * SetOffers as one array, which is empty if the configuration is missing.
 */
using Skirmish.Data;
using Skirmish.Framework.Startup;
using Skirmish.LiveOps.Activities;
using Skirmish.LiveOps.Offers;
using Skirmish.Storage.Configs;

namespace Skirmish.Offers.Activities;

/// <summary>Adds the base offers of the configured offer activities to the catalogue.</summary>
public sealed class OffersActivitySetter(IOffersService offersService, IConfigDataService configDataService) : IInitializable
{
    public void Initialize()
    {
        var config = configDataService.GetOrDefault<ActivitiesConfig<IActivity[]>>(Constants.ConfigConstants.OFFERS_CONFIG);
        var activities = config?.Activities ?? [];
        // The second OfType drops nulls, which BaseOffer is when an activity was configured
        // without an offer.
        offersService.SetOffers([.. activities.OfType<IOfferActivity>().Select(activity => activity.BaseOffer).OfType<IOffer>()]);
    }
}
