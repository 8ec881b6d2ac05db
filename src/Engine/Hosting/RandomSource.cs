namespace Skirmish.Engine.Hosting;

/// Random numbers whose sequence for a seed is ours, and so never changes with the runtime.
public sealed class RandomSource(long seed)
{
    private ulong state = (ulong)seed;

    /// From the first number to the second, both included.
    public float Range(float from, float to) => from + (to - from) * (Next() >> 40) / ((1 << 24) - 1);

    /// From the first number up to, but without, the second.
    public int Range(int from, int until) =>
        until <= from ? from : from + (int)((Next() >> 32) * (ulong)((long)until - from) >> 32);

    /// From 0 to 1, both included.
    public float Value => Range(0f, 1f);

    public bool Chance(float probability) => (Next() >> 40) < probability * (1 << 24);

    public T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    // SplitMix64: one addition and three mixing steps a number, and every seed is a good one.
    private ulong Next()
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
