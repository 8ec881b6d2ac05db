using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Framework.Reactive;

/// <summary>An observable dictionary. Subscribe to one key, or to <see cref="ValueUpdated"/> for all keys.</summary>
public interface IRxDictionary<TKey, T> where TKey : notnull
{
    event Action<TKey, T?>? ValueUpdated;
    T this[TKey key] { get; }
    void Subscribe(TKey key, Action<T?> listener, bool callImmediately = false);
    void Unsubscribe(TKey key, Action<T?> listener);
    void Subscribe(TKey key, Action listener, bool callImmediately = false);
    void Unsubscribe(TKey key, Action listener);
    bool TryGetValue(TKey key, [MaybeNullWhen(false)] out T value);

    /// <summary>Copies the entries without the subscribers.</summary>
    IRxDictionary<TKey, T> Clone();
}

public interface IMutableRxDictionary<TKey, T> : IRxDictionary<TKey, T> where TKey : notnull
{
    new T this[TKey key] { get; set; }
    void Add(TKey key, T value);
    bool Remove(TKey key);
    void Clear();
    void UnsubscribeAll();

    /// <summary>
    /// Buffers indexer writes until <see cref="Release"/>, which applies them and notifies only for changed values.
    /// </summary>
    void Retain();
    void Release();
}
