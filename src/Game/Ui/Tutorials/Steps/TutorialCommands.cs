namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>A step that awaits a task. Without <paramref name="getCanStart"/> it always starts.</summary>
public class TutorialAsyncCommand(Func<CancellationToken, Task> asyncCommand, Func<bool>? getCanStart = null) : IMetaTutorial
{
    // A cancelled step reports that it can start, so that its start ends the tutorial.
    public bool CanStart(CancellationToken token) => token.IsCancellationRequested || (getCanStart?.Invoke() ?? true);

    public Task Start(CancellationToken token) => token.IsCancellationRequested ? Task.FromCanceled(token) : asyncCommand(token);
}

public sealed class TutorialCommand(Action command, Func<bool>? getCanStart = null) : TutorialAsyncCommand(_ =>
{
    command();
    return Task.CompletedTask;
}, getCanStart);

/// <summary>A finally step, which also runs after a cancellation.</summary>
public sealed class TutorialNonCancellableCommand(Action command, Func<bool>? getCanStart = null) : IMetaTutorial
{
    public bool CanStart(CancellationToken token) => getCanStart?.Invoke() ?? true;

    public Task Start(CancellationToken token)
    {
        command();
        return Task.CompletedTask;
    }
}
