using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>Returns whether a squad at <paramref name="baseHeight"/> can enter a hex that holds the given entity.</summary>
public delegate bool StepRule(BaseHexEntity? entity, Hex hex, int baseHeight);
