namespace Skirmish.Battle.Units.Damage;

/// What can be shot at. Stored by number.
public enum DamageableType { Building, DamageableObstacle, Unit, Boss, BuildingDefender, RocketForCapture }
