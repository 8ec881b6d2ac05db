using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units;

namespace Skirmish.Battle.Map.Entities;

/// What squads can be sent to, and perhaps from. It tells every new owner.
public interface IReachableObstacle : IObservable<Owner>
{
    /// Squads may be sent to it now.
    bool IsReachable { get; }
    Tile? CurrentTile { get; }

    /// What it would send for an owner; for the default one, what it sends now.
    Unit? GetUnitTemplate(Owner owner);
    Transform GetTransform();
    Owner GetOwner();
    IReadOnlyReactiveProperty<int> GetPower();

    /// It can send a squad now.
    bool CanAttack { get; }
    void Attack(IAttackPathEnumerable paths);
}
