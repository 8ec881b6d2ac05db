namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>
/// The attributes of an entity. Copies share the same values, so an ability in use sees later changes of its owner.
/// </summary>
public readonly struct AttributesComponent()
{
    private readonly AttributeComponent[] attributes =
        Array.ConvertAll(Enum.GetValues<AttributeType>(), _ => new AttributeComponent());

    public ref AttributeComponent this[AttributeType type] => ref attributes[(int)type];

    public ReadOnlySpan<AttributeComponent> All => attributes;

    public bool IsStunned => IsActive(AttributeType.Stun);
    public bool BlocksDamage => IsActive(AttributeType.DamageBlock);

    /// <summary>Sets the primary and the current value.</summary>
    public void Initialize(AttributeType type, float value) => this[type].Primary = this[type].Current = value;

    /// <summary>The current value with all modifiers.</summary>
    public float GetAttribute(AttributeType type)
    {
        var (coefficient, flat) = (1f, 0f);
        foreach (ref readonly var modifier in this[type].Modifiers.AsSpan())
            if (modifier.ModifierType == ModifierType.Flat) flat += modifier.Value;
            else coefficient += modifier.Value;
        return (this[type].Current + flat) * Math.Max(coefficient, 0);
    }

    /// <summary>Returns attributes that do not share their values with these.</summary>
    public AttributesComponent DeepCopy()
    {
        var copy = new AttributesComponent();
        for (var i = 0; i < attributes.Length; i++)
        {
            (copy.attributes[i].Primary, copy.attributes[i].Current) = (attributes[i].Primary, attributes[i].Current);
            attributes[i].Modifiers.CopyTo(copy.attributes[i].Modifiers, 0);
        }
        return copy;
    }

    private bool IsActive(AttributeType type)
    {
        if (this[type].Current > 0) return true;
        foreach (ref readonly var modifier in this[type].Modifiers.AsSpan())
            if (!modifier.IsExpired) return true;
        return false;
    }
}
