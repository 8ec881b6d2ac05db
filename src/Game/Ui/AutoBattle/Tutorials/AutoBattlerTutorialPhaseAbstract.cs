using System.Reactive;
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Ui.Tutorials;
using Skirmish.Ui.Tutorials.Overlay;

namespace Skirmish.Ui.AutoBattle.Tutorials;

/// <summary>The type under which the container collects the phases.</summary>
public interface IAutoBattlerTutorialPhase : ITutorialPhase;

/// <summary>Runs the steps of a phase, and ends them when the player presses Escape or does what the phase teaches.</summary>
public abstract class AutoBattlerTutorialPhaseAbstract(AutoBattlerTutorialController controller) : IAutoBattlerTutorialPhase
{
    private readonly Subject<Unit> completed = new(), canceled = new(), started = new();
    private CancellationTokenSource? run;
    private bool isCompleted, hasFailed;

    public abstract string Id { get; }
    public IObservable<Unit> Completed => completed;
    public IObservable<Unit> Canceled => canceled;
    public IObservable<Unit> Started => started;

    /// <summary>Ends with the completion of the phase.</summary>
    protected CompositeDisposable Subscriptions { get; } = [];

    protected AutoBattlerTutorialController Controller => controller;

    protected TutorialCanvasController Overlay => controller.Overlay;

    protected bool CanStartTutorial => !hasFailed && controller.CanStartPhase(Id);

    protected bool IsTutorialCompleted(string key) => controller.IsTutorialCompleted(key);

    public abstract void Initialize();

    public void Cancel() => run?.Cancel();

    /// <summary>The player has done what the phase teaches, with or without its help.</summary>
    protected void Complete()
    {
        if (run == null)
        {
            ForceComplete();
            return;
        }
        isCompleted = true;
        run.Cancel();
    }

    /// <summary>Completes the phase without showing anything, unless a phase is running.</summary>
    protected void ForceComplete()
    {
        if (!controller.IsAnyTutorialPhaseActive) Run(_ => Task.CompletedTask).Forget();
    }

    /// <summary>The phase is completed when its steps have ended without a cancellation.</summary>
    /// <param name="steps">They restore what they change in a <c>finally</c> block. The overlay is removed here.</param>
    protected async Task Run(Func<CancellationToken, Task> steps)
    {
        var source = run = new CancellationTokenSource();
        using var interruption = Host.Current.Broker.Receive<TutorialInterruption>().Subscribe(OnInterrupted);
        RaiseStarted();
        try
        {
            await steps(source.Token);
            isCompleted = true;
        }
        catch (OperationCanceledException)
        {
            // The phase has been completed or cancelled.
        }
        catch (Exception error)
        {
            hasFailed = true;
            Host.Current.Log.Exception(error, $"The tutorial {Id} failed");
        }
        Overlay.Dispose();
        run = null;
        source.Cancel();
        if (isCompleted) RaiseCompleted();
        else RaiseCanceled();
    }

    private void RaiseStarted() => started.OnNext(Unit.Default);

    private void RaiseCompleted()
    {
        Subscriptions.Dispose();
        completed.OnNext(Unit.Default);
    }

    private void RaiseCanceled() => canceled.OnNext(Unit.Default);

    private void OnInterrupted(TutorialInterruption reason)
    {
        hasFailed = reason == TutorialInterruption.Stalled;
        if (hasFailed) Host.Current.Log.Error($"The tutorial {Id} has lost its target and is skipped.");
        else controller.SkipPhase(Id);
        Cancel();
    }
}
