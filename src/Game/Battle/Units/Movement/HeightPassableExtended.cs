using Skirmish.Battle.Map.Entities;

namespace Skirmish.Battle.Units.Movement;

/// <summary>
/// Avoids obstacles. Heights of 0 and below (lowland and water) count as one level; higher up, the height must not change.
/// </summary>
public sealed class HeightPassableExtended : IPassable
{
    public PassableType Type => PassableType.Ground;

    public bool IsPassable(PassableArgs args) =>
        args.Obstacle is not (EnvironmentObstacle or DamageableObstacle)
        && (args.StartHeight >= 1 ? args.CurrentHex.Height == args.StartHeight : args.CurrentHex.Height <= 0);
}
