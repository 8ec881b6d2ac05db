/*
 * Holds the current race, created when the configured activity starts and dropped when it ends.
 * Activities with another id are ignored.
 */
using Skirmish.LiveOps.Activities;

namespace Skirmish.Events.Race;

public sealed class RaceEventService(RaceEventConfig config, IRaceEventFactory raceEventFactory) : IRaceEventService
{
    private readonly IsolatedSubject<IRaceEvent> activated = new();

    public bool IsRaceEventActive => RaceEvent != null;
    public IRaceEvent? RaceEvent { get; private set; }

    public void Activate(IActivity activity)
    {
        if (activity.Id != config.ActivityId) return;
        RaceEvent = raceEventFactory.Create(config,
            RaceEventActivityHandler.GetActivityStartTime(activity), RaceEventActivityHandler.GetActivityEndTime(activity));
        // RaceEvent is set before publishing, so observers that read the property see the new
        // race.
        activated.Publish(RaceEvent);
    }

    public void Deactivate(IActivity activity)
    {
        // Only clears the property; subscribers get no signal.
        if (activity.Id == config.ActivityId) RaceEvent = null;
    }

    public IDisposable Subscribe(IObserver<IRaceEvent> observer)
    {
        // A late subscriber first receives the race already running, then later ones.
        if (RaceEvent != null) observer.OnNext(RaceEvent);
        return activated.Subscribe(observer);
    }
}
