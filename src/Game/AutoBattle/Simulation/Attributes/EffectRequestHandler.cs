/*
 * Stores a request as a new entity with an EffectComponent for source and target and an
 * AttributeModifyRequestComponent for the change. No attribute changes here; ApplyModifiersSystem
 * does that when it finds both components.
 */
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Creates the effects that change attributes later in the same step.</summary>
internal sealed class EffectRequestHandler(World world)
{
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests = world.GetPool<AttributeModifyRequestComponent>();

    public void Create(PackedEntity source, PackedEntity target, AttributeModifyRequestComponent request)
    {
        var entity = world.CreateEntity();
        effects.Add(entity, new EffectComponent(source, target));
        requests.Add(entity, request);
    }
}
