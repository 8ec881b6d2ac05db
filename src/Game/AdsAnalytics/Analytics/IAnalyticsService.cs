namespace Skirmish.AdsAnalytics.Analytics;

/// <summary>Logs each event under the "Analytics" tag and forwards it to the adapter.</summary>
public interface IAnalyticsService : IAnalyticsAdapter;
