using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Framework.Reactive;

/// Values that tell of their changes, each to those who ask for its key and all to those who ask for everything.
public interface IRxDictionary<TKey, T> where TKey : notnull
{
    event Action<TKey, T?>? ValueUpdated;
    T this[TKey key] { get; }
    void Subscribe(TKey key, Action<T?> listener, bool callImmediately = false);
    void Unsubscribe(TKey key, Action<T?> listener);
    void Subscribe(TKey key, Action listener, bool callImmediately = false);
    void Unsubscribe(TKey key, Action listener);
    bool TryGetValue(TKey key, [MaybeNullWhen(false)] out T value);

    /// The same pairs without anybody who listens.
    IRxDictionary<TKey, T> Clone();
}

public interface IMutableRxDictionary<TKey, T> : IRxDictionary<TKey, T> where TKey : notnull
{
    new T this[TKey key] { get; set; }
    void Add(TKey key, T value);
    bool Remove(TKey key);
    void Clear();
    void UnsubscribeAll();

    /// Holds back what is written until `Release`, which tells only of what is another value then.
    void Retain();
    void Release();
}
