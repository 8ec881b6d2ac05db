/*
 * Builds each effect as an entity that names its source and target, to which the generic handler
 * adds the component that defines it.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>Creates effects, which later systems apply in the same step.</summary>
internal class EffectRequestHandler(World world)
{
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();

    public int Create(PackedEntity source, PackedEntity target)
    {
        var entity = world.CreateEntity();
        // CleanEffectSystem selects by this component, so the effect ends in the same step unless
        // the caller uses the returned id to add a duration.
        effects.Add(entity, new EffectComponent(source, target));
        return entity;
    }
}

/// <summary>Creates the effects of one kind.</summary>
internal sealed class EffectRequestHandler<T>(World world) : EffectRequestHandler(world) where T : struct
{
    private readonly ComponentPool<T> components = world.GetPool<T>();

    public int Create(PackedEntity source, PackedEntity target, T component)
    {
        var entity = Create(source, target);
        components.Add(entity, component);
        return entity;
    }
}
