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

    /// <summary>Sets the primary and the current value.</summary>
    public void Initialize(AttributeType type, float value) => this[type].Primary = this[type].Current = value;
}
