namespace Skirmish.Battle.Map.Entities;

/// <summary>An entity that occupies its whole tile.</summary>
public class Obstacle : BaseHexEntity;
