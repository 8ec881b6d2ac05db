namespace Skirmish.Battle.Units.Fighters;

/// <summary>The abilities that took effect in a shot.</summary>
[Flags]
public enum Strikes { None = 0, Double = 1, Critical = 2, Burning = 4, Freezing = 8, Multi = 16, Explosive = 32 }

/// <summary>One shot at one target, for views.</summary>
public readonly record struct ShotData(Transform Target, Strikes Strikes);
