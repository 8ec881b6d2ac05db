namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>Without <paramref name="getCanStart"/>, the command always runs.</summary>
public sealed class TutorialCommand(Action command, Func<bool>? getCanStart = null) : IMetaTutorial
{
    // A cancelled step reports that it can start, so that its start ends the tutorial.
    public Task<bool> CanStart(CancellationToken token) =>
        Task.FromResult(token.IsCancellationRequested || (getCanStart?.Invoke() ?? true));

    public Task Start(CancellationToken token)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled(token);
        command();
        return Task.CompletedTask;
    }
}

/// <inheritdoc cref="TutorialCommand"/>
public sealed class TutorialAsyncCommand(
    Func<CancellationToken, Task> asyncCommand, Func<CancellationToken, bool>? getCanStart = null) : IMetaTutorial
{
    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(getCanStart?.Invoke(token) ?? true);

    public Task Start(CancellationToken token) => asyncCommand(token);
}

/// <summary>A finally step, which also runs after a cancellation.</summary>
public sealed class TutorialNonCancellableCommand(Action command, Func<bool>? getCanStart = null) : IMetaTutorial
{
    public Task<bool> CanStart(CancellationToken token) => Task.FromResult(getCanStart?.Invoke() ?? true);

    public Task Start(CancellationToken token)
    {
        command();
        return Task.CompletedTask;
    }
}
