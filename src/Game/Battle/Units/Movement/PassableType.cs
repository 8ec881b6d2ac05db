namespace Skirmish.Battle.Units.Movement;

/// How a unit gets about.
public enum PassableType { Ground, Air }
