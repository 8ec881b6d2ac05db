namespace Skirmish.Battle.Map.Entities;

/// Rocks, woods and ruins: nobody drives through them.
public sealed class EnvironmentObstacle : Obstacle;
