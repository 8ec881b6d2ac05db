using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation;

/// <summary>An ability of a unit in the battle.</summary>
public sealed class UnitAbility
{
    private readonly World world;

    internal UnitAbility(World world, int holder, (Sprite? Icon, Ability Ability) ability)
    {
        this.world = world;
        Entity = world.Pack(holder);
        Icon = ability.Icon;
        Ability = ability.Ability;
    }

    public PackedEntity Entity { get; }

    /// <summary>Null in a battle without views.</summary>
    public Sprite? Icon { get; }

    public Ability Ability { get; }

    /// <summary>False once the unit is dead.</summary>
    public bool IsAlive => world.IsAlive(Entity);

    public bool IsReady => IsAlive && world.GetPool<ReadyToUseAbilityComponent>().Has(Entity.Id);

    /// <summary>The share of the cooldown that is left, from 1 to 0. It stays 1 once the unit is dead.</summary>
    public float Cooldown => IsAlive && MaxCooldown > 0 ? CooldownComponent.Cooldown / MaxCooldown : IsAlive ? 0 : 1;

    /// <summary>Seconds.</summary>
    public float MaxCooldown => Ability.Cooldown;

    private AbilityCooldownComponent CooldownComponent => world.GetPool<AbilityCooldownComponent>().Get(Entity.Id);

    /// <summary>
    /// Uses the ability in the next step, or as soon as the unit is no longer stunned. Returns false if it is not ready.
    /// </summary>
    public bool Use()
    {
        if (!IsReady) return false;
        world.GetPool<UseAbility>().AddIfNotExists(Entity.Id);
        return true;
    }

    internal void SetAutoUse(bool isAutoUse)
    {
        if (!IsAlive) return;
        if (isAutoUse) world.GetPool<AutoUseAbilityComponent>().AddIfNotExists(Entity.Id);
        else world.GetPool<AutoUseAbilityComponent>().DelIfExists(Entity.Id);
    }
}
