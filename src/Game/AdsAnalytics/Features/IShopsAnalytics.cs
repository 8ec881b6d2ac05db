using Newtonsoft.Json;

namespace Skirmish.AdsAnalytics.Features;

/// <summary>Reports what was bought in a shop between two resets.</summary>
public interface IShopsAnalytics
{
    void TrackResetStatistics(string shopId);

    /// <summary><paramref name="possiblePurchaseCount"/> is -1 for an offer without a limit.</summary>
    void TrackOfferReceived(string shopId, string offerId, int possiblePurchaseCount, int purchaseCount);

    ShopAnalyticsData LoadAnalyticsData(string shopId);
}

public sealed class ShopAnalyticsData
{
    /// <summary>The offers received since the last reset, by id.</summary>
    [JsonProperty("offerPurchaseData")]
    public Dictionary<string, (int PossibleCount, int Count)> OfferPurchaseData { get; private set; } = [];

    /// <summary>0 before the first reset.</summary>
    [JsonProperty("lastResetTimestamp")] public long LastResetTimestamp { get; set; }

    [JsonProperty("resetCount")] public int ResetCount { get; set; }
}
