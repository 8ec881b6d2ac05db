using System.Collections.ObjectModel;
using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

/// <summary>A list with streams for added, removed and replaced items.</summary>
public sealed class ReactiveList<T> : Collection<T>, IReadOnlyReactiveList<T>
{
    private readonly Subject<CollectionItem<int, T>> added = new(), removed = new();
    private readonly Subject<CollectionReplacement<int, T>> replaced = new();

    public ReactiveList()
    {
    }

    public ReactiveList(IEnumerable<T> items)
    {
        foreach (var item in items) Add(item);
    }

    public IObservable<CollectionItem<int, T>> Added => added;
    public IObservable<CollectionItem<int, T>> Removed => removed;
    public IObservable<CollectionReplacement<int, T>> Replaced => replaced;

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        added.OnNext(new CollectionItem<int, T>(index, item));
    }

    protected override void RemoveItem(int index)
    {
        var item = this[index];
        base.RemoveItem(index);
        removed.OnNext(new CollectionItem<int, T>(index, item));
    }

    protected override void SetItem(int index, T item)
    {
        var old = this[index];
        base.SetItem(index, item);
        replaced.OnNext(new CollectionReplacement<int, T>(index, old, item));
    }

    /// <summary>Removes items one by one from the end, so that <see cref="Removed"/> emits each.</summary>
    protected override void ClearItems()
    {
        while (Count > 0) RemoveAt(Count - 1);
    }
}
