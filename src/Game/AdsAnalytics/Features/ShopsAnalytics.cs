/*
 * Reports shop purchases as milestone events and stores, per shop, what was received since the
 * last reset. TrackOfferReceived records one offer and reports it; TrackResetStatistics reports
 * the recorded counts and then starts a new period. Both load the data, send through SendMilestone
 * and save.
 */
using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Features;

public sealed class ShopsAnalytics(
    IAnalyticsManager analyticsManager, IRepositoryService rootRepository, IDatetimeService datetimeService) : IShopsAnalytics
{
    private const string SHOP_ANALYTICS_DATA_FORMAT_KEY = "{0}_analytics_data";
    private const string RECEIVE_STATISTICS_EVENT_MILESTONE = "{0}_receive_statistics";
    private const string RECEIVE_OFFER_EVENT_MILESTONE = "{0}_receive";

    private readonly IRepositoryService analyticsRepositoryService = rootRepository.Analytics();

    public void TrackResetStatistics(string shopId)
    {
        var data = LoadAnalyticsData(shopId);
        var purchases = data.OfferPurchaseData.Select(offer => (offer.Key, (JToken)offer.Value.Count));
        // Must run before the changes below: the query over the purchases is only evaluated inside
        // SendMilestone, and the event needs the old reset count and timestamp.
        SendMilestone(shopId, data, string.Format(RECEIVE_STATISTICS_EVENT_MILESTONE, shopId), purchases);
        data.ResetCount++;
        data.LastResetTimestamp = datetimeService.Now.ToTimestamp();
        data.OfferPurchaseData.Clear();
        analyticsRepositoryService.Save(GetKey(shopId), data);
    }

    public void TrackOfferReceived(string shopId, string offerId, int possiblePurchaseCount, int purchaseCount)
    {
        var data = LoadAnalyticsData(shopId);
        // Replaces an earlier entry for the offer, so purchaseCount must be the total so far, not
        // an increase.
        data.OfferPurchaseData[offerId] = (possiblePurchaseCount, purchaseCount);
        // Reports what is left out of the limit: 5 possible and 2 bought gives 3/5.
        var remaining = FormattableString.Invariant($"{possiblePurchaseCount - purchaseCount}/{possiblePurchaseCount}");
        SendMilestone(shopId, data, string.Format(RECEIVE_OFFER_EVENT_MILESTONE, shopId), [(offerId, remaining)]);
        analyticsRepositoryService.Save(GetKey(shopId), data);
    }

    /// <summary>
    /// A shop with nothing saved gets fresh, empty data, which is not stored until one of the Track
    /// methods saves it.
    /// </summary>
    public ShopAnalyticsData LoadAnalyticsData(string shopId) =>
        analyticsRepositoryService.Load<ShopAnalyticsData>(GetKey(shopId)) ?? new ShopAnalyticsData();

    private static string GetKey(string shopId) => string.Format(SHOP_ANALYTICS_DATA_FORMAT_KEY, shopId);

    private void SendMilestone(string shopId, ShopAnalyticsData data, string milestone, IEnumerable<(string, JToken)> offers)
    {
        var json = new JObject { ["event_name"] = $"{shopId}_{data.ResetCount}" };
        foreach (var (offerId, value) in offers) json[offerId] = value;
        // Before the first reset the timestamp is 0, and the elapsed time is reported as 0 instead
        // of being counted from the start of the time scale.
        var secondsSinceReset = data.LastResetTimestamp < 1 ? 0 : datetimeService.Now.ToTimestamp() - data.LastResetTimestamp;
        analyticsManager.TrackEvent(InGameEventNames.Milestone, (int)secondsSinceReset, 0, json.ToCompactJson(), milestone);
    }
}
