using Newtonsoft.Json.Linq;
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Framework.Datetime;
using Skirmish.Publisher.Analytics;
using Skirmish.Storage.Repositories;

namespace Skirmish.AdsAnalytics.Features;

public sealed class ShopsAnalytics(
    IAnalyticsManager analyticsManager, IRepositoryService rootRepository, IDatetimeService datetimeService) : IShopsAnalytics
{
    private readonly IRepositoryService analyticsRepositoryService = rootRepository.Analytics();

    public void TrackResetStatistics(string shopId)
    {
        var data = LoadAnalyticsData(shopId);
        var purchases = data.OfferPurchaseData.Select(offer => (offer.Key, (JToken)offer.Value.Count));
        SendMilestone(shopId, data, $"{shopId}_receive_statistics", purchases);
        data.ResetCount++;
        data.LastResetTimestamp = datetimeService.Now.ToTimestamp();
        data.OfferPurchaseData.Clear();
        analyticsRepositoryService.Save(GetKey(shopId), data);
    }

    public void TrackOfferReceived(string shopId, string offerId, int possiblePurchaseCount, int purchaseCount)
    {
        var data = LoadAnalyticsData(shopId);
        data.OfferPurchaseData[offerId] = (possiblePurchaseCount, purchaseCount);
        var remaining = FormattableString.Invariant($"{possiblePurchaseCount - purchaseCount}/{possiblePurchaseCount}");
        SendMilestone(shopId, data, $"{shopId}_receive", [(offerId, remaining)]);
        analyticsRepositoryService.Save(GetKey(shopId), data);
    }

    public ShopAnalyticsData LoadAnalyticsData(string shopId) =>
        analyticsRepositoryService.Load<ShopAnalyticsData>(GetKey(shopId)) ?? new ShopAnalyticsData();

    private static string GetKey(string shopId) => $"{shopId}_analytics_data";

    private void SendMilestone(string shopId, ShopAnalyticsData data, string milestone, IEnumerable<(string, JToken)> offers)
    {
        var json = new JObject { ["event_name"] = $"{shopId}_{data.ResetCount}" };
        foreach (var (offerId, value) in offers) json[offerId] = value;
        var secondsSinceReset = data.LastResetTimestamp < 1 ? 0 : datetimeService.Now.ToTimestamp() - data.LastResetTimestamp;
        analyticsManager.TrackEvent(InGameEventNames.Milestone, (int)secondsSinceReset, 0, json.ToCompactJson(), milestone);
    }
}
