namespace Skirmish.Battle.Map.Entities;

/// <summary>Rocks, woods and ruins. They block ground units.</summary>
public sealed class EnvironmentObstacle : Obstacle;
