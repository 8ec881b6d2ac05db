using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Gives each unit that is not in range a path to its target, around the teammates that stand in the way.</summary>
internal sealed class FindPathSystem(World world) : ISystem
{
    private const float SecondsBetweenSearches = 0.25f;

    private readonly AStarPathfinding pathfinding = new();
    private readonly Filter units = world.With<PathComponent>().With<TargetComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = world.GetPool<ReadyToAttackComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ObstacleReader reader = new(world);

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var path = ref paths.Get(entity);
            if (!path.IsFinished || path.SearchDelay > 0 || readyToAttack.Has(entity)) continue;
            if (world.TryUnpack(targets.Get(entity).Entity, out var target)) FindPath(entity, target, ref path);
        }
    }

    private void FindPath(int entity, int target, ref PathComponent path)
    {
        // Both sides search as if they were the first one, so that they take mirrored paths.
        var side = new Vector2(1, groups.Get(entity).Value == 0 ? 1 : -1);
        var (start, end) = (transforms.Get(entity).PositionOnGround * side, transforms.Get(target).PositionOnGround * side);
        var obstacles = reader.GetObstacles(entity);
        pathfinding.Field.Clear();
        for (var i = 0; i < obstacles.Count; i++)
            pathfinding.Field.AddObstacle(obstacles[i].Center * side - obstacles[i].Reach, obstacles[i].Reach * 2);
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
}
