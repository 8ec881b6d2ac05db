using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Counts the cooldowns down, and starts the abilities that are due. A stunned unit uses none.</summary>
internal sealed class AbilityCooldownSystem(EcsSharedData battle) : ISystem
{
    private readonly Filter entities = battle.World.With<AbilityCooldownComponent>().ToFilter();
    private readonly ComponentPool<AbilityOwner> owners = battle.World.GetPool<AbilityOwner>();
    private readonly ComponentPool<AbilityCooldownComponent> cooldowns = battle.World.GetPool<AbilityCooldownComponent>();
    private readonly ComponentPool<AutoUseAbilityComponent> autoUses = battle.World.GetPool<AutoUseAbilityComponent>();
    private readonly ComponentPool<ReadyToUseAbilityComponent> readyToUse =
        battle.World.GetPool<ReadyToUseAbilityComponent>();
    private readonly ComponentPool<UseAbility> requests = battle.World.GetPool<UseAbility>();
    private readonly ComponentPool<AbilityApplication> applications = battle.World.GetPool<AbilityApplication>();
    private readonly ComponentPool<AttributesComponent> attributes = battle.World.GetPool<AttributesComponent>();
    private readonly ComponentPool<GroupComponent> groups = battle.World.GetPool<GroupComponent>();
    private readonly ComponentPool<TargetComponent> targets = battle.World.GetPool<TargetComponent>();

    public void Run()
    {
        foreach (var entity in entities)
        {
            if (!battle.World.TryUnpack(owners.Get(entity).Value, out var owner))
            {
                battle.World.DeleteEntity(entity);
                continue;
            }
            ref var cooldown = ref cooldowns.Get(entity);
            cooldown.Cooldown = Math.Max(cooldown.Cooldown - EcsSharedData.StepDuration, 0);
            if (cooldown.Cooldown > 0 || attributes.Get(owner).IsStunned) continue;
            var isPassive = cooldown.Wrapper.Ability.AbilityType == AbilityType.Passive;
            if (!isPassive && !autoUses.Has(entity) && !requests.Has(entity))
            {
                readyToUse.AddIfNotExists(entity);
                continue;
            }
            Use(owner, cooldown.Wrapper);
            cooldown.Cooldown = cooldown.MaxCooldown;
            requests.DelIfExists(entity);
            readyToUse.DelIfExists(entity);
        }
    }

    private void Use(int owner, AbilityWrapper wrapper)
    {
        var target = targets.Has(owner) ? targets.Get(owner).Entity : default;
        foreach (var part in wrapper.Ability.Abilities)
        {
            var use = new AbilitySourceEntityComponent(
                part, battle.World.Pack(owner), groups.Get(owner).Value, target, attributes.Get(owner));
            applications.Add(battle.World.CreateEntity(), new AbilityApplication(use));
        }
        var unit = battle.GetUnit(owner);
        battle.Events.Publish(new BattleEvent(BattleEventType.AbilityUsed, unit, unit) { AbilityWrapper = wrapper });
    }
}
