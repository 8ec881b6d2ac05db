using System.Reactive.Disposables;
using System.Reactive.Threading.Tasks;

namespace Skirmish.Engine.Streams;

public static class StreamExtensions
{
    /// The stream's next value; the waiter resumes inside the call that sends it.
    public static Task<T> First<T>(this IObservable<T> stream, CancellationToken token = default) =>
        stream.FirstAsync().ToTask(token);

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
