namespace Skirmish.Engine.Time;

/// <summary>
/// Polls conditions once a frame and completes their tasks in the order in which the waits started. Each awaiter runs before the
/// next condition is checked.
/// </summary>
public sealed class WaitQueue
{
    private readonly List<Wait> pending = [];

    public Task Until(Func<bool> condition, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        var wait = new Wait(condition);
        wait.CancelWith(token);
        pending.Add(wait);
        return wait.Task;
    }

    internal void Step()
    {
        // Waits started during this loop are first polled in the next step.
        for (int i = 0, count = pending.Count; i < count; i++) pending[i].Poll();
        pending.RemoveAll(static wait => wait.Task.IsCompleted);
    }

    private sealed class Wait(Func<bool> condition) : TaskCompletionSource
    {
        private CancellationTokenRegistration cancellation;

        public void CancelWith(CancellationToken token)
        {
            if (token.CanBeCanceled) cancellation = token.Register(() => TrySetCanceled(token));
        }

        public void Poll()
        {
            if (Task.IsCompleted) return;
            try
            {
                if (!condition()) return;
            }
            catch (Exception error)
            {
                cancellation.Dispose();
                TrySetException(error);
                return;
            }
            cancellation.Dispose();
            TrySetResult();
        }
    }
}
