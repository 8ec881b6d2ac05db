namespace Skirmish.Engine.Streams;

public interface IReadOnlyReactiveList<T> : IReadOnlyList<T>
{
    IObservable<CollectionItem<int, T>> Added { get; }
    IObservable<CollectionItem<int, T>> Removed { get; }
}
