namespace Skirmish.Engine.Hosting;

/// <summary>A seeded random number generator whose sequence does not depend on the .NET version.</summary>
public sealed class RandomSource(long seed)
{
    private ulong state = (ulong)seed;

    /// <summary>Returns a float in [min, max].</summary>
    public float Range(float min, float max) => min + (max - min) * (Next() >> 40) / ((1 << 24) - 1);

    /// <summary>Returns an integer in [min, max), or min if the range is empty.</summary>
    public int Range(int min, int max) =>
        max <= min ? min : min + (int)((Next() >> 32) * (ulong)((long)max - min) >> 32);

    /// <summary>A random float in [0, 1].</summary>
    public float Value => Range(0f, 1f);

    public bool Chance(float probability) => (Next() >> 40) < probability * (1 << 24);

    public T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    // SplitMix64, which works with any seed, zero included.
    private ulong Next()
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
