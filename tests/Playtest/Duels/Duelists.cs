using Skirmish.AutoBattle;
using Skirmish.AutoBattle.Levels;
using Skirmish.Data;
using Skirmish.Data.Profiles;
using Skirmish.Data.Units;
using Skirmish.Publisher;
using Skirmish.Storage.Configs;

namespace Skirmish.Playtest.Duels;

/// <summary>The units of the game for duels, at any level.</summary>
public sealed class Duelists
{
    public const int SquadSize = 5;

    private readonly UnitUpgradeService units;
    private readonly CombatPowerCalculator combatPower;
    private readonly IConfigDataService configs;

    public Duelists()
    {
        TarnWrapper.Initialize();
        configs = new ConfigServiceFactory(new AutoBattlerAbilityConverter()).Create();
        units = new UnitUpgradeService(configs, pricesService: null!);
        units.Initialize();
        combatPower = new CombatPowerCalculator(units, configs);
    }

    public string[] Ids => [.. units.Units.Keys];

    public UpgradedUnitData Get(string id, int level) => units.GetUpgradedUnit(id, level);

    public int GetPower(IEnumerable<UpgradedUnitData> squad) => combatPower.Calculate(squad);

    /// <summary>Creates the levels of the auto-battle, for use on one thread.</summary>
    public EnemiesSequence CreateRoad(EnemiesSequenceConfig config) =>
        new("", config, new ProfileIconsStorage(null!, configs), units, levelRepository: null!,
            new CombatPowerCalculator(units, configs));

    /// <summary>
    /// Draws different units and raises random ones until the squad has the combat power. Returns null if it cannot.
    /// </summary>
    public UpgradedUnitData[]? Draw(int power, RandomSource random, RareType maxRarity = RareType.Relic)
    {
        var squad = DrawIds(random, maxRarity).Select(id => Get(id, 1)).ToArray();
        while (GetPower(squad) is var current && current < power)
        {
            var growing = Enumerable.Range(0, SquadSize).Where(i => squad[i].Level < units.Upgrades[squad[i].RareType].MaxLevel);
            if (!growing.Any()) return null;
            var index = random.Pick([.. growing]);
            squad[index] = Get(squad[index].Id, squad[index].Level + 1);
        }
        return Math.Abs(GetPower(squad) - power) <= power / 100 ? Place(squad) : null;
    }

    /// <summary>Raises the units in turn, from level 1, until the squad has the combat power.</summary>
    public UpgradedUnitData[] Raise(string[] ids, int power)
    {
        var squad = Array.ConvertAll(ids, id => Get(id, 1));
        for (var i = 0; GetPower(squad) < power; i = (i + 1) % squad.Length) squad[i] = Get(ids[i], squad[i].Level + 1);
        return squad;
    }

    /// <summary>Units with a short range go to the front.</summary>
    private static UpgradedUnitData[] Place(UpgradedUnitData[] squad) =>
        [.. squad.OrderBy(unit => unit.AutoBattlerParameters.AttackRange.Value)];

    private IEnumerable<string> DrawIds(RandomSource random, RareType maxRarity)
    {
        var ids = Ids.Where(id => units.Units[id].RareType <= maxRarity).ToList();
        for (var i = 0; i < SquadSize; i++)
        {
            var id = random.Pick(ids);
            ids.Remove(id);
            yield return id;
        }
    }
}
