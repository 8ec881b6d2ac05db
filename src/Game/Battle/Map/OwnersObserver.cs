/*
 * Keeps a set of buildings per owner and reports changes of ownership. The constructor subscribes
 * to each target and files it under its owner; each later owner value moves the target between
 * sets and then, for a Building, emits an event. Dispose ends these subscriptions but does not
 * complete the event stream.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map.Entities;
using Skirmish.Data.Battles;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// <summary>Tracks the buildings of each owner and emits an event when a building changes owner.</summary>
public sealed class OwnersObserver : IObservable<IOwnerChangedEventData>, IDisposable
{
    private readonly Dictionary<Owner, HashSet<IReachableObstacle>> owners = [];
    private readonly Subject<IOwnerChangedEventData> ownerChanged = new();
    private readonly CompositeDisposable compositeDisposable = [];

    public OwnersObserver(IEnumerable<IReachableObstacle> buildings)
    {
        foreach (var building in buildings)
        {
            // Declared inside the loop, so each subscription remembers the last owner of its own
            // building.
            var previous = building.GetOwner();
            building.Subscribe(owner =>
            {
                OnOwnerChanged(building, previous, owner);
                previous = owner;
            }).AddTo(compositeDisposable);
            BuildingsOf(previous).Add(building);
        }
    }

    /// <summary>An owner who has lost all buildings stays in the dictionary with an empty set.</summary>
    public IReadOnlyDictionary<Owner, HashSet<IReachableObstacle>> Owners => owners;

    public IDisposable Subscribe(IObserver<IOwnerChangedEventData> observer) => ownerChanged.Subscribe(observer);

    public void Dispose() => compositeDisposable.Dispose();

    private HashSet<IReachableObstacle> BuildingsOf(Owner owner) => owners.GetOrAdd(owner, _ => []);

    private void OnOwnerChanged(IReachableObstacle target, Owner from, Owner to)
    {
        BuildingsOf(to).Add(target);
        // Without this check, a repeated owner value would remove the building from the set it was
        // just added to.
        if (to != from) BuildingsOf(from).Remove(target);
        // The sets are already up to date here, so event subscribers see the new ownership.
        if (target is not Building building) return;
        ownerChanged.OnNext(
            new BuildingOwnerChangedEventData(to.Id, from.Id, $"{building.BuildingType}", $"{building.UnitType}"));
    }
}
