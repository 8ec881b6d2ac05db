namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>A temporary change of an attribute. Slots without a change are free.</summary>
public struct AttributeModifier
{
    public ModifierType ModifierType;
    public float Value;

    /// <summary>Seconds.</summary>
    public float RemainingTime;

    public readonly bool IsExpired => Value == 0 && RemainingTime <= 0;
}

/// <summary>
/// The attributes of an entity, indexed by <see cref="AttributeType"/>. Copies share the same values, so an ability in use sees
/// later changes of its owner.
/// </summary>
public readonly struct AttributesComponent
{
    private const int SlotsPerAttribute = 20;

    private static readonly int count = Enum.GetValues<AttributeType>().Length;

    public AttributesComponent(bool canBeModified)
    {
        (Primary, Current) = (new float[count], new float[count]);
        Modifiers = new AttributeModifier[count][];
        for (var i = 0; i < count; i++) Modifiers[i] = canBeModified ? new AttributeModifier[SlotsPerAttribute] : [];
    }

    public float[] Primary { get; }
    public float[] Current { get; }
    public AttributeModifier[][] Modifiers { get; }

    /// <summary>The current value with all modifiers.</summary>
    public float GetAttribute(AttributeType type)
    {
        var (coefficient, flat) = (1f, 0f);
        foreach (ref readonly var modifier in Modifiers[(int)type].AsSpan())
            if (modifier.ModifierType == ModifierType.Flat) flat += modifier.Value;
            else coefficient += modifier.Value;
        return (Current[(int)type] + flat) * Math.Max(coefficient, 0);
    }

    public bool IsStunned => Current[(int)AttributeType.Stun] > 0 || HasModifier(AttributeType.Stun);

    public bool BlocksDamage => Current[(int)AttributeType.DamageBlock] > 0 || HasModifier(AttributeType.DamageBlock);

    /// <summary>Sets the primary and the current value.</summary>
    public void Initialize(AttributeType type, float value) => Primary[(int)type] = Current[(int)type] = value;

    private bool HasModifier(AttributeType type)
    {
        foreach (ref readonly var modifier in Modifiers[(int)type].AsSpan())
            if (!modifier.IsExpired) return true;
        return false;
    }
}
