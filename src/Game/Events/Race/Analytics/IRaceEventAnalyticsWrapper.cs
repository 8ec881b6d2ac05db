namespace Skirmish.Events.Race.Analytics;

/// <summary>Numbers the periods of the race and builds the payloads of its analytics events.</summary>
public interface IRaceEventAnalyticsWrapper
{
    IRaceEventAnalyticsRepository AnalyticsRepository { get; }

    /// <summary>Also counts the new period.</summary>
    void TrackInGameEventAvailable();

    void TrackInGameEventScreenOpen(string openedScreenName);
    void TrackInGameEventStarted();
    void TrackInGameEventMilestone(DateTime startEventTime, string milestoneName);
    void TrackInGameEventResult(int currentStageNumber, DateTime startEventTime);
    void ClearCycleData();
}
