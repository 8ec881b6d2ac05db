namespace Skirmish.Data.Battles;

/// <summary>Published when a boss spawns.</summary>
public readonly record struct BossCreatedData;
