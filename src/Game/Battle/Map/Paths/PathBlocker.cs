using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Units.Movement;

namespace Skirmish.Battle.Map.Paths;

/// <summary>What keeps a squad from its target: another owner's building, shallow water, or cliffs and obstacles.</summary>
public enum PathBlocker { Building, Water, Land }

public static class PathBlockerExtensions
{
    /// <summary>Returns why there is no path. Buildings count first, because the player can capture them.</summary>
    public static PathBlocker FindBlocker(this Pathfinding pathfinding, IReachableObstacle from, IReachableObstacle to)
    {
        var passable = from.GetUnitTemplate(default)!.Passable;
        var owner = from.GetOwner();
        return HasPath(_ => false) ? PathBlocker.Building : HasPath(hex => hex.Height < 0) ? PathBlocker.Water : PathBlocker.Land;

        // Passes through all buildings, as if each were the target.
        bool HasPath(Predicate<Hex> isAlsoPassable) => pathfinding.SearchPath(
            from.CurrentTile!.HexPosition, to.CurrentTile!.HexPosition, (entity, hex, height) => isAlsoPassable(hex)
                || passable.IsPassable(new PassableArgs(hex, entity, height, owner, IsTargetHex: true))).Length > 0;
    }
}
