namespace Skirmish.Data.Battles;

/// <summary>Each owner's share of the map, from 0 to 1.</summary>
public readonly record struct GameStateData(IReadOnlyDictionary<string, float> Progress);
