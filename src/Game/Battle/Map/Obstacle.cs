namespace Skirmish.Battle.Map;

/// Takes up its whole tile.
public class Obstacle : BaseHexEntity;
