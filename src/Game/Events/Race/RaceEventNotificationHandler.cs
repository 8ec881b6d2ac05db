/*
 * Keeps the latest and the previous progress per race, and reports their difference as the gain to
 * show.
 */
namespace Skirmish.Events.Race;

/// <summary>Remembers the player's progress between two showings of the menu, for the gain on the race button.</summary>
public interface IRaceEventNotificationHandler
{
    void Update(IRaceEvent raceEvent, int currentProgress);
    int GetNotificationDelta(IRaceEvent raceEvent);
}

public sealed class RaceEventNotificationHandler : IRaceEventNotificationHandler
{
    private readonly Dictionary<IRaceEvent, (int Latest, int Previous)> shownProgress = [];

    /// <summary>
    /// Both values start equal, so the gain is 0 until the first Update.
    /// </summary>
    public RaceEventNotificationHandler(IRaceEventService raceEventService) => raceEventService.Subscribe(
        raceEvent => shownProgress[raceEvent] = (raceEvent.CurrentStage.Progress, raceEvent.CurrentStage.Progress));

    /// <summary>
    /// Shifts the latest value to previous: (3, 3) updated with 5 becomes (5, 3), a gain of 2. A
    /// race that was never published has no entry, and the lookup throws.
    /// </summary>
    public void Update(IRaceEvent raceEvent, int currentProgress) =>
        shownProgress[raceEvent] = (currentProgress, shownProgress[raceEvent].Latest);

    public int GetNotificationDelta(IRaceEvent raceEvent) => shownProgress[raceEvent].Latest - shownProgress[raceEvent].Previous;
}
