using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

/// <summary>An ability of a unit during the battle. It is an entity of its own, which ends with the unit.</summary>
internal struct AbilityHolder(PackedEntity owner, AbilityWrapper wrapper)
{
    public readonly PackedEntity Owner = owner;
    public readonly AbilityWrapper Wrapper = wrapper;
    public readonly float MaxCooldown = wrapper.Ability.Cooldown;

    /// <summary>Seconds until the ability is ready.</summary>
    public float Cooldown = wrapper.Ability.Cooldown;

    /// <summary>An active ability is used as soon as it is ready.</summary>
    public bool IsAutoUse;

    /// <summary>The player has asked for the ability.</summary>
    public bool IsRequested;

    public readonly bool IsReady => Cooldown <= 0;
}

/// <summary>A part of an ability in use, and its source at the time of the use.</summary>
internal readonly record struct AbilityUse(
    InternalAbility Ability, PackedEntity Source, int Group, PackedEntity SourceTarget, AttributesComponent Attributes);

/// <summary>A part of an ability that is applied now or later. It is an entity of its own.</summary>
internal struct AbilityApplication(AbilityUse use)
{
    public readonly AbilityUse Use = use;

    /// <summary>Seconds until the next application.</summary>
    public float Delay;

    /// <summary>Seconds left, counted from the first application.</summary>
    public float Duration = use.Ability.Duration;

    public int CountUsed;

    /// <summary>The uses into which the application is split before it is applied.</summary>
    public int CountUse = use.Ability.CountUse;

    /// <summary>A projectile has carried the ability to its target.</summary>
    public bool IsDelivered;

    /// <summary>The only target, unless it is the default value.</summary>
    public PackedEntity FixedTarget;

    /// <summary>A unit that is never a target.</summary>
    public PackedEntity ExcludedTarget;

    /// <summary>The unit from which a nested ability acts. Otherwise the source acts.</summary>
    public PackedEntity ActingEntity;
}
