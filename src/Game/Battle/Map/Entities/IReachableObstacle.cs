using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;

namespace Skirmish.Battle.Map.Entities;

/// <summary>A target for squads, such as a building or bonus; some can also send squads. Emits each new owner.</summary>
public interface IReachableObstacle : IObservable<Owner>
{
    /// <summary>Whether it is currently a valid target.</summary>
    bool IsReachable { get; }
    Tile? CurrentTile { get; }

    /// <summary>Returns the unit template for an owner; pass <c>default</c> for the current owner.</summary>
    Unit? GetUnitTemplate(Owner owner);
    Transform GetTransform();
    Owner GetOwner();
    IReadOnlyReactiveProperty<int> GetPower();

    /// <summary>Whether it can currently send a squad.</summary>
    bool CanAttack { get; }
    void Attack(IAttackPathEnumerable paths);
}
