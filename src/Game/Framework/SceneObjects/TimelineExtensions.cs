namespace Skirmish.Framework.SceneObjects;

public static class TimelineExtensions
{
    /// <summary>
    /// Plays the timeline and waits for its end; completes at once if it is null or destroyed. Cancellation ends the wait without
    /// an exception and leaves the timeline playing.
    /// </summary>
    /// <param name="timeline">The timeline to play from its start.</param>
    /// <param name="token">Cancels the wait.</param>
    /// <param name="isIgnoreLoops">If false, an endless timeline counts as finished after its first loop.</param>
    public static async Task PlayAsync(
        this Timeline? timeline, CancellationToken token = default, bool isIgnoreLoops = true)
    {
        if (!timeline.IsAlive()) return;
        timeline.Play();
        var end = isIgnoreLoops || double.IsFinite(timeline.Length) ? timeline.Completion
            : Frames.Until(() => !timeline.IsPlaying || timeline.Time >= timeline.LoopLength, token);
        await end.WaitAsync(token)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
    }
}
