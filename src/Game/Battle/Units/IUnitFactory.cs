using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data;

namespace Skirmish.Battle.Units;

/// Sends squads of one type.
public interface IUnitFactory
{
    UnitType UnitType { get; }
    IReadOnlyList<Unit> CreatedUnits { get; }

    /// What it sends for an owner; for the default one, what it sends now.
    Unit? GetUnitTemplate(Owner owner);
    bool CanAttack { get; }
    void Attack(IAttackPathEnumerable path);
}
