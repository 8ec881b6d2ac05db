using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Applies the attribute changes that were neither dodged nor blocked.</summary>
internal sealed class ApplyModifiersSystem(EcsSharedData battle) : ISystem
{
    private readonly Filter entities = battle.World.With<EffectComponent>().With<AttributeModifyRequestComponent>().ToFilter();
    private readonly ComponentPool<EffectComponent> effects = battle.World.GetPool<EffectComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        battle.World.GetPool<AttributeModifyRequestComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            var (effect, request) = (effects.Get(entity), requests.Get(entity));
            if (!battle.World.TryUnpack(effect.Target, out var target)) continue;
            var values = attributes.Get(target);
            var health = values[AttributeType.Health].Current;
            Apply(ref values[request.Type], request);
            PublishHealthChange(effect.Source, battle.GetUnit(target), values[AttributeType.Health].Current - health, request);
        }
    }

    private static void Apply(ref AttributeComponent attribute, AttributeModifyRequestComponent request)
    {
        var (primary, current) = (attribute.Primary, attribute.Current);
        switch (request.TargetType)
        {
            case AttributeTargetType.Base:
                // The current value keeps its share of the primary value, which is undefined if that is 0.
                attribute.Current = primary == 0 ? current + request.Value : current / primary * (primary + request.Value);
                attribute.Primary += request.Value;
                break;
            case AttributeTargetType.Current:
                attribute.Current = Math.Min(current + request.Value, primary);
                break;
            default:
                AddModifier(attribute.Modifiers, request);
                break;
        }
    }

    /// <summary>Without a free slot, the request has no effect.</summary>
    private static void AddModifier(AttributeModifierComponent modifiers, AttributeModifyRequestComponent request)
    {
        foreach (ref var modifier in modifiers.Values.AsSpan())
        {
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
        PackedEntity source, UnitWrapper target, float change, AttributeModifyRequestComponent request)
    {
        if (change == 0) return;
        var sourceUnit = battle.World.TryUnpack(source, out var entity) ? battle.GetUnit(entity) : null;
        battle.Events.Publish(new BattleEvent(change < 0 ? BattleEventType.Hit : BattleEventType.Heal, sourceUnit, target)
        {
            Value = Math.Abs(change),
            IsAbility = request.IsAbility,
        });
    }
}
