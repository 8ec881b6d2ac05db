using System.ComponentModel;

namespace Skirmish.Storage.Lists;

/// Listens once to each item that reports its changes, however often the item is in the list.
internal sealed class ItemSubscriptions(Action changed)
{
    private readonly Dictionary<INotifyPropertyChanged, int> counts = [];

    public void Add(object? item)
    {
        if (item is not INotifyPropertyChanged reporting) return;
        lock (counts)
        {
            var count = counts[reporting] = counts.GetValueOrDefault(reporting) + 1;
            if (count == 1) reporting.PropertyChanged += Hear;
        }
    }

    public void Remove(object? item)
    {
        if (item is not INotifyPropertyChanged reporting) return;
        lock (counts)
        {
            if (!counts.TryGetValue(reporting, out var count)) return;
            if (count > 1)
            {
                counts[reporting] = count - 1;
                return;
            }
            counts.Remove(reporting);
            reporting.PropertyChanged -= Hear;
        }
    }

    private void Hear(object? sender, PropertyChangedEventArgs change) => changed();
}
