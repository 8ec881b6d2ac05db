using Skirmish.Arena.Repositories;

namespace Skirmish.Arena.Cycles;

/// <summary>The daily or the season cycle. It ends and starts only when it is told to.</summary>
public interface IArenaCycle : IObservable<CompleteArenaCycleData>, IObservable<ArenaCycleStartedEventData>
{
    /// <summary>Also true if no cycle runs.</summary>
    bool IsCycleEnd { get; }

    /// <summary>How many cycles have started.</summary>
    int CycleNumber { get; }

    ArenaCycleData? GetCurrentCycle();

    /// <summary>The result of the daily or season cycle that ended last.</summary>
    CompleteArenaCycleData? GetPreviousCycleResult();

    void StartCycle();

    /// <param name="isCalledOnStart">The end was found while the arena started.</param>
    void EndCycle(bool isCalledOnStart);
}

public readonly record struct ArenaCycleStartedEventData;

public interface IArenaCycleStartListener
{
    /// <summary>Called before the new cycle is stored. If it throws, the cycle does not start.</summary>
    void CycleStart();
}

public interface IArenaCycleEndListener
{
    /// <summary>Called before and after the result is recorded.</summary>
    void CycleEnd(CycleEndData data);
}

public readonly record struct CycleEndData(DateTime StartTime, DateTime EndTime, bool IsBeforeResult, bool IsCalledOnStart);

public sealed class ArenaCycleException(string message) : Exception(message);
