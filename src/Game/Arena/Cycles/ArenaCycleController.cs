/*
 * Keeps one arena cycle in the repository and moves it through its life. The caller watches
 * IsCycleEnd, calls EndCycle to settle the finished cycle and then StartCycle to store the next.
 * Listeners are called directly and can stop a step by throwing, while subscribers receive the
 * outcome through the two subjects.
 */
using Skirmish.Arena.Leaderboard;
using Skirmish.Arena.Repositories;
using Skirmish.Framework.Datetime;
using Skirmish.Storage.Repositories;

namespace Skirmish.Arena.Cycles;

public sealed class ArenaCycleController(
    string playerId, IDatetimeService clock, IArenaCycleRepository repository, ICycleProcessor processor,
    ILeaderboardManager leaderboardManager, IArenaCycleStartListener[] startListeners, IArenaCycleEndListener[] endListeners)
    : IArenaCycle
{
    private readonly IsolatedSubject<CompleteArenaCycleData> completed = new();
    private readonly IsolatedSubject<ArenaCycleStartedEventData> started = new();

    /// <summary>
    /// A clock that can synchronize but has not done so yet leaves a stored cycle running, so an
    /// unconfirmed time cannot end it. Otherwise the cycle is over from its end timestamp on, or if
    /// its start lies far in the future, as after the clock was set back.
    /// </summary>
    public bool IsCycleEnd => repository.Cycle is not { } cycle
        || clock is not IDatetimeSyncService { IsSynchronized: false }
        && (Now >= cycle.EndTimestamp || cycle.StartTimestamp.IsFarAhead(Now));

    private long Now => clock.Now.ToTimestamp();

    public int CycleNumber => repository.CycleNumber;

    public ArenaCycleData? GetCurrentCycle() => repository.Cycle;

    public CompleteArenaCycleData? GetPreviousCycleResult() => repository.PreviousCycleResult;

    public void StartCycle()
    {
        if (!IsCycleEnd) throw new ArenaCycleException("The previous cycle isn't over yet");
        // Stored last: a cycle whose listeners failed must start again.
        foreach (var listener in startListeners) listener.CycleStart();
        repository.Cycle = processor.GetStartCycleData();
        repository.CycleNumber++;
        started.Publish(default);
    }

    public void EndCycle(bool isCalledOnStart)
    {
        if (!IsCycleEnd) throw new ArenaCycleException("The cycle isn't over yet");
        // A missing cycle also counts as over, so a repeated call ends here and leaves the last
        // result alone.
        if (repository.Cycle is not { } cycle) return;

        var data = new CycleEndData(
            cycle.StartTimestamp.FromTimestamp(), cycle.EndTimestamp.FromTimestamp(), IsBeforeResult: true, isCalledOnStart);
        // Listeners can still change points here, so the rank is read only after this loop. If one
        // throws, the cycle stays stored and can be ended again.
        foreach (var listener in endListeners) listener.CycleEnd(data);
        var result = new CompleteArenaCycleData(
            leaderboardManager.GetMyRank(), leaderboardManager.GetArenaMember(playerId).ArenaPoints);
        completed.Publish(result);
        repository.Cycle = null;
        repository.PreviousCycleResult = result;
        // The cycle is already cleared, so a listener that reads this repository now finds none.
        foreach (var listener in endListeners) listener.CycleEnd(data with { IsBeforeResult = false });
    }

    public IDisposable Subscribe(IObserver<CompleteArenaCycleData> observer) => completed.Subscribe(observer);
    public IDisposable Subscribe(IObserver<ArenaCycleStartedEventData> observer) => started.Subscribe(observer);
}
