using System.Reactive;

namespace Skirmish.Ui.Tutorials;

/// <summary>A tutorial that waits for the screen it explains and runs once.</summary>
public interface ITutorialPhase
{
    /// <summary>The storage key of the completion flag.</summary>
    string Id { get; }

    IObservable<Unit> Completed { get; }
    IObservable<Unit> Canceled { get; }
    IObservable<Unit> Started { get; }

    /// <summary>Starts waiting for the screen.</summary>
    void Initialize();

    /// <summary>Ends the run. The phase starts again when its screen is opened the next time.</summary>
    void Cancel();
}
