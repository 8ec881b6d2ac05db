using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map.Entities;
using Skirmish.Framework.Values;

namespace Skirmish.Battle.Map;

/// Knows who holds what during a battle, and tells whenever a building is given to somebody.
public sealed class OwnersObserver : IObservable<IOwnerChangedEventData>, IDisposable
{
    private readonly Dictionary<Owner, HashSet<IReachableObstacle>> owners = [];
    private readonly Subject<IOwnerChangedEventData> ownerChanged = new();
    private readonly CompositeDisposable compositeDisposable = [];

    public OwnersObserver(IEnumerable<IReachableObstacle> buildings)
    {
        foreach (var building in buildings)
        {
            var previous = building.GetOwner();
            building.Subscribe(owner =>
            {
                Move(building, previous, owner);
                previous = owner;
            }).Until(compositeDisposable);
            HeldBy(previous).Add(building);
        }
    }

    /// Whoever has lost everything stays in the table.
    public IReadOnlyDictionary<Owner, HashSet<IReachableObstacle>> Owners => owners;

    public IDisposable Subscribe(IObserver<IOwnerChangedEventData> observer) => ownerChanged.Subscribe(observer);

    public void Dispose() => compositeDisposable.Dispose();

    private HashSet<IReachableObstacle> HeldBy(Owner owner) => owners.GetOrAdd(owner, _ => []);

    private void Move(IReachableObstacle place, Owner from, Owner to)
    {
        HeldBy(to).Add(place);
        if (to != from) HeldBy(from).Remove(place);
        if (place is not Building building) return;
        var type = building.CanPowerGrowth ? BuildingType.Factory : BuildingType.Shooting;
        ownerChanged.OnNext(new BuildingOwnerChangedEventData(to.Id, from.Id, $"{type}", $"{building.UnitType}"));
    }
}
