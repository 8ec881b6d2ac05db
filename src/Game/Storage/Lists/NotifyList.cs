/*
 * Builds on Collection<T>, whose public methods such as Add, Insert, Remove and Clear end in the
 * protected methods overridden here. An override that changes the list also keeps the item
 * subscriptions in step and raises PropertyChanged last, so that a handler sees the finished
 * change. There is no lock around the list itself, unlike in ThreadSafeNotifyList.
 */
using System.Collections.ObjectModel;
using System.ComponentModel;

namespace Skirmish.Storage.Lists;

/// <summary>A list that raises PropertyChanged when it or one of its items changes.</summary>
public class NotifyList<T> : Collection<T>, INotifyPropertyChanged
{
    private static readonly PropertyChangedEventArgs changedArgs = new("list_items");

    private readonly ItemSubscriptions subscriptions;

    public NotifyList() => subscriptions = new ItemSubscriptions(Notify);

    public NotifyList(IEnumerable<T>? items) : this()
    {
        // Calls the base method, so that filling a new list raises no change.
        foreach (var item in items ?? []) base.InsertItem(Count, Subscribe(item));
    }

    public event PropertyChangedEventHandler? PropertyChanged;

    protected virtual void OnPropertyChanged(PropertyChangedEventArgs arguments) => PropertyChanged?.Invoke(this, arguments);

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        subscriptions.Add(item);
        Notify();
    }

    protected override void SetItem(int index, T item)
    {
        var old = this[index];
        // An equal value is not stored: the old item and its subscription stay.
        if (EqualityComparer<T>.Default.Equals(old, item)) return;
        subscriptions.Remove(old);
        base.SetItem(index, Subscribe(item));
        Notify();
    }

    protected override void RemoveItem(int index)
    {
        subscriptions.Remove(this[index]);
        base.RemoveItem(index);
        Notify();
    }

    protected override void ClearItems()
    {
        // Must run before the items are gone. An item listed twice is also removed twice, which
        // ends its subscription.
        foreach (var item in this) subscriptions.Remove(item);
        base.ClearItems();
        Notify();
    }

    private T Subscribe(T item)
    {
        subscriptions.Add(item);
        return item;
    }

    private void Notify() => OnPropertyChanged(changedArgs);
}
