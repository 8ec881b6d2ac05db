namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>One value of an attribute.</summary>
public struct AttributeComponent
{
    public float Value;
}

/// <summary>The temporary changes of an attribute, in a fixed number of slots.</summary>
public readonly record struct AttributeModifierComponent(AttributeModifierValueComponent[] Values);

/// <summary>A slot for a temporary change of an attribute.</summary>
public struct AttributeModifierValueComponent
{
    public ModifierType ModifierType;
    public float Value;

    /// <summary>Seconds.</summary>
    public float RemainingTime;
}
