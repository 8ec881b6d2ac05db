using Skirmish.LiveOps.Activities;

namespace Skirmish.Events.Race;

/// <summary>Holds the current race. A subscriber receives it at once, and every later one.</summary>
public interface IRaceEventService : IObservable<IRaceEvent>
{
    bool IsRaceEventActive { get; }
    IRaceEvent? RaceEvent { get; }

    void Activate(IActivity activity);
    void Deactivate(IActivity activity);
}
