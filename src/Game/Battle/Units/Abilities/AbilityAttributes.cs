namespace Skirmish.Battle.Units.Abilities;

/// <summary>Marks a method that belongs to an ability.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AbilityFunctionAttribute : Attribute;

/// <summary>Marks a value that belongs to an ability.</summary>
/// <param name="childProperty">The name of the member within the value.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AbilityPropertyAttribute(string childProperty = "") : Attribute
{
    public string ChildProperty => childProperty;
}
