namespace Skirmish.Engine.Time;

/// Tasks that a frame completes, in the order in which they began. Each waiter has run before the next wait is asked.
public sealed class Waits
{
    private readonly List<Wait> waiting = [];

    public Task Until(Func<bool> due, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        var wait = new Wait(due);
        wait.CancelWith(token);
        waiting.Add(wait);
        return wait.Task;
    }

    internal void Step()
    {
        // What begins in here has its first turn at the next step.
        for (int i = 0, count = waiting.Count; i < count; i++) waiting[i].Ask();
        waiting.RemoveAll(static wait => wait.Task.IsCompleted);
    }

    private sealed class Wait(Func<bool> due) : TaskCompletionSource
    {
        private CancellationTokenRegistration cancellation;

        public void CancelWith(CancellationToken token)
        {
            if (token.CanBeCanceled) cancellation = token.Register(() => TrySetCanceled(token));
        }

        public void Ask()
        {
            if (Task.IsCompleted) return;
            try
            {
                if (!due()) return;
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
