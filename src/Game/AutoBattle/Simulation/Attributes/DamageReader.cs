using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>Finds the effects that damage a unit, and averts them.</summary>
internal sealed class DamageReader(EcsSharedData battle)
{
    private readonly ComponentPool<EffectComponent> effects = battle.World.GetPool<EffectComponent>();
    private readonly ComponentPool<AttributeModifyRequestComponent> requests =
        battle.World.GetPool<AttributeModifyRequestComponent>();

    public Filter Effects { get; } =
        battle.World.With<EffectComponent>().With<AttributeModifyRequestComponent>().ToFilter();

    /// <summary>Returns false if the effect is no damage, or if the attacker has died: its last hits cannot be averted.</summary>
    public bool TryGetTarget(int effect, out int target)
    {
        target = default;
        return requests.Get(effect).IsDamage && battle.World.IsAlive(effects.Get(effect).Source)
            && battle.World.TryUnpack(effects.Get(effect).Target, out target);
    }

    public void Avert(int effect, BattleEventType type)
    {
        var (source, target) = effects.Get(effect);
        battle.World.DeleteEntity(effect);
        battle.Events.Publish(new BattleEvent(type, battle.GetUnit(source.Id), battle.GetUnit(target.Id)));
    }
}
