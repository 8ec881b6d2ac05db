namespace Skirmish.Framework.Tools;

public static class AsyncTaskExtensions
{
    /// Waits for the task, but not longer than that in game time. The task goes on either way.
    public static async Task WaitMax(this Task task, TimeSpan timeSpan)
    {
        using var enough = new CancellationTokenSource();
        await Task.WhenAny(task, GameTime.Delay(timeSpan.TotalSeconds, enough.Token));
        enough.Cancel();
    }

    /// Waits until the condition holds; true if it was cancelled before.
    public static async Task<bool> WaitUntilSuppressThrow(Func<bool> predicate, CancellationToken cancellationToken)
    {
        try { await Frames.Until(predicate, cancellationToken); }
        catch (OperationCanceledException) { return true; }
        return false;
    }
}
