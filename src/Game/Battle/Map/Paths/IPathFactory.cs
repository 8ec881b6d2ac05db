using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

public interface IPathFactory
{
    /// <summary>Returns the path to the nearest free neighbour of the target.</summary>
    MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable);
}
