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
            if (world.TryUnpack(effects.Get(entity).Target, out var target))
                states.Get(target).RemainingTimes[(int)viewEffects.Get(entity).Type] += viewEffects.Get(entity).RemainingTime;
    }
}
