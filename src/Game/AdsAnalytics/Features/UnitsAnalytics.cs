/*
 * Turns unit events into adapter calls with fixed event names, leaving both numbers at 0, so the
 * details travel in strings that the caller has formatted.
 */
using Skirmish.AdsAnalytics.Analytics;
using Skirmish.Data;

namespace Skirmish.AdsAnalytics.Features;

public sealed class UnitsAnalytics(IAnalyticsAdapter analyticsAdapter) : IUnitsAnalytics
{
    public void TrackCollection(string collectionAnalyticsData) =>
        analyticsAdapter.TrackEvent("collection", 0, 0, collectionAnalyticsData, "");

    /// <summary>
    /// The unit goes before the collection, as in TrackIapSummon; the two events differ only by
    /// name.
    /// </summary>
    public void TrackSummon(string summonedUnitAnalyticsData, string tag, string collectionAnalyticsData) =>
        analyticsAdapter.TrackTagEvent("unit_summon", tag, 0, 0, summonedUnitAnalyticsData, collectionAnalyticsData);

    public void TrackIapSummon(string summonedUnitAnalyticsData, string tag, string collectionAnalyticsData) =>
        analyticsAdapter.TrackTagEvent("iap_new_skin", tag, 0, 0, summonedUnitAnalyticsData, collectionAnalyticsData);

    public void TrackUpgrade(string upgradedUnitAnalyticsData) =>
        analyticsAdapter.TrackEvent("unit_upgrade", 0, 0, upgradedUnitAnalyticsData, "");
}
