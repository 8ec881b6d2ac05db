namespace Skirmish.Data.Settings;

/// <summary>The weight of each stat in a unit's combat power.</summary>
/// <param name="UnitAbilityCoefficient">The power added per ability.</param>
/// <param name="CombatPowerMultiplier">The share of a stat's gain over level 1 that counts.</param>
public sealed record CombatPowerSettings(
    float DamageCoefficient = 0,
    float AttackSpeed = 0,
    float AttackRange = 0,
    float MovementSpeed = 0,
    float Health = 0,
    float UnitAbilityCoefficient = 0,
    float CombatPowerMultiplier = 0);
