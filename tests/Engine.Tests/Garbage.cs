namespace Skirmish.Engine.Tests;

internal static class Garbage
{
    /// The bytes that a second of play leaves behind, of five the tidiest: now and then the runtime makes some of its own.
    public static long OfASecond(Host host) => Enumerable.Range(0, 5).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Step(60);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
