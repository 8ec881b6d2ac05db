namespace Skirmish.Data;

/// <summary>Published when a boss spawns.</summary>
public readonly record struct BossCreatedData;
