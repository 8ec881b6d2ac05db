namespace Skirmish.AutoBattle.Simulation.Attributes;

public static class AttributesExtensions
{
    /// <summary>The current value with all modifiers.</summary>
    public static float GetAttribute(this in AttributesComponent attributes, AttributeType type)
    {
        var (coefficient, flat) = (1f, 0f);
        foreach (ref readonly var modifier in attributes.Modifiers[(int)type].Values.AsSpan())
            if (modifier.ModifierType == ModifierType.Flat) flat += modifier.Value;
            else coefficient += modifier.Value;
        return (attributes.Current[(int)type].Value + flat) * Math.Max(coefficient, 0);
    }

    public static bool IsStunned(this in AttributesComponent attributes) => attributes.IsActive(AttributeType.Stun);

    /// <summary>Whether the attribute has a modifier or a current value above 0.</summary>
    public static bool IsActive(this in AttributesComponent attributes, AttributeType type)
    {
        foreach (ref readonly var modifier in attributes.Modifiers[(int)type].Values.AsSpan())
            if (!modifier.IsExpired()) return true;
        return attributes.Current[(int)type].Value > 0;
    }

    /// <summary>Whether the slot is free.</summary>
    public static bool IsExpired(this in AttributeModifierValueComponent slot) => slot.Value == 0 && slot.RemainingTime <= 0;

    /// <summary>Returns attributes that share their values with these.</summary>
    public static AttributesComponent Copy(this in AttributesComponent attributes) =>
        new(attributes.Primary, attributes.Current, attributes.Modifiers);

    /// <summary>Returns attributes that do not share their values with these.</summary>
    public static AttributesComponent DeepCopy(this in AttributesComponent attributes) => new(
        [.. attributes.Primary], [.. attributes.Current],
        Array.ConvertAll(attributes.Modifiers, modifier => new AttributeModifierComponent([.. modifier.Values])));
}
