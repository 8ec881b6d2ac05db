using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Units.Movement;

/// Goes around obstacles. Lowland and water are one level to it; on high ground it keeps its height.
public sealed class HeightPassableExtended : IPassable
{
    public PassableType Type => PassableType.Ground;

    public bool IsPassable(PassableArgs args) =>
        args.Obstacle is not (EnvironmentObstacle or DamageableObstacle)
        && (args.StartHeight >= 1 ? args.CurrentHex.Height == args.StartHeight : args.CurrentHex.Height <= 0);
}
