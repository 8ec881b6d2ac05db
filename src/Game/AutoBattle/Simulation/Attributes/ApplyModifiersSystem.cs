using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Applies the attribute changes that were neither dodged nor blocked.</summary>
internal sealed class ApplyModifiersSystem(BattleContext battle) : ISystem
{
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var effect in battle.Effects)
        {
            if (!battle.World.TryUnpack(effect.Target, out var target)) continue;
            var values = attributes.Get(target);
            var health = values.Current[(int)AttributeType.Health];
            Apply(values, effect.Request);
            PublishHealthChange(effect, battle.GetUnit(target), values.Current[(int)AttributeType.Health] - health);
        }
        battle.Effects.Clear();
    }

    internal static void Apply(AttributesComponent values, AttributeModifyRequest request)
    {
        ref var current = ref values.Current[(int)request.Type];
        ref var primary = ref values.Primary[(int)request.Type];
        switch (request.TargetType)
        {
            case AttributeTargetType.Base:
                // The current value keeps its share of the primary value, which is undefined if that is 0.
                current = primary == 0 ? current + request.Value : current / primary * (primary + request.Value);
                primary += request.Value;
                break;
            case AttributeTargetType.Current:
                current = Math.Min(current + request.Value, primary);
                break;
            default:
                AddModifier(values.Modifiers[(int)request.Type], request);
                break;
        }
    }

    /// <summary>Without a free slot, the request has no effect.</summary>
    private static void AddModifier(AttributeModifier[] modifiers, AttributeModifyRequest request)
    {
        foreach (ref var modifier in modifiers.AsSpan())
        {
            if (!modifier.IsExpired) continue;
            modifier = new AttributeModifier
            {
                ModifierType = request.ModifierType,
                Value = request.Value,
                RemainingTime = request.Duration,
            };
            return;
        }
    }

    private void PublishHealthChange(AttributeEffect effect, UnitWrapper target, float change)
    {
        if (change == 0) return;
        var source = battle.World.TryUnpack(effect.Source, out var entity) ? battle.GetUnit(entity) : null;
        var type = change < 0 ? BattleEventType.Hit : BattleEventType.Heal;
        battle.Events.Publish(new BattleEvent(type, source, target) { Value = Math.Abs(change), IsAbility = effect.IsAbility });
    }
}
