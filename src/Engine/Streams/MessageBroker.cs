using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

/// <summary>Publish and subscribe by exact message type: subscribers of a base type do not receive derived messages.</summary>
public sealed class MessageBroker
{
    private readonly Dictionary<Type, object> subjects = [];

    public void Publish<T>(T message)
    {
        if (subjects.TryGetValue(typeof(T), out var subject)) ((Subject<T>)subject).OnNext(message);
    }

    public bool HasSubscribers<T>() => subjects.GetValueOrDefault(typeof(T)) is Subject<T> { HasObservers: true };

    public IObservable<T> Receive<T>()
    {
        if (!subjects.TryGetValue(typeof(T), out var subject)) subjects[typeof(T)] = subject = new Subject<T>();
        return (Subject<T>)subject;
    }
}
