namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>One attribute of an entity.</summary>
public struct AttributeComponent()
{
    /// <summary>The full value, which healing cannot exceed.</summary>
    public float Primary;

    /// <summary>The value that is left, without modifiers.</summary>
    public float Current;

    public readonly AttributeModifierComponent Modifiers = new();
}

/// <summary>The temporary changes of an attribute, in a fixed number of slots.</summary>
public readonly struct AttributeModifierComponent()
{
    private const int Slots = 20;

    public readonly AttributeModifierValueComponent[] Values = new AttributeModifierValueComponent[Slots];
}

/// <summary>A slot for a temporary change of an attribute.</summary>
public struct AttributeModifierValueComponent
{
    public ModifierType ModifierType;
    public float Value;

    /// <summary>Seconds.</summary>
    public float RemainingTime;
}
