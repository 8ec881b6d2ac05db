namespace Skirmish.AutoBattle.Simulation.Attributes;

/// <summary>
/// The attributes of an entity, by <see cref="AttributeType"/>. Copies share the same arrays, so an ability in use sees later
/// changes of its owner.
/// </summary>
/// <param name="Primary">The full values, which healing cannot exceed.</param>
/// <param name="Current">The values that are left, without modifiers.</param>
public readonly record struct AttributesComponent(
    AttributeComponent[] Primary, AttributeComponent[] Current, AttributeModifierComponent[] Modifiers) : IComponent
{
    private static readonly int countAttributes = Enum.GetValues<AttributeType>().Length;

    /// <summary>Creates attributes that are all 0.</summary>
    /// <param name="modifierSlots">The number of temporary changes that each attribute can have at once.</param>
    public static AttributesComponent Create(int modifierSlots)
    {
        var modifiers = new AttributeModifierComponent[countAttributes];
        for (var i = 0; i < countAttributes; i++)
            modifiers[i] = new AttributeModifierComponent(
                modifierSlots == 0 ? [] : new AttributeModifierValueComponent[modifierSlots]);
        return new AttributesComponent(
            new AttributeComponent[countAttributes], new AttributeComponent[countAttributes], modifiers);
    }

    /// <summary>Sets the primary and the current value.</summary>
    public void Initialize(AttributeType type, float value) =>
        Primary[(int)type].Value = Current[(int)type].Value = value;
}
