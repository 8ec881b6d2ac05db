using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attacks;

/// <summary>Counts the time since the last attack, even while a unit cannot attack.</summary>
internal sealed class AttackCooldownSystem(World world) : ISystem
{
    private readonly Filter units = world.With<AttackCooldownComponent>().ToFilter();
    private readonly ComponentPool<AttackCooldownComponent> cooldowns = world.GetPool<AttackCooldownComponent>();

    public void Run()
    {
        foreach (var entity in units) cooldowns.Get(entity).Value += EcsSharedData.StepDuration;
    }
}
