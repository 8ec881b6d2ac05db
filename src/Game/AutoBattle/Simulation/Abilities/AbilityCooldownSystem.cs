/*
 * Drives the abilities that units hold. In each step Run goes through the holders, the entities
 * that carry an ability, its owner and its cooldown, and lets the cooldown run down. An active
 * ability that is due waits with a ready marker until a UseAbility is put on its holder; passive
 * and automatic ones go on at once. Request then creates one application entity for each part of
 * the ability, which AbilitySystem carries out, and Run starts the cooldown again.
 */
using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Effects;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>Counts the cooldowns down, and starts the abilities that are due. A stunned unit uses none.</summary>
internal sealed class AbilityCooldownSystem(World world, BattleEvents events) : ISystem
{
    private readonly Filter holders =
        world.With<AbilityCooldownComponent>().With<Ability>().With<AbilityOwner>().ToFilter();
    private readonly ComponentPool<Ability> abilities = world.GetPool<Ability>();
    private readonly ComponentPool<AbilityOwner> owners = world.GetPool<AbilityOwner>();
    private readonly ComponentPool<AbilityCooldownComponent> cooldowns = world.GetPool<AbilityCooldownComponent>();
    private readonly ComponentPool<AutoUseAbilityComponent> autoUses = world.GetPool<AutoUseAbilityComponent>();
    private readonly ComponentPool<ReadyToUseAbilityComponent> readyToUse = world.GetPool<ReadyToUseAbilityComponent>();
    private readonly ComponentPool<UseAbility> requests = world.GetPool<UseAbility>();
    private readonly ComponentPool<InternalAbility> parts = world.GetPool<InternalAbility>();
    private readonly ComponentPool<AbilitySourceEntityComponent> sources = world.GetPool<AbilitySourceEntityComponent>();
    private readonly ComponentPool<AbilityIconComponent> icons = world.GetPool<AbilityIconComponent>();
    private readonly ComponentPool<AttributesComponent> attributes = world.GetPool<AttributesComponent>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<TargetComponent> targets = world.GetPool<TargetComponent>();
    private readonly EffectRequestHandler<AbilityIconComponent> iconEffects = new(world);

    public void Run()
    {
        foreach (var holder in holders)
        {
            // A holder does not outlive its owner: once the owner no longer unpacks, the holder is
            // deleted too.
            if (!world.TryUnpack(owners.Get(holder).Value, out var owner))
            {
                world.DeleteEntity(holder);
                continue;
            }
            ref var cooldown = ref cooldowns.Get(holder);
            cooldown.Cooldown = Math.Max(cooldown.Cooldown - EcsSharedData.StepDuration, 0);
            // The stun is checked after the countdown, so the cooldowns of a stunned unit go on,
            // and an ability that came due meanwhile can start as soon as the stun is over.
            if (cooldown.Cooldown > 0 || attributes.Get(owner).IsStunned()) continue;
            if (abilities.Get(holder).AbilityType == AbilityType.Active && !autoUses.Has(holder) && !requests.Has(holder))
            {
                readyToUse.AddIfNotExists(holder);
                continue;
            }
            Request(holder, owner);
            cooldown.Cooldown = cooldown.MaxCooldown;
            // The request is spent here; left in place, it would start an active ability again at
            // the end of the next cooldown. One that arrives while the cooldown still runs is kept
            // until then.
            requests.DelIfExists(holder);
            readyToUse.DelIfExists(holder);
        }
    }

    private void Request(int holder, int owner)
    {
        // Taken once, before the loop, so that all parts reckon with the group, target and
        // attributes that the owner has at this moment.
        var source = new AbilitySourceEntityComponent(
            groups.Get(owner), targets.Has(owner) ? targets.Get(owner) : default, attributes.Get(owner).Copy());
        foreach (var part in abilities.Get(holder).Abilities)
        {
            var application = world.CreateEntity();
            requests.Add(application, new UseAbility(world.Pack(owner)));
            parts.Add(application, part);
            sources.Add(application, source);
        }
        if (icons.Has(holder)) iconEffects.Create(world.Pack(holder), world.Pack(owner), icons.Get(holder));
        var unit = world.GetUnit(owner);
        events.Publish(new BattleEvent(BattleEventType.AbilityUsed, unit, unit));
    }
}
