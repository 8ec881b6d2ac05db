using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Paths;
using Skirmish.Data.Units;

namespace Skirmish.Bench;

/// <summary>
/// Keeps a number of squads of all 24 units on the map. They deal one damage a shot, so that they live about as long as those
/// of a real battle on a map of this size; with their normal damage, a new squad would have to start in every frame.
/// </summary>
internal sealed class SquadSender : Component
{
    private const int Routes = 8;

    private readonly Building[] buildings;
    private readonly IAttackPathEnumerable[][] paths;
    private readonly Owner[] owners = [new("player"), new("red")];

    public SquadSender(MapBehaviour map)
    {
        var pathfinding = new Pathfinding();
        var random = Host.Current.Random;
        pathfinding.SetMap(map);
        buildings = [.. map.Buildings.Values];
        paths = [.. buildings.Select(from => Enumerable.Range(0, Routes).Select(IAttackPathEnumerable (_) =>
            new ConcreteAttackPathEnumerable(from, random.Pick([.. buildings.Except([from])]), pathfinding)).ToArray())];
        var units = Host.Current.Assets.Get<UnitsWrapper>("config/units").Units.ToLookup(unit => unit.UnitType);
        foreach (var factory in buildings.Select(building => building.unitFactory))
            factory.Load(owners.ToDictionary(owner => owner, _ => Weaken(random.Pick([.. units[factory.UnitType]])))).Forget();
    }

    public required int Count { get; init; }

    public double FightingShare => buildings.SelectMany(building => building.CreatedUnits).Average(unit => unit.IsPaused ? 1 : 0);

    protected override void OnUpdate()
    {
        var count = 0;
        foreach (var building in buildings) count += building.CreatedUnits.Count;
        if (count >= Count) return;
        var random = Host.Current.Random;
        var source = random.Range(0, buildings.Length);
        buildings[source].unitFactory.Attack(random.Range(20, 61), random.Pick(owners), random.Pick(paths[source]));
    }

    private static UpgradedUnitData Weaken(UnitData unit)
    {
        var stats = unit.StartParameters;
        return new UpgradedUnitData(
            unit.Id, unit.Name, 1, unit.UnitType, unit.RareType,
            new UnitParameters(default, stats.AttackSpeed, stats.MovementSpeed, stats.AttackRange, null),
            unit.AdditionalParameters, new UnitParameters(), []);
    }
}
