/*
 * Collapses a modifier sequence so that mergeable ones of the same runtime type become one.
 */
using Skirmish.Framework.Collections;

namespace Skirmish.Data.Modifiers;

public static class ModifierExtension
{
    /// <summary>Yields the modifiers that cannot merge, then one merged modifier per type.</summary>
    public static IEnumerable<IModifier> MergeModifiers(this IEnumerable<IModifier> modifiers)
    {
        var merged = new OrderedDictionary<Type, IModifier>();
        foreach (var modifier in modifiers)
        {
            var type = modifier.GetType();
            // Yielded during the scan, so these come before the merged ones whatever their place
            // in the input.
            if (modifier is not IMergable<IModifier> mergable) yield return modifier;
            else merged[type] = merged.TryGetValue(type, out var accumulated) ? mergable.Merge(accumulated) : modifier;
        }
        foreach (var modifier in merged.Values) yield return modifier;
    }
}
