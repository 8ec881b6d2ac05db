/*
 * Searches paths for units that have none left to follow, whose delay has run out and whose target
 * is alive. Run collects and sorts these units, then stores a new path for each one at once, so
 * later searches already avoid the paths found earlier in the same step. FindPath tries up to
 * three searches, each with fewer obstacles than the one before. InvalidatePathSystem counts the
 * delay down and drops outdated paths.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;
using static Skirmish.AutoBattle.Simulation.Movement.AStarPathfinding;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Gives each unit that is not in range a path to its target, around standing teammates and around the next path points of the
/// others. The unit closest to its target searches first.
/// </summary>
internal sealed class FindPathSystem(World world, AStarPathfinding pathfinding) : ISystem
{
    /// <summary>
    /// InvalidatePathSystem also keeps a path for this long before it checks whether to drop it.
    /// </summary>
    private const float SecondsBetweenSearches = 0.25f;
    private const int AvoidedPathPoints = 4;

    private readonly Filter units = world.With<ColliderComponent>().With<PathComponent>().With<TargetComponent>()
        .With<GroupComponent>().Without<ReadyToAttackComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly ObstacleReader reader = new(world);
    private readonly TargetDistanceComparison comparison = new(world);
    private readonly List<int> sortedEntities = new(16);
    private readonly List<Obstacle> obstacles = new(32);

    public void Run()
    {
        sortedEntities.Clear();
        // The check for a living target matters later too, because the search reads the target's
        // transform by its id alone.
        foreach (var entity in units)
            if (paths.Get(entity) is { IsFinished: true, SearchDelay: <= 0 } && world.IsAlive(targets.Get(entity).Entity))
                sortedEntities.Add(entity);
        sortedEntities.Sort(comparison);
        // The new component starts again at index 0. An empty path counts as finished, so the unit
        // searches again after the delay.
        foreach (var entity in sortedEntities)
            paths.Get(entity) = new PathComponent { Value = FindPath(entity), SearchDelay = SecondsBetweenSearches };
    }

    private List<Vector2> FindPath(int entity)
    {
        // The reader reuses this list, so it is copied before moving teammates are added. The
        // second search needs it without them.
        var standing = reader.GetObstacles(entity);
        obstacles.Clear();
        obstacles.AddRange(standing);
        AddMovingTeammates(entity);
        var path = FindPath(entity, obstacles);
        if (path.Count == 0) path = FindPath(entity, standing);
        // If the teammates leave no gap, the unit moves up behind them.
        return path.Count > 0 ? path : FindPath(entity, []);
    }

    private List<Vector2> FindPath(int entity, IReadOnlyList<Obstacle> avoided)
    {
        var start = transforms.Get(entity).PositionOnGround;
        var end = transforms.Get(targets.Get(entity).Entity.Id).PositionOnGround;
        // Only group 1 searches with the mirror flag, for which BattleField lists the directions
        // to smaller y first.
        var mirror = groups.Get(entity).Value == 1;
        return pathfinding.FindPath(start.X, start.Y, end.X, end.Y, avoided, mirror, colliders.Get(entity).Margin);
    }

    private void AddMovingTeammates(int entity)
    {
        var collider = colliders.Get(entity);
        foreach (var other in units)
        {
            var teammate = colliders.Get(other);
            if (other == entity || groups.Get(other) != groups.Get(entity) || teammate.IsFlying != collider.IsFlying) continue;
            obstacles.Add(teammate.GetObstacle(transforms.Get(other).PositionOnGround, collider));
            var path = paths.Get(other);
            // Without a path the end is 0 and no points are added. At index 2 of a path with 10
            // points, points 2 to 5 are avoided; with 5 points, 2 to 4.
            var end = Math.Min(path.Value?.Count ?? 0, path.CurrentIndex + AvoidedPathPoints);
            for (var i = path.CurrentIndex; i < end; i++) obstacles.Add(teammate.GetObstacle(path.Value![i], collider));
        }
    }
}
