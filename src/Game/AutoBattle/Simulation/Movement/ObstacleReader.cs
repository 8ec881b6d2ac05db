using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;
using static Skirmish.AutoBattle.Simulation.Movement.AStarPathfinding;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Finds the standing teammates around which a unit must drive.</summary>
internal sealed class ObstacleReader(World world)
{
    private readonly Filter units =
        world.With<ColliderComponent>().With<GroupComponent>().With<ReadyToAttackComponent>().ToFilter();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<ColliderComponent> colliders = world.GetPool<ColliderComponent>();
    private readonly List<Obstacle> obstacles = new(16);

    /// <summary>Returns the areas that the centre of the unit must avoid. The result is valid until the next call.</summary>
    public IReadOnlyList<Obstacle> GetObstacles(int entity)
    {
        obstacles.Clear();
        var collider = colliders.Get(entity);
        foreach (var other in units)
        {
            if (other == entity || groups.Get(other) != groups.Get(entity)) continue;
            var teammate = colliders.Get(other);
            if (teammate.IsFlying != collider.IsFlying) continue;
            obstacles.Add(teammate.GetObstacle(new Vector2(teammate.Position.X, teammate.Position.Z), collider));
        }
        return obstacles;
    }
}
