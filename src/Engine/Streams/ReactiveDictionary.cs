using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

/// <summary>An observable dictionary that keeps insertion order.</summary>
public sealed class ReactiveDictionary<TKey, T> : IReadOnlyDictionary<TKey, T> where TKey : notnull
{
    private readonly OrderedDictionary<TKey, T> items = [];
    private readonly Subject<CollectionItem<TKey, T>> added = new(), removed = new();
    private readonly Subject<CollectionReplacement<TKey, T>> replaced = new();
    private readonly ReactiveProperty<int> size = new(0);

    public IObservable<CollectionItem<TKey, T>> Added => added;
    public IObservable<CollectionItem<TKey, T>> Removed => removed;
    public IObservable<CollectionReplacement<TKey, T>> Replaced => replaced;
    public IReadOnlyReactiveProperty<int> ObservableCount => size;

    public int Count => items.Count;
    public IEnumerable<TKey> Keys => items.Keys;
    public IEnumerable<T> Values => items.Values;

    public T this[TKey key]
    {
        get => items[key];
        set
        {
            if (!items.TryGetValue(key, out var old))
            {
                Add(key, value);
                return;
            }
            items[key] = value;
            replaced.OnNext(new CollectionReplacement<TKey, T>(key, old, value));
        }
    }

    public void Add(TKey key, T value)
    {
        items.Add(key, value);
        added.OnNext(new CollectionItem<TKey, T>(key, value));
        size.Value = Count;
    }

    public bool Remove(TKey key)
    {
        if (!items.Remove(key, out var old)) return false;
        removed.OnNext(new CollectionItem<TKey, T>(key, old));
        size.Value = Count;
        return true;
    }

    public void Clear()
    {
        while (Count > 0) Remove(items.GetAt(Count - 1).Key);
    }

    public bool ContainsKey(TKey key) => items.ContainsKey(key);
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out T value) => items.TryGetValue(key, out value);
    public IEnumerator<KeyValuePair<TKey, T>> GetEnumerator() => items.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
