using System.Reactive;
using Skirmish.Storage.Repositories;

namespace Skirmish.LiveOps.Notifications;

/// <summary>A marker that stays off, also in later runs, once its completion event has happened.</summary>
public sealed class TempNotification : INotification, IDisposable
{
    private readonly Func<bool> value;
    private readonly IRepositoryService repository;
    private readonly IDisposable disposable;

    public TempNotification(
        string id, Func<bool> value, IObservable<bool> changeObservable, IObservable<Unit> completeObservable,
        IRepositoryService repository)
    {
        Id = id;
        this.value = value;
        this.repository = repository.Inner("common_data").Inner("notifications").Build();

        // Subscribed first, so the flag is saved before subscribers of ChangeObservable read Value.
        disposable = completeObservable.Subscribe(_ => this.repository.Save(id, true));
        ChangeObservable = changeObservable.Select(_ => Value)
            .Merge(completeObservable.Select(_ => Value))
            .StartWith(Value)
            .DistinctUntilChanged();
    }

    public string Id { get; }
    public bool IsComplete => repository.Load<bool>(Id);
    public bool Value => !IsComplete && value();
    public IObservable<bool> ChangeObservable { get; }

    public void Dispose() => disposable.Dispose();
}
