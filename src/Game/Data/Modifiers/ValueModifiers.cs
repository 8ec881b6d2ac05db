/*
 * Defines three operations that a modifier can perform on a float: replace it, add to it or
 * multiply it. Flat and coefficient modifiers can also merge with another of their own type into a
 * new instance, while an override cannot.
 */
using Newtonsoft.Json;

namespace Skirmish.Data.Modifiers;

[JsonObject(MemberSerialization.OptIn)]
public abstract class ModifierAbstract(float modifyValue, int priority) : IModifier
{
    [JsonProperty("key")] public abstract string Key { get; }
    [JsonProperty("priority")] public int Priority { get; set; } = priority;
    [JsonProperty("modifyValue")] public float ModifyValue { get; set; } = modifyValue;

    public abstract float Apply(float value);
}

public sealed class OverrideModifier(float modifyValue, int priority) : ModifierAbstract(modifyValue, priority)
{
    public override string Key => "override";

    /// <summary>
    /// Ignores the incoming value, so whatever was applied before it loses its effect.
    /// </summary>
    public override float Apply(float value) => ModifyValue;
}

public sealed class FlatModifier(float modifyValue, int priority)
    : ModifierAbstract(modifyValue, priority), IMergableModifier<FlatModifier>
{
    public override string Key => "flat";

    public override float Apply(float value) => ModifyValue + value;

    /// <summary>
    /// The smaller priority wins: 5 at priority 2 and 3 at priority 1 give 8 at priority 1.
    /// </summary>
    public FlatModifier Merge(FlatModifier other) => new(other.ModifyValue + ModifyValue, Math.Min(Priority, other.Priority));
}

/// <summary>
/// Merging stops at 0, so 0.3 and 0.4, whose excesses would lead to -0.3, give 0 instead of a
/// negative factor.
/// </summary>
public sealed class CoefficientModifier(float modifyValue, int priority)
    : ModifierAbstract(modifyValue, priority), IMergableModifier<CoefficientModifier>
{
    public override string Key => "coefficient";

    public override float Apply(float value) => ModifyValue * value;

    /// <summary>Adds the excesses over 1: 1.1 and 1.2 merge to 1.3.</summary>
    public CoefficientModifier Merge(CoefficientModifier other) =>
        new(Math.Max(0, ModifyValue - 1 + (other.ModifyValue - 1) + 1), Math.Min(Priority, other.Priority));
}
