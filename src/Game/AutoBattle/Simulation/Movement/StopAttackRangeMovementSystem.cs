/*
 * Sets the movement direction to zero for units whose target is in range according to
 * TargetReader. It clears only the direction, so it has an effect only if it runs after the
 * direction is chosen and before a unit is moved by it.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Movement;

/// <summary>A unit stops when its target is in attack range.</summary>
internal sealed class StopAttackRangeMovementSystem(World world) : ISystem
{
    private readonly Filter units = world.With<AttributesComponent>().With<TargetComponent>().With<TransformComponent>()
        .With<MovementDirectionComponent>().ToFilter();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly TargetReader targets = new(world);

    public void Run()
    {
        foreach (var entity in units)
            if (targets.IsTargetInRange(entity)) directions.Get(entity).Value = Vector3.Zero;
    }
}
