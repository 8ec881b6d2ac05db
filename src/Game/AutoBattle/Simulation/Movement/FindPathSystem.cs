using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Gives each unit that is not in range a path to its target, around the teammates that stand in the way.</summary>
internal sealed class FindPathSystem(World world, AStarPathfinding pathfinding) : ISystem
{
    private const float SecondsBetweenSearches = 0.25f;

    private readonly Filter units = world.With<ColliderComponent>().With<PathComponent>().With<TargetComponent>()
        .With<GroupComponent>().Without<ReadyToAttackComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly ObstacleReader reader = new(world);

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var path = ref paths.Get(entity);
            if (!path.IsFinished || path.SearchDelay > 0) continue;
            if (!world.TryUnpack(targets.Get(entity).Entity, out var target)) continue;
            path = new PathComponent { Value = FindPath(entity, target), SearchDelay = SecondsBetweenSearches };
        }
    }

    private List<Vector2> FindPath(int entity, int target)
    {
        var (start, end) = (transforms.Get(entity).PositionOnGround, transforms.Get(target).PositionOnGround);
        var mirror = groups.Get(entity).Value == 1;
        var margin = colliders.Get(entity).Margin;
        var path = pathfinding.FindPath(start.X, start.Y, end.X, end.Y, reader.GetObstacles(entity), mirror, margin);
        // If the teammates leave no gap, the unit moves up behind them.
        return path.Count > 0 ? path : pathfinding.FindPath(start.X, start.Y, end.X, end.Y, [], mirror, margin);
    }
}
