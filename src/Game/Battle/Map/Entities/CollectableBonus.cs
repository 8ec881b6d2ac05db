/*
 * Reports two moments of a pickup as separate streams: a unit collecting it, and the arrival at
 * the building that the unit came from. Collecting clears CanCollect, which also ends its use as a
 * target, and enabling the object sets it again so that an instance can be reused. By default it
 * is a passive target with the default owner, no power and no squads to send; subclasses override
 * what differs.
 */
using System.Reactive.Subjects;
using Skirmish.Battle.Map.Bonuses;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Power;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A pickup on a tile. It only reports its collection; a processor applies the effect.</summary>
public abstract class CollectableBonus : Obstacle, ICollectable, IReachableObstacle, IDisposable,
    IObservable<BonusCollectedData>, IObservable<OwnerDestinationReachData>
{
    private readonly Subject<BonusCollectedData> collectBonus = new();
    private readonly Subject<OwnerDestinationReachData> reachOwnerDestination = new();
    /// <summary>
    /// Nothing writes to it, so it stays 0 and BuildingsComparer ranks a bonus like a building
    /// without power.
    /// </summary>
    private readonly ReactiveProperty<int> power = new();

    public virtual bool CanCollect { get; protected set; } = true;
    public bool IsReachable => CanCollect;
    public virtual bool CanAttack => false;
    public virtual bool CanBePooled => true;

    /// <summary>Creates the processor that all bonuses of this type share.</summary>
    public abstract ICollectableBonusProcessor CreateProcessor(Pathfinding pathfinding, IReadOnlyList<Building> buildings);

    public virtual Unit? GetUnitTemplate(Owner owner) => null;
    public Transform GetTransform() => Transform;
    public virtual Owner GetOwner() => default;
    public IReadOnlyReactiveProperty<int> GetPower() => power;

    public virtual void Attack(IAttackPathEnumerable paths)
    {
    }

    /// <summary>
    /// Observers run before the flag changes, so they still see CanCollect as true. An override
    /// that skips the base call neither reports the collection nor closes the bonus to other
    /// squads.
    /// </summary>
    public virtual void OnCollect(Unit unit)
    {
        collectBonus.OnNext(new BonusCollectedData(this, unit));
        CanCollect = false;
    }

    public void OnOwnerDestinationReach(IOccupied occupied) =>
        reachOwnerDestination.OnNext(new OwnerDestinationReachData(this, occupied));

    /// <summary>Stops whatever the bonus has released.</summary>
    public virtual void Dispose()
    {
    }

    /// <summary>Never emits, because a bonus has no owner changes.</summary>
    public virtual IDisposable Subscribe(IObserver<Owner> observer) => System.Reactive.Disposables.Disposable.Empty;
    public IDisposable Subscribe(IObserver<BonusCollectedData> observer) => collectBonus.Subscribe(observer);
    public IDisposable Subscribe(IObserver<OwnerDestinationReachData> observer) => reachOwnerDestination.Subscribe(observer);

    /// <summary>
    /// An override must keep this assignment, or a bonus that was collected once stays unreachable
    /// when it is enabled again.
    /// </summary>
    protected override void OnEnabled() => CanCollect = true;
}

public readonly record struct BonusCollectedData(CollectableBonus CollectableBonus, Unit Unit);

public readonly record struct OwnerDestinationReachData(CollectableBonus CollectableBonus, IOccupied Occupied);
