/*
 * Translates a billing failure into an analytics code. An unknown reason counts as a lost
 * connection only if the network is unreachable at the moment of the call.
 */
using Skirmish.Data.Purchase;
using Skirmish.Publisher;

namespace Skirmish.Data.Utils;

public static class AnalyticsExtension
{
    public static int ToAnalyticsInt(this BillingFailureReason reason) => reason switch
    {
        BillingFailureReason.UserCancelled => OfferPurchaseResultConstants.PURCHASE_CANCELED,
        BillingFailureReason.Unknown
            when TarnWrapper.InternetReachabilityManager.NetworkReachability == NetworkReachability.NotReachable =>
            OfferPurchaseResultConstants.INTERNET_CONNECTION_FAIL,
        _ => OfferPurchaseResultConstants.UNKNOWN_FAIL,
    };
}
