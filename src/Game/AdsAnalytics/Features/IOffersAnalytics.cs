/*
 * Defines the reports for two kinds of offer: the first group carries a placement and remaining
 * time where they apply, while the Iap group carries a source and how the offer was opened.
 */
namespace Skirmish.AdsAnalytics.Features;

/// <summary>Offer events. Times are in seconds; <c>isForceOpen</c> is true if the game opened the offer automatically.</summary>
public interface IOffersAnalytics
{
    void TrackStartOffers(IEnumerable<string> offerIds);
    void TrackOfferAvailable(string id, int remainingTime);
    void TrackOfferShown(string id, string placement, int remainingTime);
    void TrackOfferClosed(string id, string placement, int remainingTime);
    void TrackOfferUnavailable(string id);
    void TrackOfferPurchaseAttempt(string id, string placement, int remainingTime);
    void TrackOfferPurchaseSuccess(string id, string placement, int remainingTime);
    void TrackOfferPurchaseFailed(string id, string placement, int remainingTime);
    void TrackIapOfferShown(string id, string source, bool isForceOpen);
    void TrackIapOfferPurchaseAttempt(string id, string source, bool isForceOpen);
    /// <summary>
    /// The result code is a plain number that is passed on without being interpreted.
    /// </summary>
    void TrackIapOfferPurchaseResult(string id, int purchaseResult, string source, bool isForceOpen);
}
