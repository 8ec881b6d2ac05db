using System.Collections.Concurrent;

namespace Skirmish.Engine.Hosting;

/// Brings tasks back to the host's thread. A waiter that is on this thread already resumes inside the call that
/// completes it, but of several that await one task the runtime lets only the first do so: the others, and what comes
/// from other threads, wait here for the next frame.
internal sealed class HostContext(Log log) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> posted = new();
    private readonly Thread thread = Thread.CurrentThread;
    private volatile bool hasEnded;

    public override void Post(SendOrPostCallback work, object? state)
    {
        if (!hasEnded) posted.Enqueue((work, state));
    }

    public override void Send(SendOrPostCallback work, object? state)
    {
        // A host that ends meanwhile would never answer.
        if (Thread.CurrentThread != thread) throw new NotSupportedException("Other threads cannot wait for the host: post the work.");
        work(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    public void RunPosted()
    {
        for (var left = posted.Count; left > 0 && posted.TryDequeue(out var item); left--)
        {
            try { item.Work(item.State); }
            catch (Exception error) { log.Exception(error); }
        }
    }

    public void End()
    {
        hasEnded = true;
        posted.Clear();
    }
}
