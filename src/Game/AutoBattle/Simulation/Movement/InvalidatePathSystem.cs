/*
 * Drops paths that no longer lead to the target or that run into a standing teammate, and counts
 * down the search delay. Setting the path to null marks it as finished, which lets FindPathSystem,
 * added after this system, search again in the same step.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>A unit drops its path when the target has moved away from its end, or when a teammate stops on it.</summary>
internal sealed class InvalidatePathSystem(World world) : ISystem
{
    private const int CheckedPoints = 3;

    private readonly Filter units =
        world.With<ColliderComponent>().With<PathComponent>().Without<ReadyToAttackComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly ObstacleReader reader = new(world);

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var path = ref paths.Get(entity);
            // Counted down before any check, because units without a path wait for it too.
            path.SearchDelay -= EcsSharedData.StepDuration;
            // A unit without a target ends up with a finished path and leaves at the next check,
            // so the target is read below only where it exists.
            if (!targets.Has(entity)) path.Value = null;
            if (path.IsFinished || path.SearchDelay > 0) continue;
            if (!world.TryUnpack(targets.Get(entity).Entity, out var target)) continue;
            if (HasTargetLeft(entity, target, path) || IsBlocked(entity, path)) path.Value = null;
        }
    }

    private bool HasTargetLeft(int entity, int target, in PathComponent path)
    {
        // A unit of size 1 by 2 keeps its path until the target is more than 2 units from the
        // path's end.
        var size = colliders.Get(entity).Size;
        return Vector2.Distance(path.Value![^1], transforms.Get(target).PositionOnGround) > Math.Max(size.X, size.Y);
    }

    private bool IsBlocked(int entity, in PathComponent path)
    {
        var obstacles = reader.GetObstacles(entity);
        // Starts at the point reached last: at index 4 of a path with 6 points, only points 4 and
        // 5 are checked.
        for (var i = path.CurrentIndex; i < Math.Min(path.CurrentIndex + CheckedPoints, path.Value!.Count); i++)
            for (var j = 0; j < obstacles.Count; j++)
                if (obstacles[j].Contains(path.Value[i])) return true;
        return false;
    }
}
