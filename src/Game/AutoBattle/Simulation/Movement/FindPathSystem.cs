using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>
/// Gives each unit that is not in range a path to its target, around the teammates that stand in the way. A unit drops its path
/// when the target has moved away from its end, or when a teammate stops on it.
/// </summary>
internal sealed class FindPathSystem(World world) : ISystem
{
    private const float SecondsBetweenSearches = 0.25f;
    private const int CheckedPoints = 3;

    private readonly AStarPathfinding pathfinding = new();
    private readonly Filter units = world.With<PathComponent>().With<TargetComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = world.GetPool<ReadyToAttackComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var path = ref paths.Get(entity);
            path.SearchDelay -= BattleContext.StepDuration;
            if (readyToAttack.Has(entity) || path.SearchDelay > 0) continue;
            if (!world.TryUnpack(targets.Get(entity).Entity, out var target)) continue;
            if (path.IsFinished || !IsValid(entity, target, path)) FindPath(entity, target, ref path);
        }
    }

    private static Vector2 OnGround(Vector3 position) => new(position.X, position.Z);

    private bool IsValid(int entity, int target, PathComponent path)
    {
        var size = colliders.Get(entity).Size;
        if (Vector2.Distance(path.Points[^1], OnGround(transforms.Get(target).Position)) > Math.Max(size.X, size.Y)) return false;
        foreach (var other in units)
        {
            if (!IsInTheWay(entity, other)) continue;
            var (center, reach) = (OnGround(transforms.Get(other).Position), GetReach(entity, other));
            for (var i = path.CurrentIndex; i < Math.Min(path.CurrentIndex + CheckedPoints, path.Points.Count); i++)
            {
                var distance = Vector2.Abs(path.Points[i] - center);
                if (distance.X < reach.X && distance.Y < reach.Y) return false;
            }
        }
        return true;
    }

    private void FindPath(int entity, int target, ref PathComponent path)
    {
        // Both sides search as if they were the first one, so that they take mirrored paths.
        var side = new Vector2(1, groups.Get(entity).Value == 0 ? 1 : -1);
        var (start, end) = (OnGround(transforms.Get(entity).Position) * side, OnGround(transforms.Get(target).Position) * side);
        pathfinding.Field.Clear();
        foreach (var other in units)
        {
            if (!IsInTheWay(entity, other)) continue;
            var reach = GetReach(entity, other);
            pathfinding.Field.AddObstacle(OnGround(transforms.Get(other).Position) * side - reach, reach * 2);
        }
        pathfinding.FindPath(start, end, path.Points);
        if (path.Points.Count == 0)
        {
            // The teammates leave no gap: move up behind them.
            pathfinding.Field.Clear();
            pathfinding.FindPath(start, end, path.Points);
        }
        for (var i = 0; i < path.Points.Count; i++) path.Points[i] *= side;
        (path.CurrentIndex, path.SearchDelay) = (0, SecondsBetweenSearches);
    }

    private bool IsInTheWay(int entity, int other) =>
        other != entity && readyToAttack.Has(other) && groups.Get(other) == groups.Get(entity)
        && colliders.Get(other).IsFlying == colliders.Get(entity).IsFlying;

    /// <summary>Half the size of the area around a teammate that the centre of the unit must avoid. It passes sideways.</summary>
    private Vector2 GetReach(int entity, int other) =>
        (colliders.Get(other).Size + new Vector2(colliders.Get(entity).Size.X)) / 2;
}
