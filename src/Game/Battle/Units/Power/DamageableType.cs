namespace Skirmish.Battle.Units.Power;

/// What can be shot at. Stored by number.
public enum DamageableType { Building, DamageableObstacle, Unit, Boss, BuildingDefender, RocketForCapture }
