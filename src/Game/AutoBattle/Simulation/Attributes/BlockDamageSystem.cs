using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>A block charge absorbs a whole hit. Charges from modifiers are spent before the unit's own.</summary>
internal sealed class BlockDamageSystem(World world) : ISystem
{
    private readonly DamageReader<BlockDamageComponent> damage = new(world);

    public void Run()
    {
        foreach (var effect in damage.Effects)
            if (damage.TryGetTarget(effect, out var target) && TrySpendCharge(target)) damage.Avert(effect);
    }

    private static bool TrySpendCharge(in AttributesComponent attributes)
    {
        foreach (ref var modifier in attributes.Modifiers[(int)AttributeType.DamageBlock].Values.AsSpan())
        {
            if (modifier.Value <= 0) continue;
            modifier.Value--;
            // Otherwise, the shield would stay visible without a charge.
            if (modifier.Value <= 0) modifier = default;
            return true;
        }
        ref var charges = ref attributes.Current[(int)AttributeType.DamageBlock].Value;
        if (charges <= 0) return false;
        charges--;
        return true;
    }
}
