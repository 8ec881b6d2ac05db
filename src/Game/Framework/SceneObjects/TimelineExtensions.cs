namespace Skirmish.Framework.SceneObjects;

public static class TimelineExtensions
{
    /// <summary>
    /// Plays the timeline and waits for its end; completes at once if it is null or destroyed. Cancellation ends the wait without
    /// an exception and leaves the timeline playing.
    /// </summary>
    public static async Task PlayAsync(this Timeline? timeline, CancellationToken token = default)
    {
        if (!timeline.IsAlive()) return;
        timeline.Play();
        await timeline.Completion.WaitAsync(token)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
    }
}
