using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data;
using Skirmish.Data.Battles;

namespace Skirmish.Battle.Units;

/// <summary>Spawns squads of one unit type. Emits each spawned squad and the death of each.</summary>
public interface IUnitFactory : IObservable<Unit>, IObservable<KillData>
{
    UnitType UnitType { get; }

    /// <summary>The squads on the map, including those whose death or arrival animation still plays.</summary>
    IReadOnlyReactiveList<Unit> CreatedUnits { get; }

    bool CanAttack { get; }

    /// <summary>Returns the unit template for an owner; pass <c>default</c> for the current owner.</summary>
    Unit? GetPrefab(Owner owner);

    /// <summary>Spends all of the building's power on one squad.</summary>
    void Attack(IAttackPathEnumerable path);

    /// <summary>Spawns a squad without spending power.</summary>
    void Attack(int power, Owner owner, IAttackPathEnumerable path);

    /// <summary>Stops all squads and leaves them on the map.</summary>
    void Stop();

    /// <summary>Removes all squads from the map.</summary>
    void Return();
}
