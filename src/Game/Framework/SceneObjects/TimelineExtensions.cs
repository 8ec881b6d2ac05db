namespace Skirmish.Framework.SceneObjects;

public static class TimelineExtensions
{
    /// Plays it and waits until it is done, or at once if there is none. Whoever gives up waiting does not stop it, and
    /// hears of no error.
    public static async Task PlayAsync(this Timeline? timeline, CancellationToken token = default)
    {
        if (!timeline.IsAlive()) return;
        timeline.Play();
        await timeline.Done.WaitAsync(token)
            .ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
    }
}
