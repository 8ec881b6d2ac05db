/*
 * Translates purchase steps into tagged analytics events. An attempt has its own event name, while
 * success, failure and restore share one and differ by the outcome number.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Data.Purchase;
using Skirmish.LiveOps.Offers;

namespace Skirmish.Economy.InApp;

public sealed class InAppAnalyticsProvider(IAnalyticsService analytics) : IInAppAnalyticsProvider
{
    private const string ResultEvent = "iap_result";
    /// <summary>
    /// NoError fills the argument that carries the failure reason when there is none.
    /// </summary>
    private const int Failed = 0, Purchased = 1, Restored = 2, NoError = 100;

    public void TrackPurchaseInitiated(string productId, string placement) =>
        analytics.TrackTagEvent("iap_attempt", productId, 0, 0, placement, "");

    public void TrackPurchaseSuccess(BillingProduct product, string placement)
    {
        // A success is sent twice, as a purchase with the full product and as an outcome beside
        // the failures.
        analytics.TrackPurchase(product, placement);
        analytics.TrackTagEvent(ResultEvent, product.Id, Purchased, NoError, placement, "");
    }

    public void TrackPurchaseFail(string productId, string placement, int failureReason) =>
        analytics.TrackTagEvent(ResultEvent, productId, Failed, failureReason, placement, "");

    public void TrackPurchaseRestore(BillingProduct product) =>
        analytics.TrackTagEvent(ResultEvent, product.Id, Restored, NoError, IOffersService.RESTORE_PLACEMENT, "");
}
