using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Map.Entities;

/// <summary>Something that a squad picks up and carries back to its building.</summary>
public interface ICollectable
{
    bool CanCollect { get; }
    void OnCollect(Unit unit);

    /// <summary>Called when the collecting squad has arrived at the building that it came from.</summary>
    void OnOwnerDestinationReach(IOccupied occupied);
}
