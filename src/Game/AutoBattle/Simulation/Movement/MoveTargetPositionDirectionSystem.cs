/*
 * Points an entity straight at its target position, height included. The direction is computed
 * anew in each step from the current positions, and becomes zero once the entity is practically
 * there. For entities with an arc, MoveParabolaSystem replaces the result before MoveSystem uses
 * it.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Directs projectiles to their targets.</summary>
internal sealed class MoveTargetPositionDirectionSystem(World world) : ISystem
{
    private readonly Filter entities =
        world.With<MovementDirectionComponent>().With<TargetPositionComponent>().With<TransformComponent>().ToFilter();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly ComponentPool<TargetPositionComponent> targetPositions = world.GetPool<TargetPositionComponent>();
    private readonly ComponentPool<TransformComponent> transforms = world.GetPool<TransformComponent>();

    public void Run()
    {
        foreach (var entity in entities)
            directions.Get(entity).Value =
                (targetPositions.Get(entity).Position - transforms.Get(entity).Position).NormalizeOrZero();
    }
}
