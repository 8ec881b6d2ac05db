using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// A squad's way: the points it walks through, the hexes from the first to the last, and what lies at its ends.
public readonly record struct AttackPath(Hex[]? Path, IReachableObstacle? From, IReachableObstacle? To, Vector3[]? VectorPath);
