namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>One attribute of an entity.</summary>
public struct AttributeComponent()
{
    private const int ModifierSlots = 20;

    /// <summary>The full value, which healing cannot exceed.</summary>
    public float Primary;

    /// <summary>The value that is left, without modifiers.</summary>
    public float Current;

    public readonly AttributeModifierValueComponent[] Modifiers = new AttributeModifierValueComponent[ModifierSlots];
}

/// <summary>A temporary change of an attribute. Slots without a change are free.</summary>
public struct AttributeModifierValueComponent
{
    public ModifierType ModifierType;
    public float Value;

    /// <summary>Seconds.</summary>
    public float RemainingTime;

    public readonly bool IsExpired => Value == 0 && RemainingTime <= 0;
}
