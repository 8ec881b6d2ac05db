namespace Skirmish.Framework.Values;

public static class LevenshteinDistance
{
    /// <summary>The number of characters to insert, delete or replace to turn one text into the other.</summary>
    public static int Calculate(string source1, string source2)
    {
        // The distances from the prefix of source1 that has been read to every prefix of source2.
        var distances = Enumerable.Range(0, source2.Length + 1).ToArray();
        foreach (var character in source1)
        {
            var diagonal = distances[0]++;
            for (var i = 0; i < source2.Length; i++)
            {
                var replaced = diagonal + (character == source2[i] ? 0 : 1);
                diagonal = distances[i + 1];
                distances[i + 1] = Math.Min(replaced, Math.Min(diagonal, distances[i]) + 1);
            }
        }
        return distances[^1];
    }

    public static int DistanceTo(this string source1, string source2) => Calculate(source1, source2);
}
