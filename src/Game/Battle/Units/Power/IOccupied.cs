using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Power;

/// Can be taken, and tells its new owner.
public interface IOccupied : IObservable<Owner>
{
    Owner Owner { get; }
    bool CanPowerGrowth { get; }
}
