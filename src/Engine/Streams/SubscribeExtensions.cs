using System.Reactive;

// Declared in the root namespace so that all Skirmish code binds to these overloads before those of System.Reactive.
namespace Skirmish;

/// <summary>
/// Subscriptions that survive an exception in their handler; System.Reactive's own overloads unsubscribe the handler if an
/// operator precedes it. The exception still reaches the publisher. An exception inside an operator, such as the predicate
/// of <c>Where</c>, is a stream error and ends the subscription.
/// </summary>
public static class SubscribeExtensions
{
    // SubscribeSafe omits the wrapper that disposes the subscription when the observer throws.
    public static IDisposable Subscribe<T>(this IObservable<T> stream, Action<T> onNext) =>
        stream.SubscribeSafe(Observer.Create(onNext));

    public static IDisposable Subscribe<T>(this IObservable<T> stream, Action<T> onNext, Action onCompleted) =>
        stream.SubscribeSafe(Observer.Create(onNext, onCompleted));

    public static IDisposable Subscribe<T>(this IObservable<T> stream, Action<T> onNext, Action<Exception> onError) =>
        stream.SubscribeSafe(Observer.Create(onNext, onError));

    public static IDisposable Subscribe<T>(
        this IObservable<T> stream, Action<T> onNext, Action<Exception> onError, Action onCompleted) =>
        stream.SubscribeSafe(Observer.Create(onNext, onError, onCompleted));
}
