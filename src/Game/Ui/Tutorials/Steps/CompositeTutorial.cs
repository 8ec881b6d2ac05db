namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>Runs the steps that can start, in order, and then the finally steps, also after an error or a cancellation.</summary>
public sealed class CompositeTutorial(
    Func<bool> getCanStart, IMetaTutorial[] tutorials, IMetaTutorial[] finallyCommands, bool canSkip)
    : IMetaTutorial, ISkippableTutorial
{
    private bool isStarted;

    public bool CanSkip => canSkip;

    public bool CanStart(CancellationToken token) => !isStarted && getCanStart();

    public async Task Start(CancellationToken token)
    {
        isStarted = true;
        try { await RunSteps(tutorials, token); }
        finally
        {
            isStarted = false;
            await RunSteps(finallyCommands, token);
        }
    }

    private static async Task RunSteps(IMetaTutorial[] steps, CancellationToken token)
    {
        foreach (var step in steps)
            if (step.CanStart(token)) await step.Start(token);
    }
}
