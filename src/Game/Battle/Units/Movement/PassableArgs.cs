using Skirmish.Battle.Map;

namespace Skirmish.Battle.Units.Movement;

/// One step that a unit might take: onto a hex and what stands there, from a height, on behalf of an owner.
public readonly record struct PassableArgs(
    Hex CurrentHex, BaseHexEntity? Obstacle, int StartHeight, Owner InitialOwner, bool IsTargetHex);
