using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Effects;

/// <summary>Counts the states of the units down, and reports those that begin and end.</summary>
internal sealed class UpdateViewEffectsSystem(EcsSharedData battle) : ISystem
{
    private readonly Filter units = battle.World.With<ViewEffectsComponent>().ToFilter();
    private readonly ComponentPool<ViewEffectsComponent> states = battle.World.GetPool<ViewEffectsComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var effects = ref states.Get(entity);
            var values = attributes.Get(entity);
            var status = CountDown(effects.RemainingTimes)
                | (values.BlocksDamage ? UnitStatus.ProtectionShield : 0) | (values.IsStunned ? UnitStatus.Stun : 0);
            if (status == effects.Status) continue;
            var changed = status ^ effects.Status;
            effects.Status = status;
            foreach (var one in ViewEffectsComponent.AllStatuses)
                if ((changed & one) != 0) Publish(entity, one, hasBegun: (status & one) != 0);
        }
    }

    private static UnitStatus CountDown(float[] remainingTimes)
    {
        var status = UnitStatus.None;
        for (var i = 0; i < remainingTimes.Length; i++)
        {
            remainingTimes[i] = Math.Max(remainingTimes[i] - EcsSharedData.StepDuration, 0);
            if (remainingTimes[i] > 0) status |= (UnitStatus)(1 << i);
        }
        return status;
    }

    private void Publish(int entity, UnitStatus status, bool hasBegun)
    {
        var type = hasBegun ? BattleEventType.StatusBegan : BattleEventType.StatusEnded;
        battle.Events.Publish(new BattleEvent(type, null, battle.GetUnit(entity)) { Status = status });
    }
}
