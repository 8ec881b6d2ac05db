using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Map.Paths;

/// The one way between two places, as it was when the squad set out.
public sealed class ConcreteAttackPathEnumerable(IReachableObstacle? from, IReachableObstacle? to, Pathfinding pathfinding)
    : ReadyPathEnumerable(from == null || to == null ? default : pathfinding.GetPath(from, to), pathfinding);
