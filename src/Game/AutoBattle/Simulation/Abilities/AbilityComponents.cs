using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>The unit that has an ability. Each ability is an entity of its own, which ends with the unit.</summary>
internal readonly record struct AbilityOwner(PackedEntity Value);

internal struct AbilityCooldownComponent(AbilityWrapper wrapper)
{
    public readonly AbilityWrapper Wrapper = wrapper;
    public readonly float MaxCooldown = wrapper.Ability.Cooldown;

    /// <summary>Seconds until the ability is ready.</summary>
    public float Cooldown = wrapper.Ability.Cooldown;
}

/// <summary>An active ability is used as soon as it is ready.</summary>
internal struct AutoUseAbilityComponent;

/// <summary>An active ability waits for the player's request.</summary>
internal struct ReadyToUseAbilityComponent;

/// <summary>The player has asked for the ability.</summary>
internal struct UseAbility;

/// <summary>
/// A part of an ability in use, and its source at the time of the use. It belongs to an application, or to a projectile that
/// carries the ability to its target.
/// </summary>
/// <param name="Target">The unit that the source was fighting.</param>
internal readonly record struct AbilitySourceEntityComponent(
    InternalAbility Ability, PackedEntity Source, int Group, PackedEntity Target, AttributesComponent Attributes);

/// <summary>A part of an ability that is applied now or later. It is an entity of its own.</summary>
internal struct AbilityApplication(AbilitySourceEntityComponent use)
{
    public readonly AbilitySourceEntityComponent Use = use;

    /// <summary>Seconds until the next application.</summary>
    public float AbilityApplyIntervalRemainingTime;

    /// <summary>Seconds left, counted from the first application.</summary>
    public float Duration = use.Ability.Duration;

    /// <summary>How often the ability has been applied.</summary>
    public int CountAbilityUsed;

    /// <summary>The uses into which the application is split before it is applied.</summary>
    public int CountUse = use.Ability.CountUse;

    /// <summary>A projectile has carried the ability to its target.</summary>
    public bool IsDelivered;

    /// <summary>The only target, unless it is the default value.</summary>
    public PackedEntity AbilityTarget;

    /// <summary>A unit that is never a target.</summary>
    public PackedEntity ExcludeTarget;

    /// <summary>The unit from which a nested ability acts. Otherwise the source acts.</summary>
    public PackedEntity UseAbilityFromEntity;
}
