using System.Collections.Concurrent;

namespace Skirmish.Engine.Hosting;

/// <summary>
/// Runs continuations on the host's thread. The first awaiter of a task that completes on this thread resumes inline; further
/// awaiters, and work from other threads, are queued here until the next frame.
/// </summary>
internal sealed class HostSynchronizationContext(Log log) : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Work, object? State)> posted = new();
    private readonly Thread thread = Thread.CurrentThread;
    private volatile bool isShutDown;

    public override void Post(SendOrPostCallback work, object? state)
    {
        if (!isShutDown) posted.Enqueue((work, state));
    }

    public override void Send(SendOrPostCallback work, object? state)
    {
        // The calling thread would block forever if the host shut down in the meantime.
        if (Thread.CurrentThread != thread)
            throw new NotSupportedException("Send is not supported from other threads; use Post.");
        work(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    public void RunPosted()
    {
        for (var remaining = posted.Count; remaining > 0 && posted.TryDequeue(out var item); remaining--)
        {
            try { item.Work(item.State); }
            catch (Exception error) { log.Exception(error); }
        }
    }

    public void Shutdown()
    {
        isShutDown = true;
        posted.Clear();
    }
}
