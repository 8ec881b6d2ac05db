using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Power;
using Skirmish.Data;

namespace Skirmish.Battle.Units;

/// <summary>Spawns a building's squads.</summary>
public sealed class UnitsFactory : Component, IUnitFactory
{
    public OccupiedComponent ownerComponent = null!;

    public UnitType UnitType { get; init; }
    public IReadOnlyList<Unit> CreatedUnits { get; } = [];
    public bool CanAttack => ownerComponent.CanSpent;

    public Unit GetUnitTemplate(Owner owner) => Host.Current.Assets.Get<Unit>($"Units/{UnitType}/{UnitType}.prefab");

    // Squad movement is not implemented yet.
    public void Attack(IAttackPathEnumerable path)
    {
    }
}
