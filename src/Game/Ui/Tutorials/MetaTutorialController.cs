using System.Diagnostics.CodeAnalysis;
using Skirmish.Data;
using Skirmish.Framework.Meta;
using Skirmish.LiveOps;
using Skirmish.Ui.Tutorials.Overlay;
using Skirmish.Ui.Tutorials.Steps;

namespace Skirmish.Ui.Tutorials;

/// <summary>Runs the menu tutorials, at most one between two battles. A request that arrives during a run is dropped.</summary>
public sealed class MetaTutorialController(IMetaRepositoryService repositoryService, InterruptionLimit interruptions)
    : IMetaTutorialController
{
    private readonly SkippedTutorials skipped = new(repositoryService);

    // A failed tutorial is left out until the game restarts, a dismissed one until the next visit of the menu.
    private readonly HashSet<string> failed = [], dismissed = [];

    // The latest one is last. These tutorials let all others run first.
    private readonly List<string> dismissals = [];
    private IMetaTutorial[] tutorials = [], manualMetaTutorials = [];
    private CancellationTokenSource cancellationTokenSource = new();
    private bool isTutorialInProgress;

    public IMetaTutorial? ActiveTutorial { get; private set; }

    /// <summary>Whether a tutorial that the player has not dismissed yet can start.</summary>
    public bool HasNewTutorial => tutorials.Any(tutorial => !dismissals.Contains(GetId(tutorial)) && !IsSkipped(tutorial)
        && CanStartNow(tutorial));

    /// <param name="metaTutorials">In priority order.</param>
    public void SetMetaTutorial(IMetaTutorial[] metaTutorials) => tutorials = metaTutorials;

    public void SetManualMetaTutorial(IMetaTutorial[] metaTutorials) => manualMetaTutorials = metaTutorials;

    public async Task TryStartTutorial()
    {
        if (isTutorialInProgress) return;
        isTutorialInProgress = true;
        var token = cancellationTokenSource.Token;
        foreach (var tutorial in tutorials.OrderBy(tutorial => dismissals.IndexOf(GetId(tutorial))).ToArray())
        {
            try { await TryStart(tutorial, token); }
            catch (OperationCanceledException)
            {
                // A tutorial that its own signal has cancelled does not end the run.
            }
            catch (Exception error) { SkipFailed(tutorial, error); }

            // After a cancellation, the state may already belong to a newer run.
            if (token.IsCancellationRequested) return;
            ActiveTutorial = null;
        }
        isTutorialInProgress = false;
    }

    public async Task TryStartManualTutorial(string id)
    {
        if (!TryGetManualTutorial(id, out var tutorial) || isTutorialInProgress) return;
        isTutorialInProgress = true;
        var token = cancellationTokenSource.Token;
        try { await TryStart(tutorial, token); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            failed.Add(id);
            throw;
        }
        finally
        {
            if (!token.IsCancellationRequested) (ActiveTutorial, isTutorialInProgress) = (null, false);
        }
    }

    public void CancelTutorial()
    {
        dismissed.Clear();
        RefreshCancellationToken(ref cancellationTokenSource);
    }

    /// <summary>Ends the run because the player has pressed Escape or cannot follow the tutorial.</summary>
    public void Interrupt(TutorialInterruption reason)
    {
        if (ActiveTutorial == null) return;
        var id = GetId(ActiveTutorial);
        if (reason == TutorialInterruption.Stalled)
        {
            Host.Current.Log.Error($"The menu tutorial \"{id}\" has lost its target and is skipped.");
            failed.Add(id);
        }
        else
        {
            skipped.Add(id);
            dismissed.Add(id);
        }
        dismissals.Remove(id);
        dismissals.Add(id);
        RefreshCancellationToken(ref cancellationTokenSource);
    }

    private static string GetId(IMetaTutorial tutorial) => (tutorial as IDismissibleTutorial)?.ID ?? "";

    private static bool CanSkip(IMetaTutorial tutorial) => tutorial is not ISkippableTutorial { CanSkip: false };

    private bool CanStartNow(IMetaTutorial tutorial)
    {
        try { return tutorial.CanStart(cancellationTokenSource.Token) is { IsCompletedSuccessfully: true, Result: true }; }
        catch (Exception error)
        {
            SkipFailed(tutorial, error);
            return false;
        }
    }

    private void SkipFailed(IMetaTutorial tutorial, Exception error)
    {
        failed.Add(GetId(tutorial));
        Host.Current.Log.Exception(error, "A menu tutorial failed");
    }

    private async Task TryStart(IMetaTutorial tutorial, CancellationToken token)
    {
        if (IsSkipped(tutorial) || !await tutorial.CanStart(token) || !interruptions.TryInterrupt(GetId(tutorial))) return;
        ActiveTutorial = tutorial;
        await tutorial.Start(token);
    }

    private bool TryGetManualTutorial(string id, [NotNullWhen(true)] out IMetaTutorial? tutorial)
    {
        tutorial = Array.Find(manualMetaTutorials, entry =>
            entry is ManualMetaTutorial or CancellableManualTutorialWrapper && GetId(entry) == id);
        return tutorial != null;
    }

    private bool IsSkipped(IMetaTutorial tutorial) => failed.Contains(GetId(tutorial)) || dismissed.Contains(GetId(tutorial))
        || skipped.IsOver(GetId(tutorial)) || (IsDebugSkipAllTutorials() && CanSkip(tutorial));

    private bool IsDebugSkipAllTutorials() => repositoryService.Load<bool>(Constants.TutorialConstants.DEBUG_SKIP_ALL_TUTORIAL);

    private void RefreshCancellationToken(ref CancellationTokenSource source)
    {
        var ended = source;
        source = new();
        isTutorialInProgress = false;
        ActiveTutorial = null;
        ended.Cancel();
        ended.Dispose();
    }
}
