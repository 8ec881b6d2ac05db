using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <param name="Reach">Half the size of the area that the centre of the unit must avoid.</param>
internal readonly record struct Obstacle(Vector2 Center, Vector2 Reach);

/// <summary>Finds the standing teammates around which a unit must drive.</summary>
internal sealed class ObstacleReader(World world)
{
    private readonly Filter units = world.With<PathComponent>().With<TargetComponent>().ToFilter();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = world.GetPool<ReadyToAttackComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly List<Obstacle> obstacles = new(16);

    /// <summary>The result is valid until the next call.</summary>
    public IReadOnlyList<Obstacle> GetObstacles(int entity)
    {
        obstacles.Clear();
        var collider = colliders.Get(entity);
        foreach (var other in units)
        {
            if (other == entity || !readyToAttack.Has(other) || groups.Get(other) != groups.Get(entity)) continue;
            var teammate = colliders.Get(other);
            if (teammate.IsFlying != collider.IsFlying) continue;
            // The unit passes sideways.
            obstacles.Add(new Obstacle(
                transforms.Get(other).PositionOnGround, (teammate.Size + new Vector2(collider.Size.X)) / 2));
        }
        return obstacles;
    }
}
