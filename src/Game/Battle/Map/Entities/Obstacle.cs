namespace Skirmish.Battle.Map.Entities;

/// Takes up its whole tile.
public class Obstacle : BaseHexEntity;
