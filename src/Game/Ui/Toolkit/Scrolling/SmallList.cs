using System.Collections;

namespace Skirmish.Ui.Toolkit.Scrolling;

/// <summary>A growable array that keeps its storage when it is cleared.</summary>
public sealed class SmallList<T> : IReadOnlyList<T>
{
    private const int MinCapacity = 64;

    private T[] data = [];

    public int Count { get; private set; }

    public T this[int index]
    {
        get => data[index];
        set => data[index] = value;
    }

    public void Clear() => Count = 0;

    public T? First() => Count > 0 ? data[0] : default;
    public T? Last() => Count > 0 ? data[Count - 1] : default;

    public void Add(T item) => Insert(item, Count);
    public void AddStart(T item) => Insert(item, 0);

    public void Insert(T item, int index)
    {
        if (Count == data.Length) Array.Resize(ref data, Math.Max(data.Length * 2, MinCapacity));
        Array.Copy(data, index, data, index + 1, Count - index);
        data[index] = item;
        Count++;
    }

    public T? RemoveStart() => RemoveAt(0);
    public T? RemoveEnd() => RemoveAt(Count - 1);

    /// <summary>Returns the removed item, or the default value if the list is empty.</summary>
    public T? RemoveAt(int index)
    {
        if (Count == 0) return default;
        var item = data[index];
        Count--;
        Array.Copy(data, index + 1, data, index, Count - index);
        data[Count] = default!;
        return item;
    }

    /// <summary>Removes the first item that equals this one, and returns it.</summary>
    public T? Remove(T item)
    {
        var index = Array.IndexOf(data, item, 0, Count);
        return index < 0 ? default : RemoveAt(index);
    }

    public bool Contains(T item) => Array.IndexOf(data, item, 0, Count) >= 0;

    public IEnumerator<T> GetEnumerator() => data.Take(Count).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
