using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Power;

/// Can be taken, and tells its new owner.
public interface IOccupied : IObservable<Owner>
{
    bool CanPowerGrowth { get; }
    Owner Owner { get; }
    IPower Power { get; }
    Transform Transform { get; }

    /// Somebody has arrived: a friend makes it stronger, others fight for it.
    void Capture(IInvader invader);
}
