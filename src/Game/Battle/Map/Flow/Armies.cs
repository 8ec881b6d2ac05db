using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Bosses;
using Skirmish.Data;
using Skirmish.Data.Battles;
using Skirmish.Data.Events;
using Skirmish.Data.Levels;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Map.Flow;

/// <summary>The units and combat power of each side of one battle.</summary>
internal sealed class Armies
{
    public int UserCombatPower { get; private set; }
    public Dictionary<string, int> EnemiesCombatPower { get; } = [];
    public Dictionary<string, IReadOnlyList<UpgradedUnitData>> EnemiesUnits { get; } = [];

    /// <summary>The owner id of every building before the battle, in map order.</summary>
    public IReadOnlyList<string> LevelEnemies { get; private set; } = [];

    /// <summary>Returns a unit at level 1: the one with the given id, or else the type's Common unit.</summary>
    public static UpgradedUnitData StartingUnit(UnitType type, IReadOnlyCollection<string>? ids = null)
    {
        // The remote configuration can replace the file.
        var all = Db.Instance?.Content.Units?.Values ?? Host.Current.Assets.Get<UnitsWrapper>("config/units").Units;
        var units = all.Where(unit => unit.UnitType == type);
        var unit = units.FirstOrDefault(unit => ids?.Contains(unit.Id) == true) ?? units.MinBy(unit => unit.RareType)
            ?? throw new AssetException($"\"config/units\" has no unit of the type {type}.");
        return new UpgradedUnitData(
            unit.Id, unit.Name, 1, type, unit.RareType, unit.StartParameters, unit.AdditionalParameters, new(), []);
    }

    /// <summary>Loads each side's units into the map's factories and publishes the sides' stats.</summary>
    public async Task SetupBuildings(StartLevelData data, MapBehaviour map, IEnumerable<BossFactory> bosses)
    {
        var players = PlayersSettings.Current;
        var armies = data.EnemyUnits?.ToDictionary() ?? [];
        var stats = armies.ToDictionary(army => army.Key, army => StatsOf(army.Value, data.EnemiesCombatPower![army.Key]));
        armies[players.PlayerId] = data.CurrentUnits;
        foreach (var id in players.Settings.Select(setting => setting.Id))
            if (id != players.PlayerId && id != players.NeutralId && stats.TryGetValue(id, out var enemy))
                (EnemiesUnits[id], EnemiesCombatPower[id]) = ([.. armies[id].Values], enemy.CombatPower);

        await Task.WhenAll([.. map.UnitFactories.Select(Load), .. bosses.Select(boss => boss.Load())]);
        LevelEnemies = [.. map.Buildings.Values.Select(building => building.Owner.Id)];
        UserCombatPower = data.UserCombatPower;
        stats[players.PlayerId] = StatsOf(data.CurrentUnits, UserCombatPower);
        var sides = LevelEnemies.Concat(bosses.Select(boss => boss.Owner.Id)).Where(id => id != players.NeutralId).ToHashSet();
        Host.Current.Broker.Publish(new OwnersStatsChangeEvent(
            stats.Where(side => sides.Contains(side.Key)).ToDictionary()));

        // Any side can capture any factory, even if its army has no unit of that type.
        Task Load(IPreLoadUnitFactory factory) => factory.Load(players.Settings.ToDictionary(
            side => new Owner(side.Id),
            side => armies.GetValueOrDefault(side.Id)?.GetValueOrDefault(factory.UnitType) ?? StartingUnit(factory.UnitType)));
    }

    private static OwnerStats StatsOf(IReadOnlyDictionary<UnitType, UpgradedUnitData> army, int combatPower) =>
        new(combatPower, army.ToDictionary(unit => unit.Key, unit => (unit.Value, unit.Value.Level)));
}
