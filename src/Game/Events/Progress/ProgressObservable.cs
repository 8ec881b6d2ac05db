using Skirmish.Framework.Logging;

namespace Skirmish.Events.Progress;

/// <param name="logTag">The <see cref="DevLog"/> tag of the debug subscription.</param>
public abstract class ProgressObservable(string logTag) : IProgressObservable
{
    public IDisposable Subscribe(IObserver<int> observer) => CreateSteps().Subscribe(observer);

    public virtual IDisposable SubscribeDebug() => Log(CreateSteps(), DescribeStep);

    /// <summary>Called for every subscription.</summary>
    protected abstract IObservable<int> CreateSteps();

    protected virtual string DescribeStep(int step) => $"+{step}";

    protected IDisposable Log<T>(IObservable<T> events, Func<T, string> describe) =>
        events.Subscribe(item => DevLog.Log(logTag, () => describe(item)));
}
