/*
 * Checks that both list types raise PropertyChanged for their own changes and for those of items
 * they hold, judged by the count a handler reads at that moment.
 */
using System.ComponentModel;
using Skirmish.Storage;
using Skirmish.Storage.Lists;

namespace Skirmish.Game.Tests.Storage;

public sealed class NotifyListTests
{
    [Theory]
    [InlineData(typeof(NotifyList<StorageSyncMetadata>))]
    [InlineData(typeof(ThreadSafeNotifyList<StorageSyncMetadata>))]
    public void List_reports_its_changes_and_those_of_an_item_until_its_last_occurrence_is_gone(Type listType)
    {
        var list = (IList<StorageSyncMetadata>)Activator.CreateInstance(listType)!;
        var counts = new List<int>();
        // A handler may read the list.
        ((INotifyPropertyChanged)list).PropertyChanged += (_, _) => counts.Add(list.Count);
        StorageSyncMetadata first = new(), second = new();

        list.Add(first);
        list.Add(first);
        list[0] = first;
        list[0] = second;
        first.LastSync = 1;
        list.RemoveAt(1);
        first.LastSync = 2;
        second.LastSync = 1;
        list.Clear();
        second.LastSync = 2;

        // Assigning the same item again reports nothing. The third 2 comes from first.LastSync =
        // 1, since first still sits at index 1; after RemoveAt(1) its changes go unheard.
        Assert.Equal([1, 2, 2, 2, 1, 1, 0], counts);
    }
}
