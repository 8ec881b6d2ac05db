/*
 * Counts down the timed effects on units and publishes an event for each status that begins or
 * ends. Run builds the current flags from the timers and attributes and compares them with those
 * of the last step, so an unchanged status publishes nothing.
 */
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

internal sealed class UpdateViewEffectsSystem(BattleContext battle) : ISystem
{
    private readonly Filter units = battle.World.With<ViewEffectsComponent>().ToFilter();
    private readonly ComponentPool<ViewEffectsComponent> statuses = battle.World.GetPool<ViewEffectsComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var effects = ref statuses.Get(entity);
            var values = attributes.Get(entity);
            // CountDown must stand before BlocksDamage: the other way round, || would skip it
            // while damage is blocked, and the shield's timer would stand still.
            var status = (CountDown(ref effects.Freezing) ? UnitStatus.Freezing : 0)
                | (CountDown(ref effects.Burning) ? UnitStatus.Burning : 0)
                | (CountDown(ref effects.ProtectionShield) || values.BlocksDamage ? UnitStatus.ProtectionShield : 0)
                | (values.IsStunned ? UnitStatus.Stun : 0);
            if (status == effects.Status) continue;
            // Holds just the flags that differ. From Freezing and Stun (9) to Burning and Stun
            // (10) it is 3: Freezing ends, Burning begins, and Stun is not published.
            var changed = status ^ effects.Status;
            effects.Status = status;
            foreach (var one in ViewEffectsComponent.AllStatuses)
                if ((changed & one) != 0) Publish(entity, one, hasBegun: (status & one) != 0);
        }
    }

    /// <summary>
    /// Returns whether time is left after this step. The timer stops at 0, so a later Extend adds
    /// its full length.
    /// </summary>
    private static bool CountDown(ref float seconds)
    {
        seconds = Math.Max(seconds - BattleContext.StepDuration, 0);
        return seconds > 0;
    }

    private void Publish(int entity, UnitStatus status, bool hasBegun)
    {
        var type = hasBegun ? BattleEventType.StatusBegan : BattleEventType.StatusEnded;
        battle.Events.Publish(new BattleEvent(type, null, battle.GetUnit(entity)) { Status = status });
    }
}
