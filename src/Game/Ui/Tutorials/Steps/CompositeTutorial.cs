/*
 * Combines steps into one tutorial that can itself be a step of another. The caller asks CanStart
 * before Start, as RunSteps does for the inner steps, because Start itself checks neither the
 * conditions nor isStarted.
 */
namespace Skirmish.Ui.Tutorials.Steps;

/// <summary>Runs the steps that can start, in order, and then the finally steps, also after an error or a cancellation.</summary>
public sealed class CompositeTutorial(
    Func<bool>? getCanStart, Func<Task<bool>>? getCanStartAsync, IMetaTutorial[] tutorials, IMetaTutorial[]? finallyCommands,
    bool canSkip) : IDismissibleTutorial, ISkippableTutorial
{
    private bool isStarted;

    public CompositeTutorial(Func<bool>? getCanStart, IMetaTutorial[] tutorials, IMetaTutorial[]? finallyCommands, bool canSkip)
        : this(getCanStart, null, tutorials, finallyCommands, canSkip)
    {
    }

    public string ID { get; init; } = "";

    public bool CanSkip => canSkip;

    public async Task<bool> CanStart(CancellationToken token) => !isStarted && getCanStart?.Invoke() == true
        && (getCanStartAsync == null || await getCanStartAsync());

    public async Task Start(CancellationToken token)
    {
        isStarted = true;
        try { await RunSteps(tutorials, token); }
        finally
        {
            isStarted = false;
            // Gets the same token, which may already be cancelled. Use
            // TutorialNonCancellableCommand here: a TutorialCommand would end as cancelled and
            // keep the remaining finally steps from running.
            await RunSteps(finallyCommands ?? [], token);
        }
    }

    private static async Task RunSteps(IMetaTutorial[] steps, CancellationToken token)
    {
        // Each step is asked only after the previous one has ended, so its condition sees what
        // earlier steps changed.
        foreach (var step in steps)
            if (await step.CanStart(token)) await step.Start(token);
    }
}
