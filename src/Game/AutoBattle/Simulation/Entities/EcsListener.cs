using System.Reactive.Subjects;

namespace Skirmish.AutoBattle.Simulation.Entities;

/// <summary>Publishes what happens to the entities of a <see cref="World"/>.</summary>
public sealed class EcsListener
    : IObservable<EcsListener.Create>, IObservable<EcsListener.Changed>, IObservable<EcsListener.Destroy>
{
    private readonly Subject<Create> created = new();
    private readonly Subject<Changed> changed = new();
    private readonly Subject<Destroy> destroy = new();

    public IDisposable Subscribe(IObserver<Create> observer) => created.Subscribe(observer);
    public IDisposable Subscribe(IObserver<Changed> observer) => changed.Subscribe(observer);
    public IDisposable Subscribe(IObserver<Destroy> observer) => destroy.Subscribe(observer);

    internal void OnEntityCreated(int entity) => created.OnNext(new Create(entity));
    internal void OnEntityChanged(int entity) => changed.OnNext(new Changed(entity));
    internal void OnEntityDestroyed(int entity) => destroy.OnNext(new Destroy(entity));

    // These changes have no subscribers.
    internal void OnFilterCreated(Filter filter) { }
    internal void OnWorldResized(int newSize) { }
    internal void OnWorldDestroyed() { }

    /// <summary>The entity has no component yet.</summary>
    public readonly record struct Create(int Entity);

    /// <summary>The entity has gained or lost a component.</summary>
    public readonly record struct Changed(int Entity);

    /// <summary>The entity and its components can no longer be read.</summary>
    public readonly record struct Destroy(int Entity);
}
