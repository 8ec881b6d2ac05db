namespace Skirmish.Data;

/// What kind of body a unit has. Names are parts of asset keys, numbers are stored.
public enum UnitType { Tank, Helicopter, Hovercraft, Buffer }
