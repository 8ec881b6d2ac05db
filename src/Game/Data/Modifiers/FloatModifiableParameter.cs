/*
 * Computes a float by applying modifiers to a base value in ascending priority. Edits change the
 * raw list and rebuild the merged one, while Value is folded anew on each read, so a changed
 * BaseValue needs no rebuild.
 */
namespace Skirmish.Data.Modifiers;

public sealed class FloatModifiableParameter(float baseValue) : IModifiableParameter
{
    private readonly List<IModifier> modifiers = [];
    private List<IModifier> processedModifiers = [];

    public float BaseValue { get; set; } = baseValue;
    public float Value => processedModifiers.Aggregate(BaseValue, (value, modifier) => modifier.Apply(value));

    public void AddModifier(IModifier modifier)
    {
        modifiers.Add(modifier);
        Rebuild();
    }

    public void RemoveModifier(IModifier modifier)
    {
        modifiers.Remove(modifier);
        Rebuild();
    }

    public void ClearModifiers()
    {
        modifiers.Clear();
        Rebuild();
    }

    public void Dispose() => ClearModifiers();

    /// <summary>
    /// Starts from the raw modifiers, so one can be removed even after merging with others. Equal
    /// priorities keep their merged order, because OrderBy is stable.
    /// </summary>
    private void Rebuild() => processedModifiers = [.. modifiers.MergeModifiers().OrderBy(modifier => modifier.Priority)];
}
