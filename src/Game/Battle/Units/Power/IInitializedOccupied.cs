using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Power;

public interface IInitializedOccupied : IOccupied
{
    /// Gives it to somebody without a word.
    void Initialize(Owner owner);
}
