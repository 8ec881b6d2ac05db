/*
 * Deletes TargetComponent from units whose target is no longer alive. This also takes them out of
 * the filters of ReadyToAttackSystem and AttackSystem until they get a new target.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Lets the units forget targets that have died.</summary>
internal sealed class CleanTargetSystem(World world) : ISystem
{
    private readonly Filter units = world.With<TargetComponent>().ToFilter();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();

    public void Run()
    {
        foreach (var entity in units)
            if (!world.IsAlive(targets.Get(entity).Entity)) targets.Delete(entity);
    }
}
