namespace Skirmish.Data;

/// How much of the map each owner holds, from 0 to 1.
public readonly record struct GameStateData(IReadOnlyDictionary<string, float> Progress);
