/*
 * Gives each unit without a ready mark the closest unit of another group as its target. The search
 * is repeated on each run, so a unit that is still moving can switch to an enemy that has come
 * closer. Its cost grows with seekers times candidates.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Each unit fights the nearest enemy. A unit that is ready to attack keeps its target.</summary>
internal sealed class FindTargetSystem(World world) : ISystem
{
    private readonly Filter seekers =
        world.With<GroupComponent>().With<TransformComponent>().Without<ReadyToAttackComponent>().ToFilter();
    private readonly Filter candidates = world.With<GroupComponent>().With<TransformComponent>().ToFilter();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();

    public void Run()
    {
        foreach (var entity in seekers)
        {
            var nearest = FindNearestEnemy(entity);
            // Without any enemy the search returns -1, and an existing target component is left as
            // it is.
            if (nearest >= 0) targets.Set(entity, new TargetComponent(world.Pack(nearest)));
        }
    }

    private int FindNearestEnemy(int entity)
    {
        var (group, position) = (groups.Get(entity), transforms.Get(entity).Position);
        var best = float.MaxValue;
        var nearest = -1;
        foreach (var other in candidates)
        {
            if (groups.Get(other) == group) continue;
            // Squared distances sort like real ones (3 and 4 become 9 and 16) and spare the square
            // root. On a tie, the later candidate wins.
            var distance = Vector3.DistanceSquared(position, transforms.Get(other).Position);
            if (distance <= best) (best, nearest) = (distance, other);
        }
        return nearest;
    }
}
