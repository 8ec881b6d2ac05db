namespace Skirmish.Battle.Map;

/// Stands in the way until squads have shot it down.
public sealed class DamageableObstacle : Obstacle;
