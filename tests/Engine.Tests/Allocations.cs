namespace Skirmish.Engine.Tests;

internal static class Allocations
{
    /// <summary>
    /// Bytes allocated in 60 frames. Takes the lowest of five runs, because the runtime occasionally allocates on its own.
    /// </summary>
    public static long BytesPerSecond(Host host) => Enumerable.Range(0, 5).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        host.Step(60);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
