namespace Skirmish.LiveOps.Cycles;

/// <summary>A repeating daily or weekly period. Its owner calls <see cref="Start"/> and <see cref="End"/>.</summary>
public interface ITimeCycle : IObservable<StartCycleEvent>, IObservable<CompleteCycleEvent>
{
    /// <summary>Throws if no period is stored, as do <see cref="EndTime"/> and <see cref="IsCycleEnd"/>.</summary>
    DateTime StartTime { get; }

    DateTime EndTime { get; }
    bool IsValid { get; }
    bool IsCycleStart { get; }
    bool IsCycleEnd { get; }

    /// <summary>The number of ended periods.</summary>
    int CycleNumber { get; }

    /// <summary>Starts a period at the beginning of the current day or week. Throws while a period is running.</summary>
    CycleStartData Start();

    /// <summary>Throws while a period is running.</summary>
    CycleEndData End();
}
