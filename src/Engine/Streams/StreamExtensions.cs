using System.Reactive.Disposables;

namespace Skirmish.Engine.Streams;

public static class StreamExtensions
{
    /// The stream's next value; the waiter resumes inside the call that sends it.
    public static Task<T> First<T>(this IObservable<T> stream, CancellationToken token = default)
    {
        if (token.IsCancellationRequested) return Task.FromCanceled<T>(token);
        var first = new TaskCompletionSource<T>();
        var subscription = new SingleAssignmentDisposable();
        var cancellation = token.Register(() =>
        {
            subscription.Dispose();
            first.TrySetCanceled(token);
        });
        subscription.Disposable = stream.Subscribe(
            value => Finish(() => first.TrySetResult(value)),
            error => Finish(() => first.TrySetException(error)),
            () => Finish(() => first.TrySetException(new InvalidOperationException("The stream ended without a value."))));
        return first.Task;

        void Finish(Action complete)
        {
            subscription.Dispose();
            cancellation.Dispose();
            complete();
        }
    }

    /// The stream's next value, but the waiter resumes with the next frame's waits and not in the middle of the sender.
    public static async Task<T> FirstAtNextFrame<T>(this IObservable<T> stream, CancellationToken token = default)
    {
        var value = await stream.First(token);
        await Frames.Next(token);
        return value;
    }

    /// Disposes together with the group, at once if the group has ended.
    public static T Until<T>(this T subscription, CompositeDisposable group) where T : IDisposable
    {
        group.Add(subscription);
        return subscription;
    }
}
