using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Each unit fights the nearest enemy. A unit that is ready to attack keeps its target.</summary>
internal sealed class FindTargetSystem(World world) : ISystem
{
    private readonly Filter units = world.With<GroupComponent>().ToFilter();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = world.GetPool<ReadyToAttackComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            if (readyToAttack.Has(entity) && targets.Has(entity)) continue;
            var nearest = FindNearestEnemy(entity);
            if (nearest >= 0) targets.Set(entity, new TargetComponent(world.Pack(nearest)));
        }
    }

    private int FindNearestEnemy(int entity)
    {
        var (group, position) = (groups.Get(entity), transforms.Get(entity).Position);
        var (best, nearest) = (float.MaxValue, -1);
        foreach (var other in units)
        {
            if (groups.Get(other) == group) continue;
            var distance = Vector3.DistanceSquared(position, transforms.Get(other).Position);
            if (distance <= best) (best, nearest) = (distance, other);
        }
        return nearest;
    }
}
