using Skirmish.Battle.Map.Hexes;

namespace Skirmish.Battle.Map.Paths;

/// <summary>The path to a free hex; empty if there is none.</summary>
public readonly record struct MovementData(Hex[] Path);
