/*
 * Sends the front-line supplies events under the shared in-game event names. Because other
 * features use the same names, the JSON supplied by the caller has to identify this event; it is
 * passed on unchanged and nothing is stored.
 */
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Features;

public interface IFrontLineSuppliesAnalytics
{
    void TrackAvailable(string analyticsDataJson);
    void TrackStarted(string analyticsDataJson);
    void TrackScreenOpened(string screenName, string analyticsDataJson);
    void TrackMilestone(string milestoneName, int milestoneTime, string analyticsDataJson);
    void TrackResult(string analyticsDataJson);
}

public sealed class FrontLineSuppliesAnalytics(IAnalyticsManager analyticsManager) : IFrontLineSuppliesAnalytics
{
    /// <summary>
    /// Keeps no sent flag, so a caller that wants this reported once must see to that itself.
    /// </summary>
    public void TrackAvailable(string analyticsDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Available, 0, 0, analyticsDataJson);

    public void TrackStarted(string analyticsDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Started, 0, 0, analyticsDataJson);

    public void TrackScreenOpened(string screenName, string analyticsDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.ScreenOpen, 0, 0, analyticsDataJson, screenName);

    /// <summary>
    /// The time fills the first number argument, which is 0 in the other events here, and the name
    /// goes last.
    /// </summary>
    public void TrackMilestone(string milestoneName, int milestoneTime, string analyticsDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Milestone, milestoneTime, 0, analyticsDataJson, milestoneName);

    public void TrackResult(string analyticsDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Result, 0, 0, analyticsDataJson);
}
