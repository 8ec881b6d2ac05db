/*
 * Base for counters fed by the running level. Events follows the level stream, CreateSteps emits 1
 * for each event that Counts accepts, and subclasses supply that test and the log texts.
 */
using System.Reactive.Disposables;
using Skirmish.Battle.Map.Flow;

namespace Skirmish.Events.Progress;

/// <summary>Counts the matching events of the level that was started last.</summary>
public abstract class LevelEventObservable<TEvent>(string logTag, IProgressConfig config, IObservable<ILevelManager> levels)
    : ProgressObservable(logTag)
{
    /// <summary>
    /// A level that does not provide this event type still replaces the previous one, whose events
    /// then stop.
    /// </summary>
    protected IObservable<TEvent> Events { get; } =
        levels.Select(level => level as IObservable<TEvent> ?? Observable.Empty<TEvent>()).Switch();

    protected string Requirements => $"Requirements: {config}";

    /// <summary>
    /// Logs every event and, separately, the matching ones, which shows what the filter rejected.
    /// </summary>
    public override IDisposable SubscribeDebug() => new CompositeDisposable(
        Log(Events, item => $"{config.GetHashCode()}\n{DescribeEvent(item)}\n{Requirements}"),
        Log(Events.Where(Counts), DescribeMatch));

    protected override IObservable<int> CreateSteps() => Events.Where(Counts).Select(_ => 1);

    protected abstract bool Counts(TEvent item);

    protected abstract string DescribeEvent(TEvent item);

    protected virtual string DescribeMatch(TEvent item) => $"{config.GetHashCode()}\n{Requirements}";
}
