using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Power;

public interface IInitializedOccupied : IOccupied
{
    /// <summary>Sets the owner without notifying subscribers.</summary>
    void Initialize(Owner owner);
}
