/*
 * Adds iteration, search, filling, lookup and random-pick helpers to sequences, arrays, lists and
 * dictionaries. Most overloads adapt their arguments and delegate to one that does the work.
 * GetRandom and the error messages depend on Host.Current, so it must be set before those paths
 * run.
 */
using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Framework.Values;

public static class CollectionExtensions
{
    public static void ForEach<T>(this IEnumerable<T> items, Action<T> action)
    {
        foreach (var item in items) action(item);
    }

    public static void ForEach<T>(this IEnumerable<T> items, Action<T, int> action)
    {
        var index = 0;
        foreach (var item in items) action(item, index++);
    }

    /// <summary>Discards the function's results.</summary>
    public static void ForEach<T, TResult>(this IEnumerable<T> items, Func<T, TResult> function) =>
        items.ForEach(item => { function(item); });

    /// <summary>
    /// The braces discard the result and make the lambda an Action, which selects the overload
    /// above rather than this one.
    /// </summary>
    public static void ForEach<T, TResult>(this IEnumerable<T> items, Func<T, int, TResult> function) =>
        items.ForEach((item, index) => { function(item, index); });

    public static void For<T>(this T[] items, Action<T> action) => Array.ForEach(items, action);

    /// <summary>The action may add or remove items.</summary>
    public static void For<T>(this List<T> items, Action<T> action)
    {
        // Count is read again on each pass, so appended items are visited too. Removing the
        // current item shifts the next one into its place, and that one is skipped.
        for (var i = 0; i < items.Count; i++) action(items[i]);
    }

    /// <summary>Returns the index of the first match, or -1.</summary>
    public static int FirstIndex<T>(this IEnumerable<T> items, Func<T, bool> predicate)
    {
        var index = 0;
        foreach (var item in items)
        {
            if (predicate(item)) return index;
            index++;
        }
        return -1;
    }

    /// <summary>Returns the index of the last match, or -1.</summary>
    public static int LastIndex<T>(this IReadOnlyList<T> items, Func<T, bool> predicate)
    {
        var index = items.Count - 1;
        while (index >= 0 && !predicate(items[index])) index--;
        return index;
    }

    /// <summary>
    /// The cast selects the IList overload; without it the call would bind to this method and
    /// recurse without end.
    /// </summary>
    public static T[] FillBy<T>(this T[] items, Func<int, T> valueFactory)
    {
        ((IList<T>)items).FillBy(valueFactory);
        return items;
    }

    public static IList<T> FillBy<T>(this IList<T> items, Func<int, T> valueFactory)
    {
        for (var i = 0; i < items.Count; i++) items[i] = valueFactory(i);
        return items;
    }

    /// <summary>
    /// The value is built by the caller even if the key exists; pass a factory when creating it is
    /// costly.
    /// </summary>
    public static T GetOrAdd<TKey, T>(this IDictionary<TKey, T> items, TKey key, T value) => items.GetOrAdd(key, _ => value);

    public static T GetOrAdd<TKey, T>(this IDictionary<TKey, T> items, TKey key, Func<TKey, T> valueFactory)
    {
        // The factory runs only for a missing key, and its result is stored before being returned.
        if (!items.TryGetValue(key, out var value)) items[key] = value = valueFactory(key);
        return value;
    }

    public static T GetOrAdd<TKey, T, TArgument>(
        this IDictionary<TKey, T> items, TKey key, Func<TKey, TArgument, T> valueFactory, TArgument factoryArgument) =>
        items.GetOrAdd(key, missing => valueFactory(missing, factoryArgument));

    /// <summary>
    /// Copies the sequence only when it cannot be indexed.
    /// </summary>
    public static T GetRandom<T>(this IEnumerable<T> items) =>
        Host.Current.Random.Pick(items as IReadOnlyList<T> ?? items.ToArray());

    /// <summary>
    /// Returns a copy with a default value inserted. An invalid index is logged and the original array returned.
    /// </summary>
    public static T[] InsertAt<T>(this T[] items, int index)
    {
        // An index equal to the length is valid and appends.
        if (index < 0 || index > items.Length)
        {
            var error = index < 0 ? "Index is less than zero" : "Index exceeds array length";
            Host.Current.Log.Error($"{error}. Array is not modified");
            return items;
        }
        return [.. items[..index], default!, .. items[index..]];
    }

    /// <summary>
    /// Any starts an enumeration, so a lazy sequence does some of its work here.
    /// </summary>
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? items) => items == null || !items.Any();

    /// <summary>Wraps any index, including a negative one, into the array's range.</summary>
    public static int NextIndexInCircle<T>(this T[]? items, int desiredPosition)
    {
        // The remainder keeps the sign of the dividend, hence the second step: with 5 items, -1
        // gives -1, then 4, and 7 gives 2.
        if (!items.IsNullOrEmpty()) return (desiredPosition % items.Length + items.Length) % items.Length;
        Host.Current.Log.Error("NextIndexInCircle Caused: source array is null or empty");
        return -1;
    }
}
