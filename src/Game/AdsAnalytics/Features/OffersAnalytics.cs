/*
 * Forwards offer events to the analytics manager. Ordinary offers have matching manager methods
 * and are passed on one to one, while the Iap offers share the general tag event, which TrackIap
 * fills in. No state is kept, so repeated calls send repeated events.
 */
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Features;

public sealed class OffersAnalytics(IAnalyticsManager analyticsManager) : IOffersAnalytics
{
    /// <summary>The analytics back end has no event for this.</summary>
    public void TrackStartOffers(IEnumerable<string> offerIds)
    {
    }

    public void TrackOfferAvailable(string id, int remainingTime) => analyticsManager.TrackOfferAvailable(id, remainingTime);

    public void TrackOfferShown(string id, string placement, int remainingTime) =>
        analyticsManager.TrackOfferShown(id, placement, remainingTime);

    public void TrackOfferClosed(string id, string placement, int remainingTime) =>
        analyticsManager.TrackOfferClosed(id, placement, remainingTime);

    public void TrackOfferUnavailable(string id) => analyticsManager.TrackOfferUnavailable(id);

    public void TrackOfferPurchaseAttempt(string id, string placement, int remainingTime) =>
        analyticsManager.TrackOfferPurchaseAttempt(id, placement, remainingTime);

    public void TrackOfferPurchaseSuccess(string id, string placement, int remainingTime) =>
        analyticsManager.TrackOfferPurchaseSuccess(id, placement, remainingTime);

    public void TrackOfferPurchaseFailed(string id, string placement, int remainingTime) =>
        analyticsManager.TrackOfferPurchaseFailed(id, placement, remainingTime);

    /// <summary>
    /// Leaves the purchase result at its default of 0, as the attempt event does, because no
    /// purchase has finished yet.
    /// </summary>
    public void TrackIapOfferShown(string id, string source, bool isForceOpen) => TrackIap("iap_offer", id, source, isForceOpen);

    public void TrackIapOfferPurchaseAttempt(string id, string source, bool isForceOpen) =>
        TrackIap("iap_attempt", id, source, isForceOpen);

    public void TrackIapOfferPurchaseResult(string id, int purchaseResult, string source, bool isForceOpen) =>
        TrackIap("iap_result", id, source, isForceOpen, purchaseResult);

    /// <summary>
    /// Encodes the way of opening as 2 for automatic and 1 otherwise. A result of 3 for offer x
    /// from source menu, opened automatically, becomes iap_result, x, 2, 3, menu and an empty
    /// string.
    /// </summary>
    private void TrackIap(string eventName, string id, string source, bool isForceOpen, int purchaseResult = 0) =>
        analyticsManager.TrackTagEvent(eventName, id, isForceOpen ? 2 : 1, purchaseResult, source, "");
}
