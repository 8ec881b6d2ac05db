using Skirmish.Data;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.Tutorials;

/// <summary>Runs the menu tutorials, at most one between two battles. A request that arrives during a run is dropped.</summary>
public sealed class MetaTutorialController(IMetaRepositoryService repositoryService, InterruptionLimit interruptions)
    : IMetaTutorialController
{
    private readonly SkippedTutorials skipped = new(repositoryService);

    // A failed tutorial is left out until the game restarts, a dismissed one until the next visit of the menu.
    private readonly HashSet<IMetaTutorial> failed = [], dismissed = [];

    // The latest one is last. These tutorials let all others run first.
    private readonly List<IMetaTutorial> dismissals = [];
    private (string Id, IMetaTutorial Tutorial)[] tutorials = [];
    private IManualTutorial[] manualMetaTutorials = [];
    private CancellationTokenSource cancellationTokenSource = new();
    private bool isTutorialInProgress;

    public IMetaTutorial? ActiveTutorial { get; private set; }

    /// <inheritdoc cref="InterruptionLimit.CanAnnounce"/>
    public bool CanAnnounce => interruptions.CanAnnounce;

    /// <summary>Whether a tutorial that the player has not dismissed yet can start.</summary>
    public bool HasNewTutorial => AutomaticTutorials.Except(dismissals)
        .Any(tutorial => CanStart(tutorial, cancellationTokenSource.Token));

    private IEnumerable<IMetaTutorial> AutomaticTutorials => tutorials.Select(entry => entry.Tutorial);

    /// <param name="automatic">In priority order. The ids are stored.</param>
    public void SetMetaTutorial((string Id, IMetaTutorial Tutorial)[] automatic) => tutorials = automatic;

    public void SetManualMetaTutorial(IManualTutorial[] manual) => manualMetaTutorials = manual;

    public Task TryStartTutorial() => Run([.. AutomaticTutorials.OrderBy(dismissals.IndexOf)]);

    public Task TryStartManualTutorial(string id) => Run(manualMetaTutorials.Where(tutorial => tutorial.ID == id).Take(1));

    public void CancelTutorial()
    {
        dismissed.Clear();
        EndRun();
    }

    /// <summary>Ends the run because the player has pressed Escape or cannot follow the tutorial.</summary>
    public void Interrupt(TutorialInterruption reason)
    {
        if (ActiveTutorial == null) return;
        var id = GetId(ActiveTutorial);
        if (reason == TutorialInterruption.Stalled)
        {
            Host.Current.Log.Error($"The menu tutorial \"{id}\" has lost its target and is skipped.");
            failed.Add(ActiveTutorial);
        }
        else
        {
            skipped.Add(id);
            dismissed.Add(ActiveTutorial);
        }
        dismissals.Remove(ActiveTutorial);
        dismissals.Add(ActiveTutorial);
        EndRun();
    }

    private void EndRun()
    {
        var ended = cancellationTokenSource;
        (cancellationTokenSource, isTutorialInProgress, ActiveTutorial) = (new(), false, null);
        ended.Cancel();
        ended.Dispose();
    }

    private async Task Run(IEnumerable<IMetaTutorial> candidates)
    {
        if (isTutorialInProgress) return;
        isTutorialInProgress = true;
        var token = cancellationTokenSource.Token;
        foreach (var tutorial in candidates)
        {
            if (CanStart(tutorial, token) && interruptions.TryInterrupt(tutorial)) await Start(tutorial, token);

            // After a cancellation, the state may already belong to a newer run.
            if (token.IsCancellationRequested) return;
            ActiveTutorial = null;
        }
        isTutorialInProgress = false;
    }

    private async Task Start(IMetaTutorial tutorial, CancellationToken token)
    {
        try
        {
            ActiveTutorial = tutorial;
            await tutorial.Start(token);
        }
        catch (OperationCanceledException)
        {
            // A tutorial that its own signal has cancelled does not end the run.
        }
        catch (Exception error) { LeaveOut(tutorial, error); }
    }

    private bool CanStart(IMetaTutorial tutorial, CancellationToken token)
    {
        try { return !IsSkipped(tutorial) && tutorial.CanStart(token); }
        catch (Exception error)
        {
            LeaveOut(tutorial, error);
            return false;
        }
    }

    private void LeaveOut(IMetaTutorial tutorial, Exception error)
    {
        failed.Add(tutorial);
        Host.Current.Log.Exception(error, "A menu tutorial failed");
    }

    private string GetId(IMetaTutorial tutorial) => tutorial is IManualTutorial manual
        ? manual.ID
        : Array.Find(tutorials, entry => entry.Tutorial == tutorial).Id;

    private bool IsSkipped(IMetaTutorial tutorial) => failed.Contains(tutorial) || dismissed.Contains(tutorial)
        || skipped.IsOver(GetId(tutorial))
        || (tutorial is not ISkippableTutorial { CanSkip: false }
            && IsDebugSkipAllTutorials());

    private bool IsDebugSkipAllTutorials() => repositoryService.Load<bool>(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL);
}
