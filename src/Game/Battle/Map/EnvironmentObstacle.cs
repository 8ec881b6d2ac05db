namespace Skirmish.Battle.Map;

/// Rocks, woods and ruins: nobody drives through them.
public sealed class EnvironmentObstacle : Obstacle;
