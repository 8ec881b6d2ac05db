namespace Skirmish.Ui.Screens;

public static class LayoutExtensions
{
    public static IObservable<CloseLayoutData> Closed(this BaseLayout layout) => layout;

    public static IObservable<OpenLayoutData> Opened(this BaseLayout layout) => layout;

    /// <summary>Completes when the screen closes, or in the next frame if it is already closed.</summary>
    public static async Task CloseToTask(this BaseLayout layout, CancellationToken token = default) => await layout.Closed()
        .Select(_ => true).Merge(Frames.Every.Select(_ => layout.IsClosed)).Where(isClosed => isClosed).WaitForValue(token);

    public static Task<T> WaitFirstAsync<T>(this IObservable<T> stream, CancellationToken token = default) =>
        stream.WaitForValue(token);

    /// <summary>Waits until the stream emits or the screen closes. If both have happened, the action wins.</summary>
    public static async Task<(bool HasAction, T? Value)> WaitCloseOrActionAsync<T>(
        this BaseLayout layout, IObservable<T> observable, CancellationToken token = default)
    {
        using var waits = CancellationTokenSource.CreateLinkedTokenSource(token);
        var close = layout.CloseToTask(waits.Token);
        var action = observable.WaitForValue(waits.Token);
        try
        {
            await await Task.WhenAny(close, action);
            return action.IsCompletedSuccessfully ? (true, action.Result) : (false, default);
        }
        finally { waits.Cancel(); }
    }
}
