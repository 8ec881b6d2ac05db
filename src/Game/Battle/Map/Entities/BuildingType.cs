namespace Skirmish.Battle.Map.Entities;

/// A factory's power grows by itself, a tower's does not.
public enum BuildingType { Factory, Shooting }
