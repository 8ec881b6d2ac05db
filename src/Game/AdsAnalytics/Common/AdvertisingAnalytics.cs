using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Common;

public interface IAdvertisingAnalytics
{
    /// <summary>Reports that a rewarded ad was offered. The placement gets the "ad_rewarded_" prefix if it lacks it.</summary>
    void TrackRewardedOffer(string placement);
}

public sealed class AdvertisingAnalytics(IAnalyticsManager analyticsManager) : IAdvertisingAnalytics
{
    private const string Prefix = WrapperAnalyticsAdapter.RewardedPrefix + "_";

    public void TrackRewardedOffer(string placement) => analyticsManager.TrackRewardedOffer(
        placement.StartsWith(Prefix, StringComparison.Ordinal) ? placement : Prefix + placement);
}
