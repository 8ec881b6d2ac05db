namespace Skirmish.Battle.Units.Damage;

/// <summary>The numeric values are serialized: do not reorder.</summary>
public enum DamageableType { Building, DamageableObstacle, Unit, Boss, BuildingDefender, RocketForCapture }
