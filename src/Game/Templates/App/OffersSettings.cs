using Skirmish.Data.Prices;
using Skirmish.Data.Rewards;
using Skirmish.Framework.Serialization;
using Skirmish.LiveOps.Offers;
using Skirmish.Offers.Common;

namespace Skirmish.Templates.App;

internal static class OffersSettings
{
    /// <summary>A restored purchase is matched by its price, so each non-consumable product needs an offer here.</summary>
    [Asset(nameof(OffersConfig))]
    private static OffersConfig Config() => new(
        logExceptionIfOfferNotFound: false,
        restorableRewards: [new SerializedType(typeof(NoAdsReward))],
        new CommonOffer("no_ads", new InAppPrice("no_ads"), new NoAdsReward()));
}
