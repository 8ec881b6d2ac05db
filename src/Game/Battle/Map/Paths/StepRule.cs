using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// Whether a squad may step onto a hex and what stands there, from ground of a height.
public delegate bool StepRule(BaseHexEntity? thing, Hex hex, int baseHeight);
