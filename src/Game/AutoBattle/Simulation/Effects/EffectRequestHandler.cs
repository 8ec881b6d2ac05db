using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>Creates the effects of one kind, which later systems apply in the same step.</summary>
internal sealed class EffectRequestHandler<T>(World world) where T : struct
{
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<T> components = world.GetPool<T>();

    public int Create(PackedEntity source, PackedEntity target, T component)
    {
        var entity = world.CreateEntity();
        effects.Add(entity, new EffectComponent(source, target));
        components.Add(entity, component);
        return entity;
    }
}
