namespace Skirmish.Battle.Units.Shooting;

/// <summary>Emitted by a shooter in every frame in which it has chosen a target.</summary>
public readonly record struct TargetFoundData;

/// <summary>Emitted by a shooter in every frame in which it finds no target, and when it is disposed.</summary>
public readonly record struct AllTargetsLostData;
