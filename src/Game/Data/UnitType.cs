namespace Skirmish.Data;

/// <summary>The names are used in asset keys and the numeric values are serialized: do not rename or reorder.</summary>
public enum UnitType { Tank, Helicopter, Hovercraft, Buffer }
