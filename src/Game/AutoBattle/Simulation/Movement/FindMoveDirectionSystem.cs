/*
 * Turns the path of a unit into a movement direction on the ground and advances the path's index
 * as points are reached. A finished or missing path gives zero, which stops the unit.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Directs each unit to the next point of its path.</summary>
internal sealed class FindMoveDirectionSystem(World world) : ISystem
{
    private const float ReachedDistance = 0.05f;

    private readonly Filter units = world.With<PathComponent>().With<MovementDirectionComponent>().ToFilter();
    private readonly ComponentPool<PathComponent> paths = world.GetPool<PathComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    public void Run()
    {
        foreach (var entity in units)
            directions.Get(entity).Value = GetDirection(entity);
    }

    private Vector3 GetDirection(int entity)
    {
        ref var path = ref paths.Get(entity);
        if (path.IsFinished) return Vector3.Zero;
        var offset = path.Value![path.CurrentIndex + 1] - transforms.Get(entity).PositionOnGround;
        // CurrentIndex is the point reached last, so the unit aims at the one after it. On arrival
        // only the index changes; the direction to the following point comes with the next step.
        if (offset.Length() <= ReachedDistance) path.CurrentIndex++;
        return new Vector3(offset.X, 0, offset.Y).NormalizeOrZero();
    }
}
