using Skirmish.Framework.Logging;

namespace Skirmish.Events.Progress;

/// <param name="logTag">The <see cref="DevLog"/> tag of the debug subscription.</param>
public abstract class ProgressObservable(string logTag) : IProgressObservable
{
    // All counters share the sources, so an exception in one of them must not reach the source and stop the others.
    public IDisposable Subscribe(IObserver<int> observer) => CreateSteps().Subscribe(
        step => Host.Current.Log.RunGuarded(() => observer.OnNext(step)),
        error => Host.Current.Log.Exception(error, logTag),
        observer.OnCompleted);

    public virtual IDisposable SubscribeDebug() => Log(CreateSteps(), DescribeStep);

    /// <summary>Called for every subscription.</summary>
    protected abstract IObservable<int> CreateSteps();

    protected virtual string DescribeStep(int step) => $"+{step}";

    protected IDisposable Log<T>(IObservable<T> events, Func<T, string> describe) =>
        events.Subscribe(item => DevLog.Log(logTag, () => describe(item)));
}
