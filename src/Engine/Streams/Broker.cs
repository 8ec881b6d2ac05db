using System.Reactive.Subjects;

namespace Skirmish.Engine.Streams;

/// Carries messages between parts that do not know each other; a message reaches those who ask for exactly its type.
public sealed class Broker
{
    private readonly Dictionary<Type, object> subjects = [];

    public void Publish<T>(T message)
    {
        if (subjects.TryGetValue(typeof(T), out var subject)) ((Subject<T>)subject).OnNext(message);
    }

    public IObservable<T> Receive<T>()
    {
        if (!subjects.TryGetValue(typeof(T), out var subject)) subjects[typeof(T)] = subject = new Subject<T>();
        return (Subject<T>)subject;
    }
}
