/*
 * Adds change notification to ThreadSafeList by overriding its changing methods. They change the
 * inner list in a Locked call and then raise PropertyChanged on the calling thread. By then other
 * threads may have changed the list again, so a handler sees the current state, not necessarily
 * the one that caused the event. An item's own change reaches the same event through
 * ItemSubscriptions and Notify.
 */
using System.ComponentModel;

namespace Skirmish.Storage.Lists;

/// <summary>A thread-safe list that raises PropertyChanged, outside the lock, when it or one of its items changes.</summary>
/// <remarks>It subscribes to an item under the lock, so that no other thread can remove the item before.</remarks>
public class ThreadSafeNotifyList<T> : ThreadSafeList<T>, IReadOnlyList<T>, INotifyPropertyChanged
{
    private static readonly PropertyChangedEventArgs changedArgs = new("list_items");

    private readonly ItemSubscriptions subscriptions;

    public ThreadSafeNotifyList() : this(null)
    {
    }

    public ThreadSafeNotifyList(IEnumerable<T>? items) : base(items)
    {
        // The base constructor has filled the list without calling an overridden method, so it did
        // not need the subscriptions yet.
        subscriptions = new ItemSubscriptions(Notify);
        foreach (var item in this) subscriptions.Add(item);
    }

    public event PropertyChangedEventHandler? PropertyChanged;

    public override T this[int index]
    {
        get => base[index];
        set
        {
            // Comparison and replacement share one lock, so the item that loses its subscription
            // is the one replaced.
            var hasChanged = Locked(list =>
            {
                if (EqualityComparer<T>.Default.Equals(list[index], value)) return false;
                subscriptions.Remove(list[index]);
                subscriptions.Add(list[index] = value);
                return true;
            });
            if (hasChanged) Notify();
        }
    }

    public override void Add(T item)
    {
        Locked(list =>
        {
            list.Add(item);
            subscriptions.Add(item);
        });
        Notify();
    }

    public override void Insert(int index, T item)
    {
        Locked(list =>
        {
            list.Insert(index, item);
            subscriptions.Add(item);
        });
        Notify();
    }

    public override bool Remove(T item)
    {
        if (!base.Remove(item)) return false;
        // This can follow after the lock because subscriptions are counted: if another thread adds
        // the item again in between, its count goes from 1 to 2 and back to 1, and the handler
        // stays.
        subscriptions.Remove(item);
        Notify();
        return true;
    }

    public override void RemoveAt(int index)
    {
        subscriptions.Remove(Locked(list =>
        {
            if (index < 0 || index >= list.Count)
                throw new ArgumentOutOfRangeException(
                    nameof(index), $"Index {index} is out of range for list of count {list.Count}.");
            var item = list[index];
            list.RemoveAt(index);
            return item;
        }));
        Notify();
    }

    public override void Clear()
    {
        // Copying and clearing share one lock, so an item that another thread adds is either in
        // the copy or still in the list.
        var items = Locked(list =>
        {
            var items = list.ToArray();
            list.Clear();
            return items;
        });
        foreach (var item in items) subscriptions.Remove(item);
        Notify();
    }

    protected virtual void OnPropertyChanged(PropertyChangedEventArgs arguments) => PropertyChanged?.Invoke(this, arguments);

    private void Notify() => OnPropertyChanged(changedArgs);
}
