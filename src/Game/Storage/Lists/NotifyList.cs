using System.Collections.ObjectModel;
using System.ComponentModel;

namespace Skirmish.Storage.Lists;

/// A list that says when it, or one of its items, has changed.
public class NotifyList<T> : Collection<T>, INotifyPropertyChanged
{
    private static readonly PropertyChangedEventArgs change = new("list_items");

    private readonly ItemSubscriptions subscriptions;

    public NotifyList() => subscriptions = new ItemSubscriptions(Announce);

    public NotifyList(IEnumerable<T>? items) : this()
    {
        foreach (var item in items ?? []) base.InsertItem(Count, Subscribed(item));
    }

    public event PropertyChangedEventHandler? PropertyChanged;

    protected virtual void OnPropertyChanged(PropertyChangedEventArgs arguments) => PropertyChanged?.Invoke(this, arguments);

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        subscriptions.Add(item);
        Announce();
    }

    protected override void SetItem(int index, T item)
    {
        var old = this[index];
        if (EqualityComparer<T>.Default.Equals(old, item)) return;
        subscriptions.Remove(old);
        base.SetItem(index, Subscribed(item));
        Announce();
    }

    protected override void RemoveItem(int index)
    {
        subscriptions.Remove(this[index]);
        base.RemoveItem(index);
        Announce();
    }

    protected override void ClearItems()
    {
        foreach (var item in this) subscriptions.Remove(item);
        base.ClearItems();
        Announce();
    }

    private T Subscribed(T item)
    {
        subscriptions.Add(item);
        return item;
    }

    private void Announce() => OnPropertyChanged(change);
}
