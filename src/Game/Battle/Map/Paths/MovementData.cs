using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// A few steps aside; none if there is no room.
public readonly record struct MovementData(Hex[] Path);
