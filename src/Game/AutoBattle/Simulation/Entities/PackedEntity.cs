namespace Skirmish.AutoBattle.Simulation.Entities;

/// <summary>
/// A reference to an entity. It resolves only while that entity is alive, even if its id is used again. The default value never
/// resolves.
/// </summary>
public readonly record struct PackedEntity(int Id, int Generation);
