using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>A unit drops its path when the target has moved away from its end, or when a teammate stops on it.</summary>
internal sealed class InvalidatePathSystem(World world) : ISystem
{
    private const int CheckedPoints = 3;

    private readonly Filter units = world.With<PathComponent>().With<TargetComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = world.GetPool<ReadyToAttackComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly ObstacleReader reader = new(world);

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var path = ref paths.Get(entity);
            path.SearchDelay -= EcsSharedData.StepDuration;
            if (path.IsFinished || path.SearchDelay > 0 || readyToAttack.Has(entity)) continue;
            if (!world.TryUnpack(targets.Get(entity).Entity, out var target)) continue;
            if (HasTargetLeft(entity, target, path) || IsBlocked(entity, path)) path.Points.Clear();
        }
    }

    private bool HasTargetLeft(int entity, int target, in PathComponent path)
    {
        var size = colliders.Get(entity).Size;
        return Vector2.Distance(path.Points[^1], transforms.Get(target).PositionOnGround) > Math.Max(size.X, size.Y);
    }

    private bool IsBlocked(int entity, in PathComponent path)
    {
        var obstacles = reader.GetObstacles(entity);
        for (var i = path.CurrentIndex; i < Math.Min(path.CurrentIndex + CheckedPoints, path.Points.Count); i++)
            for (var j = 0; j < obstacles.Count; j++)
            {
                var distance = Vector2.Abs(path.Points[i] - obstacles[j].Center);
                if (distance.X < obstacles[j].Reach.X && distance.Y < obstacles[j].Reach.Y) return true;
            }
        return false;
    }
}
