/*
 * Adds ReadyToAttackComponent to units that have no movement direction, have finished turning and
 * have their target in range. AttackSystem fires only for marked units, and FindTargetSystem
 * leaves their target alone.
 */
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.AutoBattle.Simulation.Movement;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Marks the units that can attack. Another system has removed the marks of the last step.</summary>
internal sealed class ReadyToAttackSystem(World world) : ISystem
{
    private readonly Filter units =
        world.With<TargetComponent>().With<LookRotationComponent>().With<MovementDirectionComponent>().ToFilter();
    private readonly ComponentPool<ReadyToAttackComponent> readyToAttack = world.GetPool<ReadyToAttackComponent>();
    private readonly ComponentPool<LookRotationComponent> lookRotations = world.GetPool<LookRotationComponent>();
    private readonly ComponentPool<MovementDirectionComponent> directions = world.GetPool<MovementDirectionComponent>();
    private readonly TargetReader targets = new(world);

    public void Run()
    {
        // The range check comes last, so it runs only for units that already stand still and face
        // the right way.
        foreach (var entity in units)
            if (directions.Get(entity).Value == Vector3.Zero && lookRotations.Get(entity).IsCompleteRotate
                && targets.IsTargetInRange(entity))
                readyToAttack.Add(entity);
    }
}
