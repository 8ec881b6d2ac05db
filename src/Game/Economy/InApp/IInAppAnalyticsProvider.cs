/*
 * Receives the purchase steps that the store service reports for analytics.
 */
using Skirmish.Data.Purchase;

namespace Skirmish.Economy.InApp;

public interface IInAppAnalyticsProvider
{
    void TrackPurchaseInitiated(string productId, string placement);

    void TrackPurchaseSuccess(BillingProduct product, string placement);

    /// <summary>
    /// The failure reason is the number of a BillingFailureReason.
    /// </summary>
    void TrackPurchaseFail(string productId, string placement, int failureReason);

    void TrackPurchaseRestore(BillingProduct product);
}
