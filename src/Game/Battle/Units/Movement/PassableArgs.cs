using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Units.Movement;

/// <summary>
/// One candidate step: the hex to enter, the entity on it, the height stepped from, and the moving unit's owner.
/// </summary>
public readonly record struct PassableArgs(
    Hex CurrentHex, BaseHexEntity? Obstacle, int StartHeight, Owner InitialOwner, bool IsTargetHex);
