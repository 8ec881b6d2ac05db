using Skirmish.Battle.Units;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Game.Tests.Battle.Units;

/// <summary>Checks the shipped units against each other.</summary>
public sealed class UnitBalanceTests : UnitTest
{
    private const int SquadSize = 30, SmallestEnemy = 14, Fights = 12;

    private UnitData[] Units => Host.Assets.Get<UnitsWrapper>("config/units").Units;

    [Fact]
    public void Rarer_unit_deals_more_damage_per_second_than_a_commoner_one_of_its_type_at_every_level()
    {
        var tables = Host.Assets.Get<UnitsUpgradesWrapper>("config/units_upgrades").Upgrades.ToDictionary(t => t.RareType);

        Assert.Empty(
            from rarer in Units
            from commoner in Units
            where commoner.UnitType == rarer.UnitType && commoner.RareType < rarer.RareType
            from level in Enumerable.Range(1, tables[rarer.RareType].MaxLevel)
            where DamagePerSecond(rarer, level) <= DamagePerSecond(commoner, level)
            select $"{rarer.Id} against {commoner.Id} at level {level}");

        float DamagePerSecond(UnitData unit, int level)
        {
            var stats = unit.GetUpgradedUnit(tables[unit.RareType], level).Parameters;
            return stats.DamageCoefficient.Value * stats.AttackSpeed.Value;
        }
    }

    [Fact]
    public void Each_fighting_ability_is_worth_a_tenth_of_the_squad()
    {
        var weakAbilities = new List<string>();
        foreach (var unit in Units.Where(unit => unit.AdditionalParameters.All.Any()))
        {
            var baseline = AverageLead(unit, new UnitAdditionalParameters());
            foreach (var ability in unit.AdditionalParameters.All.Where(ability => ability is not Accelerator))
            {
                var gain = AverageLead(unit, Only(ability)) - baseline;
                if (gain < SquadSize / 10.0) weakAbilities.Add($"{unit.Id} {ability.GetType().Name}: {gain:0.0}");
            }
        }
        Assert.Empty(weakAbilities);
    }

    [Fact]
    public void Each_accelerator_gains_a_hex()
    {
        foreach (var unit in Units.Where(unit => unit.AdditionalParameters.Accelerator != null))
        {
            var (boosted, plain) = (March(unit, unit.AdditionalParameters, 0, 50), March(unit, null, 0, 50));
            Wait(5);
            Assert.True(boosted.Transform.Position.X - plain.Transform.Position.X > MathF.Sqrt(3), unit.Id);
        }
    }

    private static UnitAdditionalParameters Only(IUnitAbility ability)
    {
        var abilities = new UnitAdditionalParameters();
        typeof(UnitAdditionalParameters).GetProperty(ability.GetType().Name)!.SetValue(abilities, ability);
        return abilities;
    }

    private double AverageLead(UnitData unit, UnitAdditionalParameters abilities) =>
        Enumerable.Range(SmallestEnemy, Fights).Average(enemySize => Fight(unit, abilities, enemySize));

    /// <summary>
    /// The squad meets two smaller squads, so that area damage counts. They have its stats, but the usual range and no
    /// abilities. Returns its survivors minus theirs.
    /// </summary>
    private int Fight(UnitData unit, UnitAdditionalParameters abilities, int enemySize)
    {
        var squad = March(unit, abilities, 0, 20);
        var own = unit.StartParameters;
        var enemyStats = new UnitParameters(own.DamageCoefficient, own.AttackSpeed, own.MovementSpeed, Stats().AttackRange, null);
        Unit[] enemies = [Enemy(4), Enemy(4.1f)];
        WaitUntil(() => !squad.IsAlive || enemies.All(enemy => !enemy.IsAlive));
        var lead = Survivors(squad) - enemies.Sum(Survivors);
        foreach (var spawned in enemies.Append(squad)) spawned.Object.Destroy();
        Host.Step();
        return lead;

        Unit Enemy(float x) => Spawn(red, enemySize, x, null, -10, enemyStats, TemplateOf(unit));
    }

    private Unit March(UnitData unit, UnitAdditionalParameters? abilities, float from, float to) =>
        Spawn(player, SquadSize, from, abilities, to, unit.StartParameters, TemplateOf(unit));

    private static string TemplateOf(UnitData unit) => $"{unit.UnitType}/{unit.Id}";

    private static int Survivors(Unit squad) => squad.IsAlive ? squad.Power.Value : 0;
}
