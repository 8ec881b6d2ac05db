using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Units.Movement;

/// One step that a unit might take: onto a hex and what stands there, from a height, on behalf of an owner.
public readonly record struct PassableArgs(
    Hex CurrentHex, BaseHexEntity? Obstacle, int StartHeight, Owner InitialOwner, bool IsTargetHex);
