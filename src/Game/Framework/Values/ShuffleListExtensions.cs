using Skirmish.Framework.Values;

// In the root namespace, Shuffle() takes precedence over LINQ's, which is lazy and ignores the host's random seed.
namespace Skirmish;

/// Shuffles arrays and lists in place and returns them; what is neither is copied first.
public static class ShuffleListExtensions
{
    public static IList<T> Shuffle<T>(this IEnumerable<T> items) => Shuffle(AsList(items), Host.Current.Random);

    /// The same seed gives the same order.
    public static IList<T> Shuffle<T>(this IEnumerable<T> items, int seed) => Shuffle(AsList(items), new RandomSource(seed));

    /// Changes places only among the items that are selected.
    public static IList<T> Shuffle<T>(this IEnumerable<T> items, Func<T, bool> randomiseSelector)
    {
        var list = AsList(items);
        for (var n = list.Count - 1; n > 0; n--)
        {
            var item = list[n];
            if (!randomiseSelector(item)) continue;
            var partners = list.Where(other => randomiseSelector(other) && !Equals(other, item)).ToArray();
            if (partners.Length > 0) Swap(list, n, list.IndexOf(partners.GetRandom()));
        }
        return list;
    }

    /// Shuffles until hardly anything is where it was, as far as luck allows.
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

    /// Whether no item kept its place; of an odd number, one may.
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

    // An array calls itself read-only, since it cannot grow.
    private static IList<T> AsList<T>(IEnumerable<T> items) =>
        items is IList<T> list && (list is T[] || !list.IsReadOnly) ? list : items.ToList();

    private static void Swap<T>(IList<T> list, int a, int b) => (list[a], list[b]) = (list[b], list[a]);
}
