namespace Skirmish.Framework.Tools;

public static class AsyncTaskExtensions
{
    /// <summary>Waits for the task or for the timeout in game time, whichever comes first. The task is not cancelled.</summary>
    public static async Task WaitMax(this Task task, TimeSpan timeSpan)
    {
        using var timeout = new CancellationTokenSource();
        await Task.WhenAny(task, GameTime.Delay(timeSpan.TotalSeconds, timeout.Token));
        timeout.Cancel();
    }

    /// <summary>Checks the predicate once a frame until it is true. Returns true if the wait was cancelled instead.</summary>
    public static async Task<bool> WaitUntilSuppressThrow(
        Func<bool> predicate, CancellationToken cancellationToken, FrameTiming timing = FrameTiming.Update)
    {
        var wait = timing == FrameTiming.Late
            ? UntilLate(predicate, cancellationToken)
            : Frames.Until(predicate, cancellationToken);
        try { await wait; }
        catch (OperationCanceledException) { return true; }
        return false;
    }

    private static async Task UntilLate(Func<bool> predicate, CancellationToken token)
    {
        while (true)
        {
            await Frames.LateUpdate(token);
            if (predicate()) return;
            await Frames.Next(token);
        }
    }
}

/// <summary>The point in a frame at which a wait is checked: before or after the components' callbacks.</summary>
public enum FrameTiming { Update, Late }
