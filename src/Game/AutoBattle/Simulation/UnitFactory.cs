/*
 * Turns an EntityBehaviour into a unit entity, adds one entity for each ability, and returns the
 * UnitWrapper that gives access to them. The unit entity has to come first, because the ability
 * entities refer to it and its group decides on their automatic use. Destroy deletes the same
 * entities by the ids kept in the EntityBehaviour.
 */
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>Creates the entities of units and of their abilities.</summary>
internal sealed class UnitFactory(World world)
{
    private readonly ComponentPool<Ability> abilityPool = world.GetPool<Ability>();
    private readonly ComponentPool<GroupComponent> groups = world.GetPool<GroupComponent>();
    private readonly ComponentPool<AbilityOwner> owners = world.GetPool<AbilityOwner>();
    private readonly ComponentPool<AutoUseAbilityComponent> autoUses = world.GetPool<AutoUseAbilityComponent>();
    private readonly ComponentPool<AbilityCooldownComponent> cooldowns = world.GetPool<AbilityCooldownComponent>();
    private readonly ComponentPool<AbilityIconComponent> icons = world.GetPool<AbilityIconComponent>();

    public UnitWrapper Create(EntityBehaviour entityBehaviour, IReadOnlyList<(Sprite? Icon, Ability Ability)> abilities)
    {
        var unit = entityBehaviour.ConvertToEntity(world);
        // Has the order of the abilities, since each UnitAbility below is paired with its holder
        // by index.
        var holders = new int[abilities.Count];
        for (var i = 0; i < holders.Length; i++)
        {
            var (icon, ability) = abilities[i];
            var holder = holders[i] = world.CreateEntity();
            abilityPool.Add(holder, ability);
            owners.Add(holder, new AbilityOwner(world.Pack(unit)));
            cooldowns.Add(holder, new AbilityCooldownComponent(ability.Cooldown));
            // Abilities of the player, group 0, are not marked for automatic use here.
            // UnitAbility.SetAutoUse can add or remove the mark later.
            if (groups.Get(unit).Value != 0) autoUses.Add(holder);
            if (icon != null) icons.Add(holder, new AbilityIconComponent(icon));
        }
        entityBehaviour.AbilityEntities = holders;
        var wrapper = new UnitWrapper(
            world, entityBehaviour, [.. holders.Select((holder, i) => new UnitAbility(world, holder, abilities[i]))]);
        // This has to wait until the wrapper exists, and its constructor needs the finished unit
        // entity with its group. GetUnit finds the unit only from here on.
        world.GetPool<UnitComponent>().Add(unit, new UnitComponent(wrapper));
        return wrapper;
    }

    /// <summary>Call it only before the battle: later, the ids can belong to other entities.</summary>
    public void Destroy(EntityBehaviour entityBehaviour)
    {
        world.DeleteEntity(entityBehaviour.Entity);
        foreach (var holder in entityBehaviour.AbilityEntities) world.DeleteEntity(holder);
    }
}
