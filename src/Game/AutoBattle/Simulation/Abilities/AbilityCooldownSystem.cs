using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Counts the cooldowns down, and starts the abilities that are due. A stunned unit uses none.</summary>
internal sealed class AbilityCooldownSystem(BattleContext battle) : ISystem
{
    private readonly Filter entities = battle.World.With<AbilityHolder>().ToFilter();
    private readonly ComponentPool<AbilityHolder> holders = battle.World.GetPool<AbilityHolder>();
    private readonly ComponentPool<AbilityApplication> applications = battle.World.GetPool<AbilityApplication>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();
    private readonly ComponentPool<GroupComponent> groups = battle.World.GetPool<GroupComponent>();
    private readonly ComponentPool<TargetComponent> targets = battle.World.GetPool<TargetComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            ref var holder = ref holders.Get(entity);
            if (!battle.World.TryUnpack(holder.Owner, out var owner))
            {
                battle.World.DeleteEntity(entity);
                continue;
            }
            holder.Cooldown = Math.Max(holder.Cooldown - BattleContext.StepDuration, 0);
            if (!holder.IsReady || attributes.Get(owner).IsStunned) continue;
            var isPassive = holder.Wrapper.Ability.AbilityType == AbilityType.Passive;
            if (!isPassive && !holder.IsAutoUse && !holder.IsRequested) continue;
            Use(owner, holder);
            (holder.Cooldown, holder.IsRequested) = (holder.MaxCooldown, false);
        }
    }

    private void Use(int owner, in AbilityHolder holder)
    {
        var target = targets.Has(owner) ? targets.Get(owner).Entity : default;
        foreach (var part in holder.Wrapper.Ability.Abilities)
        {
            var use = new AbilityUse(part, holder.Owner, groups.Get(owner).Value, target, attributes.Get(owner));
            applications.Add(battle.World.CreateEntity(), new AbilityApplication(use));
        }
        var unit = battle.GetUnit(owner);
        battle.Events.Publish(new BattleEvent(BattleEventType.AbilityUsed, unit, unit) { AbilityWrapper = holder.Wrapper });
    }
}
