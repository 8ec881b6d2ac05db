using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>A squad's path: its hexes including both ends, its source and target, and its world-space waypoints.</summary>
public readonly record struct AttackPath(Hex[]? Path, IReachableObstacle? From, IReachableObstacle? To, Vector3[]? VectorPath);
