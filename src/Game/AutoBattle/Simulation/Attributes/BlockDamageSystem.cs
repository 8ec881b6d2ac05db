using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>A block charge absorbs a whole hit. Charges from modifiers are spent before the unit's own.</summary>
internal sealed class BlockDamageSystem(BattleContext battle) : ISystem
{
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        for (var i = 0; i < battle.Effects.Count; i++)
        {
            var effect = battle.Effects[i];
            if (!effect.IsDamage || !battle.World.TryUnpack(effect.Source, out var source)) continue;
            if (!battle.World.TryUnpack(effect.Target, out var target) || !TrySpendCharge(attributes.Get(target))) continue;
            battle.Effects.RemoveAt(i--);
            battle.Events.Publish(new BattleEvent(BattleEventType.Block, battle.GetUnit(source), battle.GetUnit(target)));
        }
    }

    private static bool TrySpendCharge(AttributesComponent target)
    {
        foreach (ref var modifier in target.Modifiers[(int)AttributeType.DamageBlock].AsSpan())
        {
            if (modifier.Value <= 0) continue;
            modifier.Value--;
            if (modifier.Value <= 0) modifier = default;
            return true;
        }
        ref var charges = ref target.Current[(int)AttributeType.DamageBlock];
        if (charges <= 0) return false;
        charges--;
        return true;
    }
}
