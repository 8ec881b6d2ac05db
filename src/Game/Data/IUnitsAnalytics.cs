namespace Skirmish.Data;

/// <summary>Unit collection events. All data arguments are JSON texts.</summary>
public interface IUnitsAnalytics
{
    void TrackCollection(string collectionAnalyticsData);
    void TrackSummon(string summonedUnitAnalyticsData, string tag, string collectionAnalyticsData);
    void TrackIapSummon(string summonedUnitAnalyticsData, string tag, string collectionAnalyticsData);
    void TrackUpgrade(string upgradedUnitAnalyticsData);
}
