using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data;

namespace Skirmish.Battle.Units;

/// <summary>Spawns squads of one unit type.</summary>
public interface IUnitFactory
{
    UnitType UnitType { get; }
    IReadOnlyList<Unit> CreatedUnits { get; }

    /// <summary>Returns the unit template for an owner; pass <c>default</c> for the current owner.</summary>
    Unit? GetUnitTemplate(Owner owner);
    bool CanAttack { get; }
    void Attack(IAttackPathEnumerable path);
}
