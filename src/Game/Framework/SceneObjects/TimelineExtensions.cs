namespace Skirmish.Framework.SceneObjects;

public static class TimelineExtensions
{
    /// Plays it and waits until it is done, or at once if there is none. Whoever gives up waiting does not stop it, and
    /// hears of no error.
    public static async Task PlayAsync(this Timeline? timeline, CancellationToken token = default)
    {
        if (!timeline.IsAlive()) return;
        timeline.Play();
        var givenUp = new TaskCompletionSource();
        using var cancellation = token.Register(givenUp.SetResult);
        await Task.WhenAny(timeline.Done, givenUp.Task);
    }
}
