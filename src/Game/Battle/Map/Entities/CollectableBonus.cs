using System.Reactive.Disposables;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A pickup on a tile that a squad can collect.</summary>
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

    /// <summary>Never emits, because a bonus has no owner changes.</summary>
    public virtual IDisposable Subscribe(IObserver<Owner> observer) => Disposable.Empty;
}
