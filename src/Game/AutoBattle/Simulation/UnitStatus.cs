using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;
using Skirmish.Data;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>The states that change the look of a unit.</summary>
[Flags]
public enum UnitStatus
{
    None = 0,
    Freezing = 1,
    Burning = 2,
    ProtectionShield = 4,
    Stun = 8,
}

/// <summary>Seconds left of the states that abilities show on a unit.</summary>
internal struct ViewEffectsComponent
{
    public float Freezing, Burning, ProtectionShield;

    /// <summary>The state after the last step.</summary>
    public UnitStatus Status;

    /// <summary>Returns the status that the view of an ability shows, or null for any other view.</summary>
    public static UnitStatus? GetStatus(AssetGuid view) => view switch
    {
        { High: 0, Low: 1 } => UnitStatus.Freezing,
        { High: 0, Low: 2 } => UnitStatus.Burning,
        { High: 0, Low: 3 } => UnitStatus.ProtectionShield,
        _ => null,
    };

    public void Extend(UnitStatus status, float seconds)
    {
        if (status == UnitStatus.Freezing) Freezing += seconds;
        else if (status == UnitStatus.Burning) Burning += seconds;
        else ProtectionShield += seconds;
    }
}

internal sealed class UpdateViewEffectsSystem(BattleContext battle) : ISystem
{
    private static readonly UnitStatus[] all =
        [UnitStatus.Freezing, UnitStatus.Burning, UnitStatus.ProtectionShield, UnitStatus.Stun];

    private readonly Filter units = battle.World.With<ViewEffectsComponent>().ToFilter();
    private readonly ComponentPool<ViewEffectsComponent> statuses = battle.World.GetPool<ViewEffectsComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();

    public void Run()
    {
        foreach (var entity in units)
        {
            ref var effects = ref statuses.Get(entity);
            var values = attributes.Get(entity);
            var status = (CountDown(ref effects.Freezing) ? UnitStatus.Freezing : 0)
                | (CountDown(ref effects.Burning) ? UnitStatus.Burning : 0)
                | (CountDown(ref effects.ProtectionShield) || values.BlocksDamage ? UnitStatus.ProtectionShield : 0)
                | (values.IsStunned ? UnitStatus.Stun : 0);
            if (status == effects.Status) continue;
            var changed = status ^ effects.Status;
            effects.Status = status;
            foreach (var one in all)
                if ((changed & one) != 0) Publish(entity, one, hasBegun: (status & one) != 0);
        }
    }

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
