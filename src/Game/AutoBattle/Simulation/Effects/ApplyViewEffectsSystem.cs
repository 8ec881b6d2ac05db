/*
 * Adds the time of each view effect to the entry for its type on the target, creating the target's
 * array on first use. Times of one type stack: 2 s on top of 1 s left gives 3 s.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>Lengthens the states that abilities show on their targets.</summary>
internal sealed class ApplyViewEffectsSystem(World world) : ISystem
{
    private readonly Filter entities = world.With<EffectComponent>().With<ViewEffectComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<ViewEffectComponent> viewEffects = world.GetPool<ViewEffectComponent>();
    private readonly ComponentPool<ViewEffectsComponent> states = world.GetPool<ViewEffectsComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            // A dead target no longer unpacks, so its effect is skipped even if the id is in use
            // again.
            if (!world.TryUnpack(effects.Get(entity).Target, out var target)) continue;
            if (!states.Has(target))
                states.Add(target, new ViewEffectsComponent(new ViewEffectComponent[ViewEffectsComponent.Count]));
            var effect = viewEffects.Get(entity);
            states.Get(target).Values[(int)effect.Type].RemainingTime += effect.RemainingTime;
        }
    }
}
