using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Map.Bonuses;

/// <summary>Sends the released squad after its collector, or by its own route if it cannot pass there.</summary>
public sealed class NeutralUnitCollectableBonusProcessor(Pathfinding pathfinding, IReadOnlyList<IReachableObstacle> buildings)
    : ICollectableBonusProcessor<NeutralUnitCollectableBonus>
{
    public void TryCollect(NeutralUnitCollectableBonus bonus, Unit unit)
    {
        var paths = new ReadyPathEnumerable(FindPath(bonus, unit.CurrentPath.Current, unit.Owner), pathfinding);
        bonus.Attack(Math.Max(bonus.Settings.NeutralUnitValue, 1), unit.Owner, paths);
    }

    private AttackPath FindPath(NeutralUnitCollectableBonus bonus, AttackPath collectorPath, Owner owner)
    {
        // A squad spawns halfway between its first two points, so the repeated point puts it on the bonus.
        var start = Pathfinding.HexPositionToVector(bonus.HexPosition);
        var roundTrip = collectorPath.VectorPath!;
        Vector3[] points = [start, start, .. roundTrip[(roundTrip.Length / 2)..]];
        if (pathfinding.IsPathValid(points, bonus.GetUnitTemplate(owner)!, owner))
            return new AttackPath(collectorPath.Path, bonus, collectorPath.From, points);
        if (pathfinding.TryGetPath(bonus, collectorPath.From, out var ownPath)) return ownPath;
        var target = FindNearest(bonus, owner) ?? FindNearest(bonus, new Owner(PlayersSettings.Current.NeutralId))
            ?? FindNearest(bonus, default)
            ?? throw new InvalidOperationException($"No available buildings for {bonus.GetType()} in {bonus.HexPosition}");
        return pathfinding.GetPath(bonus, target);
    }

    // The default owner matches every building.
    private IReachableObstacle? FindNearest(CollectableBonus bonus, Owner owner) => buildings
        .Where(building => (owner == default || building.GetOwner() == owner) && building.IsReachable)
        .Where(building => pathfinding.TryGetPath(bonus, building, out _))
        .MinBy(building => Vector3.Distance(building.GetTransform().Position, bonus.Transform.Position));
}
