namespace Skirmish.Data;

/// A boss has entered the battle.
public readonly record struct BossCreatedData;
