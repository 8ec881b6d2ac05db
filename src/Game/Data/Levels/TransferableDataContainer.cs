/*
 * Keeps at most one object per runtime type in a dictionary. Pushing a second object of the same
 * type replaces the first, and popping removes what it returns.
 */
using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Data.Levels;

public sealed class TransferableDataContainer : ITransferableDataContainer
{
    private readonly Dictionary<Type, object> dataDictionary = [];

    public void PushData(object data) => dataDictionary[data.GetType()] = data;

    /// <summary>
    /// For a value type, a missing entry gives its default, such as 0; TryPopData tells the two
    /// cases apart.
    /// </summary>
    public T? PopData<T>() => TryPopData<T>(out var data) ? data : default;

    public bool TryPopData<T>([NotNullWhen(true)] out T? data)
    {
        var found = dataDictionary.Remove(typeof(T), out var stored);
        data = found ? (T)stored! : default;
        return found;
    }

    /// <summary>
    /// Copied into a new collection, so the caller may push or pop while iterating.
    /// </summary>
    public IEnumerable<T> GetAll<T>() => [.. dataDictionary.Values.OfType<T>()];

    public void Clear() => dataDictionary.Clear();

    public bool HasData() => dataDictionary.Count > 0;
}
