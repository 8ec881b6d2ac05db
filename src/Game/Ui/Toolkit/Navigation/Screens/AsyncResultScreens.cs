namespace Skirmish.Ui.Toolkit.Navigation.Screens;

/// <summary>A view that returns a result. Read <see cref="Result"/> right after the push.</summary>
public abstract class AsyncResultScreenAbstract<TResult> : ScreenAbstract
{
    private readonly PendingResult<TResult> pending = new();

    /// <inheritdoc cref="PendingResult{T}.Result"/>
    public Task<TResult> Result => pending.Result;

    public override void OnShow()
    {
        base.OnShow();
        pending.Restart();
    }

    protected void SetResult(TResult result) => pending.Set(result);
}

/// <summary>A controller that returns a result. Read <see cref="Result"/> right after the push.</summary>
public abstract class AsyncResultScreenControllerAbstract<TScreen, TResult> : ScreenControllerAbstract<TScreen>
    where TScreen : Component, IScreen
{
    private readonly PendingResult<TResult> pending = new();

    /// <inheritdoc cref="PendingResult{T}.Result"/>
    public Task<TResult> Result => pending.Result;

    public override void OnShow() => pending.Restart();

    protected void SetResult(TResult result) => pending.Set(result);

    /// <summary>Waits until the screen is on top, closes it and sets the result.</summary>
    protected async Task Close(TResult result)
    {
        await Navigation.CloseWhenOnTop(this);
        SetResult(result);
    }
}

internal sealed class PendingResult<T>
{
    private TaskCompletionSource<T>? source;

    /// <summary>
    /// Yields the default value if nothing is pending, or if the screen is shown again before it sets a result.
    /// </summary>
    public Task<T> Result => source?.Task.ForAwaiter() ?? Task.FromResult<T>(default!);

    public void Restart()
    {
        Set(default!);
        source = new TaskCompletionSource<T>();
    }

    // Clears the source first, because the awaiter may show the screen again inside this call.
    public void Set(T result)
    {
        var answered = source;
        source = null;
        answered?.SetResult(result);
    }
}
