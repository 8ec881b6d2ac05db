using System.Reactive.Disposables;
using System.Reactive.Threading.Tasks;

namespace Skirmish.Engine.Streams;

public static class StreamExtensions
{
    /// <summary>
    /// Waits for the next value; the awaiter resumes inside the call that emits it. The task is cancelled if the stream
    /// completes first, as a control's streams do when it is destroyed.
    /// </summary>
    public static async Task<T> WaitForValue<T>(this IObservable<T> stream, CancellationToken token = default) =>
        await stream.Take(1).ToList().ToTask(token) is [var value]
            ? value
            : throw new OperationCanceledException("The stream completed without a value.");

    /// <summary>Disposes the subscription with the group, or immediately if the group is already disposed.</summary>
    public static T AddTo<T>(this T subscription, CompositeDisposable group) where T : IDisposable
    {
        group.Add(subscription);
        return subscription;
    }
}
