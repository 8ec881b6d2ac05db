using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

public interface IPathFactory
{
    /// The way to the first free hex beside the target.
    MovementData FindEmptyMovement(Hex from, Hex target, IPassable passable);
}
