/*
 * Stores values by key and tells listeners about changes. Writes end in Notify, which calls the
 * listeners of that key first and then ValueUpdated. Between Retain and Release, indexer writes go
 * to a copy and Notify stays silent, while reads still return the values in the main dictionary.
 * Both kinds of listener share one list per key, so they run in order of subscription.
 */
using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Framework.Reactive;

public sealed class RxDictionary<TKey, T> : IMutableRxDictionary<TKey, T> where TKey : notnull
{
    private readonly Dictionary<TKey, T> dictionary = [];
    private readonly Dictionary<TKey, List<Delegate>> onChange = [];
    private Dictionary<TKey, T>? retainedDictionary;

    public event Action<TKey, T?>? ValueUpdated;

    public T this[TKey key]
    {
        get => dictionary[key];
        set
        {
            if (ContainsEntry(retainedDictionary ?? dictionary, key, value)) return;
            (retainedDictionary ?? dictionary)[key] = value;
            Notify(key, value);
        }
    }

    public void Add(TKey key, T value)
    {
        if (dictionary.TryAdd(key, value)) Notify(key, value);
    }

    public bool Remove(TKey key)
    {
        if (!dictionary.Remove(key)) return false;
        // Listeners receive the default of T, such as 0 for int, which looks the same as a stored
        // 0.
        Notify(key, default);
        return true;
    }

    public void Clear()
    {
        dictionary.Clear();
        UnsubscribeAll();
    }

    public void UnsubscribeAll() => onChange.Clear();

    public void Retain() => retainedDictionary = new Dictionary<TKey, T>(dictionary);

    public void Release()
    {
        var retained = retainedDictionary;
        // Must be cleared before the loop, so that the indexer writes to the main dictionary and
        // Notify speaks again. A value buffered as 5, 7, 5 over a stored 5 notifies nobody.
        retainedDictionary = null;
        foreach (var (key, value) in retained ?? []) this[key] = value;
    }

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out T value) => dictionary.TryGetValue(key, out value);

    public IRxDictionary<TKey, T> Clone()
    {
        var clone = new RxDictionary<TKey, T>();
        foreach (var (key, value) in dictionary) clone.Add(key, value);
        return clone;
    }

    public void Subscribe(TKey key, Action<T?> listener, bool callImmediately = false) =>
        AddListener(key, listener, callImmediately);
    /// <summary>
    /// Removes one registration per call, matched by delegate equality.
    /// </summary>
    public void Unsubscribe(TKey key, Action<T?> listener) => onChange.GetValueOrDefault(key)?.Remove(listener);
    public void Subscribe(TKey key, Action listener, bool callImmediately = false) => AddListener(key, listener, callImmediately);
    public void Unsubscribe(TKey key, Action listener) => onChange.GetValueOrDefault(key)?.Remove(listener);

    private void AddListener(TKey key, Delegate listener, bool callImmediately)
    {
        if (!onChange.TryGetValue(key, out var listeners)) onChange[key] = listeners = [];
        listeners.Add(listener);
        // A missing key causes no immediate call.
        if (callImmediately && TryGetValue(key, out var value)) InvokeListener(listener, value);
    }

    private void Notify(TKey key, T? value)
    {
        if (retainedDictionary != null) return;
        // The array is a snapshot, so a listener may subscribe or unsubscribe while it is being
        // called.
        foreach (var listener in onChange.GetValueOrDefault(key)?.ToArray() ?? []) InvokeListener(listener, value);
        ValueUpdated?.Invoke(key, value);
    }

    private static void InvokeListener(Delegate listener, T? value)
    {
        if (listener is Action<T?> withValue) withValue(value);
        else ((Action)listener)();
    }

    private static bool ContainsEntry(Dictionary<TKey, T> values, TKey key, T value) =>
        values.TryGetValue(key, out var current) && EqualityComparer<T>.Default.Equals(current, value);
}
