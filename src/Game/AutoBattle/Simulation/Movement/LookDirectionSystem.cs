/*
 * Sets the look rotation from the movement direction. An entity that stands still keeps its last
 * look rotation, since a zero direction gives nothing to face. AttackRangeLookRotationSystem is
 * added later and can replace the value for units in range.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>Units and projectiles turn to the direction in which they move.</summary>
internal sealed class LookDirectionSystem(World world) : ISystem
{
    private readonly Filter entities =
        world.With<TransformComponent>().With<LookRotationComponent>().With<MovementDirectionComponent>().ToFilter();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var direction = directions.Get(entity).Value;
            if (direction != Vector3.Zero) lookRotations.Get(entity).Value = Rotations.LookAlong(direction);
        }
    }
}
