/*
 * Runs one period at a time and keeps its state in the repository. Start stores a new period, End
 * clears and counts it, and both then tell the listeners first and the subscribers last. The owner
 * should test IsValid before IsCycleEnd, which throws when nothing is stored.
 */
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Cycles;

public class TimeCycle(
    string id, ICycleRepository cycleRepository, ICycleProcessor cycleProcessor, IDatetimeService datetimeService,
    IStartCycleListener[] startListeners, IEndCycleListener[] endListeners) : ITimeCycle
{
    private readonly IsolatedSubject<StartCycleEvent> startCycle = new();
    private readonly IsolatedSubject<CompleteCycleEvent> completeCycle = new();

    public DateTime StartTime => Period.StartTimestamp.FromTimestamp();
    public DateTime EndTime => StartTime.AddSeconds(Period.Duration);
    public bool IsValid => cycleRepository.CycleData != null;
    public bool IsCycleStart => IsValid;

    /// <summary>
    /// A start far ahead of the clock also counts as ended, so a period stored under a wrong future
    /// date cannot block the cycle until then.
    /// </summary>
    public bool IsCycleEnd =>
        Period.StartTimestamp.IsFarAhead(datetimeService.Now.ToTimestamp()) || datetimeService.Now >= EndTime;

    public int CycleNumber => cycleRepository.CycleNumber;

    private CycleData Period => cycleRepository.CycleData ?? throw new InvalidOperationException("Cycle doesn't start");

    public CycleStartData Start()
    {
        ThrowIfRunning();
        Host.Current.Log.Info($"[{id}] Cycle start");
        var duration = Math.Min(cycleProcessor.Duration, CycleData.MaxDuration);
        var data = new CycleStartData(new CycleData(cycleProcessor.StartTimestamp, duration), CycleNumber);
        // Stored before the listeners run, so they already see the new period.
        cycleRepository.CycleData = data.CycleData;
        foreach (var listener in startListeners) listener.CycleStart(data);
        startCycle.Publish(new StartCycleEvent());
        return data;
    }

    public CycleEndData End()
    {
        ThrowIfRunning();
        Host.Current.Log.Info($"[{id}] Cycle end");
        var data = new CycleEndData(IsBeforeEnd: false, cycleRepository.CycleData);
        // The first round runs while the period and the old number are still stored, the second
        // after both have changed.
        foreach (var listener in endListeners) listener.CycleEnd(data with { IsBeforeEnd = true });
        cycleRepository.CycleData = null;
        cycleRepository.CycleNumber++;
        foreach (var listener in endListeners) listener.CycleEnd(data);
        completeCycle.Publish(new CompleteCycleEvent());
        return data;
    }

    public IDisposable Subscribe(IObserver<StartCycleEvent> observer) => startCycle.Subscribe(observer);

    public IDisposable Subscribe(IObserver<CompleteCycleEvent> observer) => completeCycle.Subscribe(observer);

    private void ThrowIfRunning()
    {
        // An ended period that is still stored passes. Start would replace it without raising the
        // number, so call End first.
        if (IsValid && !IsCycleEnd) throw new InvalidOperationException("Cycle isn't end yet");
    }
}
