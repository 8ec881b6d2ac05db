namespace Skirmish.Framework.Collections;

/// Finds the processor for a class of records. A class that was registered more than once has to be unregistered as often.
public sealed class ProcessorsRegistry<T>
{
    public Dictionary<Type, (T Processor, int Count)> Items { get; } = [];

    /// Whether the class is new here; if not, the processor takes the old one's place.
    public bool Register(Type type, T instance)
    {
        var count = Items.GetValueOrDefault(type).Count;
        Items[type] = (instance, count + 1);
        return count == 0;
    }

    /// Whether the class is gone now.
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
