using Skirmish.Framework.Values;

// In the root namespace, Shuffle() takes precedence over LINQ's, which is lazy and ignores the host's random seed.
namespace Skirmish;

/// <summary>Shuffles arrays and lists in place and returns them. Other sequences are copied to a list first.</summary>
public static class ShuffleListExtensions
{
    public static IList<T> Shuffle<T>(this IEnumerable<T> items) => Shuffle(AsList(items), Host.Current.Random);

    /// <summary>Deterministic: the same seed gives the same order.</summary>
    public static IList<T> Shuffle<T>(this IEnumerable<T> items, int seed) => Shuffle(AsList(items), new RandomSource(seed));

    /// <summary>Shuffles only the items that match the selector; the others keep their indices.</summary>
    public static IList<T> Shuffle<T>(this IEnumerable<T> items, Func<T, bool> randomiseSelector)
    {
        var list = AsList(items);
        for (var n = list.Count - 1; n > 0; n--)
        {
            var item = list[n];
            if (!randomiseSelector(item)) continue;
            var candidates = list.Where(other => randomiseSelector(other) && !Equals(other, item)).ToArray();
            if (candidates.Length > 0) Swap(list, n, list.IndexOf(candidates.GetRandom()));
        }
        return list;
    }

    /// <summary>Repeats the shuffle until <see cref="IsShuffled"/> is true, giving up after Count² + 1 attempts.</summary>
    public static IList<T> ShuffleUnsafe<T>(this IEnumerable<T> items, Func<T, bool> randomiseSelector)
    {
        var list = AsList(items);
        if (list.Count == 2) Swap(list, 0, 1);
        if (list.Count <= 2) return list;
        var before = list.ToArray();
        for (var tries = list.Count * list.Count + 1; tries > 0 && !list.IsShuffled(before); tries--)
            list.Shuffle(randomiseSelector);
        return list;
    }

    /// <summary>True if no item kept its index. With an odd count, one item may.</summary>
    public static bool IsShuffled<T>(this IEnumerable<T> shuffled, IEnumerable<T> reference)
    {
        IList<T> now = AsList(shuffled), before = AsList(reference);
        if (now.Count != before.Count) throw new InvalidEnterParameters();
        return now.Count < 2 || now.Where((item, index) => Equals(item, before[index])).Count() <= now.Count % 2;
    }

    private static IList<T> Shuffle<T>(IList<T> list, RandomSource random)
    {
        for (var n = list.Count; n > 1; n--) Swap(list, random.Range(0, n), n - 1);
        return list;
    }

    // Arrays report IsReadOnly because their size is fixed, but their elements can be swapped.
    private static IList<T> AsList<T>(IEnumerable<T> items) =>
        items is IList<T> list && (list is T[] || !list.IsReadOnly) ? list : items.ToList();

    private static void Swap<T>(IList<T> list, int a, int b) => (list[a], list[b]) = (list[b], list[a]);
}
