namespace Skirmish.Data.Utils;

public static class ArrayExtensions
{
    /// <summary>Drops the last <paramref name="count"/> elements. Returns the array itself if none would remain.</summary>
    public static T[] Downsize<T>(this T[] array, int count) => count >= array.Length ? array : array[..^count];

    /// <summary>Picks an element in one pass (reservoir sampling). Returns the default value for an empty sequence.</summary>
    public static T? GetRandomItem<T>(this IEnumerable<T> items, int seed)
    {
        var random = new RandomSource(seed);
        var count = 0;
        return items.Aggregate(default(T), (chosen, item) => random.Range(0, ++count) == 0 ? item : chosen);
    }

    public static T RandomElement<T>(this IReadOnlyList<T> items) => Host.Current.Random.Pick(items);

    public static T RandomElementWithSeed<T>(this IReadOnlyList<T> items, int seed) => new RandomSource(seed).Pick(items);

    public static T[] ShuffleArray<T>(this T[] array) => (T[])array.Shuffle();
}
