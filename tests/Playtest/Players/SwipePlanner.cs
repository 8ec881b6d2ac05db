using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data.Battles;

namespace Skirmish.Playtest.Players;

/// <summary>Chooses the scripted player's next swipe from the numbers, owners and routes that a player can see.</summary>
internal sealed class SwipePlanner
{
    private const int MaxSources = 4, SafetyMargin = 3, LossPerTower = 5, TowerRangeInHexes = 2, MinSquad = 4,
        MinPowerToMove = 15;
    private const float SecondsPerHex = 1.45f;
    private const double MaxSecondsWithoutAttack = 35;

    private readonly LevelBehaviour level;
    private readonly Pathfinding pathfinding = new();
    private readonly Owner player = new(PlayersSettings.Current.PlayerId), neutral = new(PlayersSettings.Current.NeutralId);
    private double lastAttack = GameTime.Now;

    public SwipePlanner(LevelBehaviour level)
    {
        this.level = level;
        pathfinding.SetMap(level.Map);
    }

    /// <summary>Returns the sources followed by the target, or null to wait.</summary>
    public IReachableObstacle[]? Plan()
    {
        Route[] routes = [.. level.Map.Buildings.Values
            .Where(building => building.Owner == player && building.Power.Value >= MinSquad && !IsUnderHud(building))
            .SelectMany(pathfinding.GetPathLengths, (from, path) => new Route(from, path.Key, path.Value))
            .Where(route => route.To is Building)];
        var attacks = routes.Where(route => route.To.GetOwner() != player).GroupBy(route => route.To)
            .Select(PlanAttack).OfType<Attack>().ToList();

        // If nothing can be captured for a long time, power has stopped growing: attack the weakest target anyway.
        var attack = attacks.Where(candidate => candidate.Shortfall <= 0).MinBy(candidate => candidate.Cost)
            ?? (GameTime.Now - lastAttack > MaxSecondsWithoutAttack ? attacks.MinBy(candidate => candidate.Shortfall) : null);
        if (attack == null) return InterceptBoss(routes) ?? MoveToFront(routes);
        lastAttack = GameTime.Now;
        return attack.Swipe;
    }

    // On a map larger than the window, a swipe cannot start on a building that the HUD covers.
    private static bool IsUnderHud(Building building) =>
        Host.Current.Canvases.HitTestAt(Camera.Main!.WorldToScreen(building.Transform.Position).AsVector2()) != null;

    private Attack? PlanAttack(IGrouping<IReachableObstacle, Route> routes)
    {
        var target = (Building)routes.Key;
        var growth = target.Owner != neutral && target.CanPowerGrowth ? SecondsPerHex : 0;
        var defence = target.Power.Value + SafetyMargin + Incoming(target);
        if (defence + growth * routes.Min(route => route.Length) / 2 < SafetyMargin) return null;

        var sources = new List<IReachableObstacle>();
        var needed = 0f;
        var sent = 0;
        foreach (var route in routes.Where(route => ArrivingPower(route) > 0).OrderBy(route => route.Length).Take(MaxSources))
        {
            sources.Add(route.From);
            needed = defence + growth * (route.Length - 1);
            sent += ArrivingPower(route);
            if (sent >= needed) break;
        }
        return sources.Count == 0
            ? null : new Attack([.. sources, target], needed + 2 * routes.Min(route => route.Length), needed - sent);
    }

    /// <summary>Estimates what is left of a squad after the foreign towers along its route.</summary>
    private int ArrivingPower(Route route)
    {
        var path = pathfinding.GetPath(route.From, route.To).Path!;
        return route.From.Power.Value - LossPerTower * level.Map.Buildings.Values.Count(tower =>
            !tower.CanPowerGrowth && tower.Owner != player
                && path.Any(hex => hex.Distance(tower.HexPosition) <= TowerRangeInHexes));
    }

    /// <summary>The power on its way to the target: the defender's counts positive, the player's negative.</summary>
    private int Incoming(Building target) => level.UnitsObserver.Units.Where(unit => unit.IsAlive && unit.Target == target)
        .Sum(unit => unit.Owner == player ? -unit.Power.Value : unit.Owner == target.Owner ? unit.Power.Value : 0);

    /// <summary>Once all buildings are taken, sends a strong squad along the route that passes closest to a boss.</summary>
    private IReachableObstacle[]? InterceptBoss(Route[] routes)
    {
        if (level.Map.Buildings.Values.Any(building => building.Owner != player)) return null;
        if (level.UnitsObserver.Units.FirstOrDefault(unit => unit.IsAlive && unit.Owner != player) is not { } boss) return null;
        var best = routes.Where(route => route.From.Power.Value >= MinPowerToMove).MinBy(route =>
            pathfinding.GetPath(route.From, route.To).Path!.Min(hex => hex.Distance(boss.CurrentHex)));
        return best == null ? null : [best.From, best.To];
    }

    /// <summary>Moves the power of a building that can reach no opponent towards the building nearest to one.</summary>
    private IReachableObstacle[]? MoveToFront(Route[] routes)
    {
        var best = routes.GroupBy(route => route.From)
            .Where(from => from.Key.Power.Value >= MinPowerToMove && from.All(route => route.To.GetOwner() == player))
            .SelectMany(from => from).Where(route => DistanceToFront(route.To) < int.MaxValue)
            .MinBy(route => DistanceToFront(route.To));
        return best == null ? null : [best.From, best.To];
    }

    private int DistanceToFront(IReachableObstacle building) => pathfinding.GetPathLengths(building)
        .Where(path => path.Key is Building other && other.Owner != player).Select(path => path.Value)
        .DefaultIfEmpty(int.MaxValue).Min();

    private sealed record Route(Building From, IReachableObstacle To, int Length);

    private sealed record Attack(IReachableObstacle[] Swipe, float Cost, float Shortfall);
}
