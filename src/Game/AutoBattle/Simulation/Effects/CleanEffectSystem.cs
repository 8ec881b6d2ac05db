using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>Ends the effects whose time is over, and those of dead units. Deletes those that ended in the last step.</summary>
internal sealed class CleanEffectSystem(World world) : ISystem
{
    private readonly Filter endedEntities = world.With<EndEffectComponent>().ToFilter();
    private readonly Filter entities = world.With<EffectComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<EffectDurationComponent> durations = world.GetPool<EffectDurationComponent>();
    private readonly ComponentPool<EndEffectComponent> ends = world.GetPool<EndEffectComponent>();

    public void Run()
    {
        foreach (var entity in endedEntities) world.DeleteEntity(entity);
        foreach (var entity in entities)
        {
            var (source, target) = effects.Get(entity);
            if (world.IsAlive(target) && durations.Has(entity)
                && (durations.Get(entity).Value -= EcsSharedData.StepDuration) > 0)
                continue;
            // An entity without components would be deleted at once.
            ends.Add(entity, new EndEffectComponent(source, target));
            effects.Delete(entity);
        }
    }
}
