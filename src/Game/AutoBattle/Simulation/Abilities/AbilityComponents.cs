using Skirmish.AutoBattle.Simulation.Attacks;
using Skirmish.AutoBattle.Simulation.Attributes;
using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Abilities;

// Each ability of a unit is an entity, the holder, which ends with the unit. A part of an ability that is applied now or later is
// another one, the application: it has an InternalAbility, a UseAbility and an AbilitySourceEntityComponent.

/// <summary>The unit that has an ability.</summary>
internal readonly record struct AbilityOwner(PackedEntity Value);

internal struct AbilityCooldownComponent(float cooldown)
{
    public readonly float MaxCooldown = cooldown;

    /// <summary>Seconds until the ability is ready.</summary>
    public float Cooldown = cooldown;
}

/// <summary>The icon of an ability. As an effect, it is shown above the unit that uses the ability.</summary>
internal readonly record struct AbilityIconComponent(Sprite Icon);

/// <summary>An active ability is used as soon as it is ready.</summary>
internal struct AutoUseAbilityComponent;

/// <summary>An active ability waits for the player's request.</summary>
internal struct ReadyToUseAbilityComponent;

/// <summary>On a holder, the player's request to use the ability. On an application, the unit that uses it.</summary>
internal readonly record struct UseAbility(PackedEntity Source);

/// <summary>The source of an ability at the time of the use. The attributes follow the later changes of the source.</summary>
/// <param name="Target">The unit that the source was fighting.</param>
internal readonly record struct AbilitySourceEntityComponent(
    GroupComponent Group, TargetComponent Target, AttributesComponent Attributes)
{
    public AbilitySourceEntityComponent Copy() => this with { Attributes = Attributes.Copy() };
}

/// <summary>Seconds until an application is applied again.</summary>
internal record struct AbilityApplyIntervalRemainingTime(float Value);

/// <summary>How often an application has been applied.</summary>
internal record struct CountAbilityUsed(int Value);

/// <summary>The only targets of an application.</summary>
internal readonly record struct AbilityTarget(PackedEntity[] Targets);

/// <summary>Entities that an application never chooses.</summary>
internal readonly record struct ExcludeTarget(PackedEntity[] Targets);

/// <summary>The entity from which a nested ability acts. Otherwise, the source acts.</summary>
internal readonly record struct UseAbilityFromEntity(PackedEntity Value);

/// <summary>A view of an ability that is shown now. It is an entity of its own.</summary>
internal readonly record struct AbilityViewEffectComponent(PackedEntity TargetEntity, PackedEntity SourceEntity);
