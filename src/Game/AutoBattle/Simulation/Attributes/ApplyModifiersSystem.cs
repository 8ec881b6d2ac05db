/*
 * Each run goes through the entities that carry both an effect and a change request, resolves the
 * target and lets Apply write to its base value, current value or a modifier slot. The attributes
 * hold references to arrays, so the writes reach the stored values without putting the struct back
 * in its pool. If the current health differs afterwards, a Hit or Heal event goes out. The effect
 * entities are not deleted here.
 */
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Applies the attribute changes that were neither dodged nor blocked.</summary>
internal sealed class ApplyModifiersSystem(World world, BattleEvents events) : ISystem
{
    private readonly Filter entities = world.With<EffectComponent>().With<AttributeModifyRequestComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = world.GetPool<EffectComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        world.GetPool<AttributeModifyRequestComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var (effect, request) = (effects.Get(entity), requests.Get(entity));
            if (!world.TryUnpack(effect.Target, out var target)) continue;
            var values = attributes.Get(target);
            ref var health = ref values.Current[(int)AttributeType.Health].Value;
            // Copied before Apply, because health is a reference into the array that Apply
            // changes.
            var previousHealth = health;
            Apply(values, request);
            // Publishes the real difference, not the requested one: a heal of 20 at 90 of 100
            // reports 10. Changes that leave the current health as it was, such as modifiers,
            // publish nothing.
            if (health != previousHealth) PublishHealthChange(effect.Source, target, health - previousHealth, request);
        }
    }

    private static void Apply(in AttributesComponent attributes, AttributeModifyRequestComponent request)
    {
        ref var primary = ref attributes.Primary[(int)request.Type].Value;
        ref var current = ref attributes.Current[(int)request.Type].Value;
        switch (request.TargetType)
        {
            case AttributeTargetType.Base:
                // The current value keeps its share of the primary value, which is undefined if that is 0.
                current = primary == 0 ? current + request.Value : current / primary * (primary + request.Value);
                // Raised only after the current value was scaled by the old primary: 50 of 100
                // with +20 becomes 60 of 120.
                primary += request.Value;
                break;
            // Only the upper end is capped, so 10 health with -30 becomes -20, and the event
            // reports 30.
            case AttributeTargetType.Current: current = Math.Min(current + request.Value, primary); break;
            case AttributeTargetType.Modifier: AddModifier(attributes.Modifiers[(int)request.Type], request); break;
            default: throw new ArgumentOutOfRangeException(nameof(request), request.TargetType, null);
        }
    }

    /// <summary>Without a free slot, the request has no effect.</summary>
    private static void AddModifier(AttributeModifierComponent modifiers, AttributeModifyRequestComponent request)
    {
        foreach (ref var modifier in modifiers.Values.AsSpan())
        {
            // A slot in use is never overwritten or merged; the request takes the first free one.
            if (!modifier.IsExpired()) continue;
            modifier = new AttributeModifierValueComponent
            {
                ModifierType = request.ModifierType,
                Value = request.Value,
                RemainingTime = request.Duration,
            };
            return;
        }
    }

    private void PublishHealthChange(
        PackedEntity source, int target, float change, AttributeModifyRequestComponent request)
    {
        var sourceUnit = world.TryUnpack(source, out var entity) ? world.GetUnit(entity) : null;
        var type = change < 0 ? BattleEventType.Hit : BattleEventType.Heal;
        events.Publish(new BattleEvent(type, sourceUnit, world.GetUnit(target))
        {
            Value = Math.Abs(change),
            IsAbility = request.IsAbility,
        });
    }
}
