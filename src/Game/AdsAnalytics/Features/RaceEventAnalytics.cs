/*
 * Sends the race event reports under the shared in-game event names. The caller prepares the JSON,
 * which is passed on as it is, and also decides when and how often to report, since no state is
 * kept here.
 */
using Skirmish.Publisher.Analytics;

namespace Skirmish.AdsAnalytics.Features;

public interface IRaceEventAnalytics
{
    void TrackInGameEventAvailable(string eventAvailableDataJson);
    void TrackInGameEventScreenOpen(string openedScreenName, string eventScreenOpenDataJson);
    void TrackInGameEventStarted(string eventStartedDataJson);
    void TrackInGameEventMilestone(string milestoneName, int inGameEventSpendTime, string eventMilestoneDataJson);
    void TrackInGameEventResult(string eventResultDataJson);
}

public sealed class RaceEventAnalytics(IAnalyticsManager analyticsManager) : IRaceEventAnalytics
{
    /// <summary>
    /// The empty last argument marks that there is no screen or milestone name to report.
    /// </summary>
    public void TrackInGameEventAvailable(string eventAvailableDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Available, 0, 0, eventAvailableDataJson, "");

    /// <summary>
    /// The parameters are both strings and change places on the way: the JSON goes before the
    /// screen name in the event.
    /// </summary>
    public void TrackInGameEventScreenOpen(string openedScreenName, string eventScreenOpenDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.ScreenOpen, 0, 0, eventScreenOpenDataJson, openedScreenName);

    public void TrackInGameEventStarted(string eventStartedDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Started, 0, 0, eventStartedDataJson, "");

    /// <summary>
    /// The time spent goes in the first number argument; the other race events send 0 there.
    /// </summary>
    public void TrackInGameEventMilestone(string milestoneName, int inGameEventSpendTime, string eventMilestoneDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Milestone, inGameEventSpendTime, 0, eventMilestoneDataJson, milestoneName);

    public void TrackInGameEventResult(string eventResultDataJson) =>
        analyticsManager.TrackEvent(InGameEventNames.Result, 0, 0, eventResultDataJson, "");
}
