using Skirmish.AutoBattle.Simulation.Entities;

namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>A requested change of an attribute. Damage is a negative <c>Current</c> change of the health.</summary>
internal record struct AttributeModifyRequest
{
    public AttributeTargetType TargetType;

    /// <summary>Of a <c>Modifier</c> request.</summary>
    public ModifierType ModifierType;

    public AttributeType Type;
    public float Value;

    /// <summary>Seconds, of a <c>Modifier</c> request.</summary>
    public float Duration;
}

/// <param name="IsAbility">Whether an ability caused the change, not an attack.</param>
internal readonly record struct AttributeEffect(
    PackedEntity Source, PackedEntity Target, AttributeModifyRequest Request, bool IsAbility = false)
{
    public bool IsDamage => Request is { Type: AttributeType.Health, Value: < 0 };
}
