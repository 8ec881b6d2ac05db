using System.Collections.ObjectModel;
using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

/// A list that tells what happens to it.
public sealed class ReactiveList<T> : Collection<T>
{
    private readonly Subject<Entry<int, T>> added = new(), removed = new();
    private readonly Subject<Replacement<int, T>> replaced = new();
    private readonly ReactiveProperty<int> size = new(0);

    public ReactiveList()
    {
    }

    public ReactiveList(IEnumerable<T> items)
    {
        foreach (var item in items) Add(item);
    }

    public IObservable<Entry<int, T>> Added => added;
    public IObservable<Entry<int, T>> Removed => removed;
    public IObservable<Replacement<int, T>> Replaced => replaced;

    /// The number of items, told once they have changed.
    public IReadOnlyReactiveProperty<int> Size => size;

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        added.OnNext(new Entry<int, T>(index, item));
        size.Value = Count;
    }

    protected override void RemoveItem(int index)
    {
        var item = this[index];
        base.RemoveItem(index);
        removed.OnNext(new Entry<int, T>(index, item));
        size.Value = Count;
    }

    protected override void SetItem(int index, T item)
    {
        var old = this[index];
        base.SetItem(index, item);
        replaced.OnNext(new Replacement<int, T>(index, old, item));
    }

    /// Removes the items one by one from the end, so that everyone hears of each.
    protected override void ClearItems()
    {
        while (Count > 0) RemoveAt(Count - 1);
    }
}
