using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Map.Paths;

/// <summary>A single path between two buildings, computed once on construction.</summary>
public sealed class ConcreteAttackPathEnumerable(IReachableObstacle? from, IReachableObstacle? to, Pathfinding pathfinding)
    : ReadyPathEnumerable(from == null || to == null ? default : pathfinding.GetPath(from, to), pathfinding);
