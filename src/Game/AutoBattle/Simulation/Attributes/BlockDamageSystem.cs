using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>A block charge absorbs a whole hit. Charges from modifiers are spent before the unit's own.</summary>
internal sealed class BlockDamageSystem(EcsSharedData battle) : ISystem
{
    private readonly DamageReader damage = new(battle);
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in damage.Effects)
            if (damage.TryGetTarget(entity, out var target)
                && TrySpendCharge(ref attributes.Get(target)[AttributeType.DamageBlock]))
                damage.Avert(entity, BattleEventType.Block);
    }

    private static bool TrySpendCharge(ref AttributeComponent charges)
    {
        foreach (ref var modifier in charges.Modifiers.Values.AsSpan())
        {
            if (modifier.Value <= 0) continue;
            modifier.Value--;
            if (modifier.Value <= 0) modifier = default;
            return true;
        }
        if (charges.Current <= 0) return false;
        charges.Current--;
        return true;
    }
}
