using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Finds the effects that damage a unit, and replaces those that the unit averts.</summary>
/// <typeparam name="T">Marks the effect that tells the views how the hit was averted.</typeparam>
internal sealed class DamageReader<T>(World world) where T : struct
{
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        world.GetPool<AttributeModifyRequestComponent>();
    private readonly EffectRequestHandler<T> views = new(world);

    public Filter Effects { get; } = world.With<EffectComponent>().With<AttributeModifyRequestComponent>().ToFilter();

    /// <summary>Returns false if the effect is no damage, or if the attacker has died: its last hits cannot be averted.</summary>
    public bool TryGetTarget(int effect, out AttributesComponent target)
    {
        target = default;
        if (!requests.Get(effect).IsDamage || !world.IsAlive(effects.Get(effect).Source)
            || !world.TryUnpack(effects.Get(effect).Target, out var entity))
            return false;
        target = attributes.Get(entity);
        return true;
    }

    public void Avert(int effect)
    {
        var (source, target) = effects.Get(effect);
        views.Create(source, target, default);
        world.DeleteEntity(effect);
    }
}
