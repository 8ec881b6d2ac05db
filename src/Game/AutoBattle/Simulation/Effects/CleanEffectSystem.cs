using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>Removes the effects that have ended, and those of dead units.</summary>
internal sealed class CleanEffectSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<EffectComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<EffectDurationComponent> durations = world.GetPool<EffectDurationComponent>();

    public void Run()
    {
        foreach (var entity in entities)
            if (!world.IsAlive(effects.Get(entity).Target) || !durations.Has(entity)
                || (durations.Get(entity).Value -= EcsSharedData.StepDuration) <= 0)
                world.DeleteEntity(entity);
    }
}
