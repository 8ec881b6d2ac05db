/*
 * Wraps a private List<T> and runs its operations through Locked, which holds one lock during the
 * call. Derived classes override the changing methods and use Locked to join several steps into
 * one. Two calls in a row are not one step: another thread can shrink the list between reading
 * Count and reading an index.
 */
using System.Collections;

namespace Skirmish.Storage.Lists;

/// <summary>A list whose individual operations are atomic. Enumeration iterates over a snapshot.</summary>
public class ThreadSafeList<T> : IList<T>
{
    private readonly List<T> list;
    private readonly Lock listLock = new();

    public ThreadSafeList() : this(null)
    {
    }

    public ThreadSafeList(IEnumerable<T>? items) => list = [.. items ?? []];

    public int Count => Locked(list => list.Count);
    public bool IsReadOnly => false;

    public virtual T this[int index]
    {
        get => Locked(list => list[index]);
        set => Locked(list => list[index] = value);
    }

    public virtual void Add(T item) => Locked(list => list.Add(item));
    public virtual void Insert(int index, T item) => Locked(list => list.Insert(index, item));
    public virtual bool Remove(T item) => Locked(list => list.Remove(item));
    public virtual void RemoveAt(int index) => Locked(list => list.RemoveAt(index));
    public virtual void Clear() => Locked(list => list.Clear());

    public bool Contains(T item) => Locked(list => list.Contains(item));
    public int IndexOf(T item) => Locked(list => list.IndexOf(item));
    public void CopyTo(T[] array, int arrayIndex) => Locked(list => list.CopyTo(array, arrayIndex));
    /// <summary>
    /// The copy is made under the lock and enumerated outside it, so later changes neither appear
    /// nor throw.
    /// </summary>
    public IEnumerator<T> GetEnumerator() => Locked(list => list.ToList()).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// The operation must not keep the inner list, which is protected only during the call.
    /// </summary>
    protected TResult Locked<TResult>(Func<List<T>, TResult> operation)
    {
        lock (listLock) return operation(list);
    }

    protected void Locked(Action<List<T>> operation)
    {
        lock (listLock) operation(list);
    }
}
