using System.Reactive.Disposables;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;

namespace Skirmish.Battle.Map.Entities;

/// Waits on a tile until a squad comes to fetch it.
public abstract class CollectableBonus : Obstacle, IReachableObstacle
{
    private readonly ReactiveProperty<int> power = new();

    public virtual bool CanCollect { get; protected set; } = true;

    public bool IsReachable => CanCollect;
    public virtual bool CanAttack => false;

    public virtual Unit? GetUnitTemplate(Owner owner) => null;
    public Transform GetTransform() => Transform;
    public virtual Owner GetOwner() => default;
    public IReadOnlyReactiveProperty<int> GetPower() => power;

    public virtual void Attack(IAttackPathEnumerable paths)
    {
    }

    /// It never changes hands.
    public virtual IDisposable Subscribe(IObserver<Owner> observer) => Disposable.Empty;
}
