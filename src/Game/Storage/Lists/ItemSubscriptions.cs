/*
 * Forwards PropertyChanged of a list's items to one callback, changing the counts and the handlers
 * together under a lock, so that several threads can add and remove items.
 */
using System.ComponentModel;

namespace Skirmish.Storage.Lists;

/// <summary>Reference-counted PropertyChanged subscriptions: one handler per item, however often it is in the list.</summary>
internal sealed class ItemSubscriptions(Action onChanged)
{
    private readonly Dictionary<INotifyPropertyChanged, int> counts = [];

    public void Add(object? item)
    {
        if (item is not INotifyPropertyChanged observable) return;
        lock (counts)
        {
            var count = counts[observable] = counts.GetValueOrDefault(observable) + 1;
            if (count == 1) observable.PropertyChanged += OnItemChanged;
        }
    }

    /// <summary>
    /// An item added twice has count 2: the first removal leaves 1 and keeps the handler, the
    /// second detaches it. An unknown item is ignored.
    /// </summary>
    public void Remove(object? item)
    {
        if (item is not INotifyPropertyChanged observable) return;
        lock (counts)
        {
            if (!counts.TryGetValue(observable, out var count)) return;
            if (count > 1)
            {
                counts[observable] = count - 1;
                return;
            }
            counts.Remove(observable);
            observable.PropertyChanged -= OnItemChanged;
        }
    }

    private void OnItemChanged(object? sender, PropertyChangedEventArgs args) => onChanged();
}
