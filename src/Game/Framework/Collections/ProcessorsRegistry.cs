namespace Skirmish.Framework.Collections;

/// <summary>Maps a data type to its processor. Registrations are reference-counted.</summary>
public sealed class ProcessorsRegistry<T>
{
    public Dictionary<Type, (T Processor, int Count)> Items { get; } = [];

    /// <summary>Returns true if the type is new; otherwise replaces its processor and increments the count.</summary>
    public bool Register(Type type, T instance)
    {
        var count = Items.GetValueOrDefault(type).Count;
        Items[type] = (instance, count + 1);
        return count == 0;
    }

    /// <summary>Returns true if the type is no longer registered.</summary>
    public bool Unregister(Type type)
    {
        if (!Items.TryGetValue(type, out var item) || item.Count == 1)
        {
            Items.Remove(type);
            return true;
        }
        Items[type] = item with { Count = item.Count - 1 };
        return false;
    }

    public T Get(Type type) => Items.TryGetValue(type, out var item)
        ? item.Processor
        : throw new ArgumentException($"Processor for type '{type.FullName}' not found");

    public bool Contains(Type type) => Items.ContainsKey(type);
}
