using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Lets units avoid hits. A hit whose attacker has died cannot be dodged.</summary>
internal sealed class DodgeDamageSystem(BattleContext battle) : ISystem
{
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        for (var i = 0; i < battle.Effects.Count; i++)
        {
            var effect = battle.Effects[i];
            if (!effect.IsDamage || !battle.World.TryUnpack(effect.Source, out var source)) continue;
            if (!battle.World.TryUnpack(effect.Target, out var target)) continue;
            if (attributes.Get(target).GetAttribute(AttributeType.Dodge) < battle.Random.Value) continue;
            battle.Effects.RemoveAt(i--);
            battle.Events.Publish(new BattleEvent(BattleEventType.Dodge, battle.GetUnit(source), battle.GetUnit(target)));
        }
    }
}
