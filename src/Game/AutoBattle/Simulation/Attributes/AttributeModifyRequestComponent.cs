namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>
/// A requested change of an attribute. It belongs to an effect, or to a projectile that causes the effect on arrival. Damage is a
/// negative <c>Current</c> change of the health.
/// </summary>
internal record struct AttributeModifyRequestComponent
{
    public AttributeTargetType TargetType;

    /// <summary>Of a <c>Modifier</c> request.</summary>
    public ModifierType ModifierType;

    public AttributeType Type;
    public float Value;

    /// <summary>Seconds, of a <c>Modifier</c> request.</summary>
    public float Duration;

    /// <summary>Whether an ability causes the change, not an attack.</summary>
    public bool IsAbility;

    public readonly bool IsDamage => Type == AttributeType.Health && Value < 0;
}
