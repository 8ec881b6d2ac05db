using System.Collections;

namespace Skirmish.Storage.Lists;

/// A list that any thread may use. Each operation is whole in itself; a walk sees the list as it was at its beginning.
public class ThreadSafeList<T> : IList<T>
{
    private readonly List<T> list;
    private readonly Lock gate = new();

    public ThreadSafeList() : this(null)
    {
    }

    public ThreadSafeList(IEnumerable<T>? items) => list = [.. items ?? []];

    public int Count => Read(list => list.Count);
    public bool IsReadOnly => false;

    public virtual T this[int index]
    {
        get => Read(list => list[index]);
        set => Change(list => list[index] = value);
    }

    public virtual void Add(T item) => Change(list => list.Add(item));
    public virtual void Insert(int index, T item) => Change(list => list.Insert(index, item));
    public virtual bool Remove(T item) => Read(list => list.Remove(item));
    public virtual void RemoveAt(int index) => Change(list => list.RemoveAt(index));
    public virtual void Clear() => Change(list => list.Clear());

    public bool Contains(T item) => Read(list => list.Contains(item));
    public int IndexOf(T item) => Read(list => list.IndexOf(item));
    public void CopyTo(T[] array, int arrayIndex) => Change(list => list.CopyTo(array, arrayIndex));
    public IEnumerator<T> GetEnumerator() => Read(list => list.ToList()).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected TResult Read<TResult>(Func<List<T>, TResult> read)
    {
        lock (gate) return read(list);
    }

    protected void Change(Action<List<T>> change)
    {
        lock (gate) change(list);
    }
}
