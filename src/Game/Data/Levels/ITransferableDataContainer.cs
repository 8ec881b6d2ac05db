using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Data.Levels;

/// <summary>Passes objects from one stage of the game loop to the next, keyed by their exact runtime type.</summary>
public interface ITransferableDataContainer
{
    void PushData(object data);
    T? PopData<T>();
    bool TryPopData<T>([NotNullWhen(true)] out T? data);

    /// <summary>Also finds subtypes and implementations, and removes nothing.</summary>
    IEnumerable<T> GetAll<T>();

    void Clear();
    bool HasData();
}
