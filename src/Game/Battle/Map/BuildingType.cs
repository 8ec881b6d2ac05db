namespace Skirmish.Battle.Map;

/// A factory's power grows by itself, a tower's does not.
public enum BuildingType { Factory, Shooting }
