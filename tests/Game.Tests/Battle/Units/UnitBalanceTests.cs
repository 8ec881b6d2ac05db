/*
 * Compares the units in the shipped configuration by arithmetic and by simulated fights. The
 * rarity test only reads upgraded stats, while the other tests spawn squads on the plane of the
 * base class and step the host until one side is gone or a set time has passed. Fight and Duel
 * reduce a battle to one number, the survivors of one side minus those of the other, and
 * AverageLead and Duel average it over several squad sizes. Both remove their squads and step the
 * host before they return, because the next fight uses the same stretch of the x axis. The tests
 * collect offenders as text and assert that none exist, so one failure names them together.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Units;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Data.Users;

namespace Skirmish.Game.Tests.Battle.Units;

/// <summary>Checks the shipped units against each other.</summary>
public sealed class UnitBalanceTests : UnitTest
{
    /// <summary>
    /// A squad of 30 meets pairs of enemies sized 14 to 25 (SmallestEnemy plus Fights - 1), so the
    /// opposition grows from 28 to 50 in total.
    /// </summary>
    private const int SquadSize = 30, SmallestEnemy = 14, Fights = 12, DuelSize = 20, MaxLead = 11;
    private const float LateDamage = 0.8f;

    private UnitData[] Units => Host.Assets.Get<UnitsWrapper>("config/units").Units;

    [Fact]
    public void Rarer_unit_deals_more_damage_per_second_than_a_commoner_one_of_its_type_at_every_level()
    {
        // ToDictionary throws on a repeated key, so the upgrade configuration must hold one table
        // per rarity.
        var tables = Host.Assets.Get<UnitsUpgradesWrapper>("config/units_upgrades").Upgrades.ToDictionary(t => t.RareType);

        // Units are compared only within a type and only against a strictly lower rarity. The
        // levels come from the rarer unit's table, but the commoner unit is upgraded to the same
        // level through its own table. Equal damage counts as a failure too.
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
            // The baseline is the same unit with no abilities, so the gain isolates one ability
            // even when the unit has several. A squad of 30 needs a gain of at least 3.0
            // survivors.
            var baseline = AverageLead(unit, new UnitAdditionalParameters());
            // Accelerators are left out here because Each_accelerator_gains_a_hex measures them by
            // distance instead.
            foreach (var ability in unit.AdditionalParameters.All.Where(ability => ability is not Accelerator))
            {
                var gain = AverageLead(unit, Only(ability)) - baseline;
                if (gain < SquadSize / 10.0) weakAbilities.Add($"{unit.Id} {ability.GetType().Name}: {gain:0.0}");
            }
        }
        Assert.Empty(weakAbilities);
    }

    /// <summary>The combat power hardly counts abilities, so a squad with one that is too strong beats stronger squads.</summary>
    [Fact]
    public void No_unit_destroys_most_others_with_the_same_damage()
    {
        var tables = Host.Assets.Get<UnitsUpgradesWrapper>("config/units_upgrades").Upgrades.ToDictionary(t => t.RareType);
        // Squads are matched by damage and not by level: each unit takes the level whose damage
        // coefficient is nearest to LateDamage. With coefficients 0.7, 0.78 and 0.9 it would take
        // the second, at a distance of 0.02. On a tie MinBy keeps the lower level.
        var squads = Units.Where(unit => unit.UnitType != UnitType.Buffer && unit.RareType > RareType.Common)
            .Select(unit => Enumerable.Range(1, tables[unit.RareType].MaxLevel)
                .Select(level => unit.GetUpgradedUnit(tables[unit.RareType], level))
                .MinBy(upgraded => Math.Abs(upgraded.Parameters.DamageCoefficient.Value - LateDamage))!)
            .ToArray();

        // The limit applies to the average over the other squads, so a unit may crush one opponent
        // by more than MaxLead if it does worse against the rest.
        Assert.Empty(
            from squad in squads
            let lead = squads.Where(other => other != squad).Average(other => Duel(squad, other))
            where lead > MaxLead
            select $"{squad.Id} at level {squad.Level}: {lead:0.0}");
    }

    [Fact]
    public void Each_accelerator_gains_a_hex()
    {
        foreach (var unit in Units.Where(unit => unit.AdditionalParameters.Accelerator != null))
        {
            // Both squads start at 0 and head for 50 in the same simulation, so they differ only
            // in abilities, and 5 seconds of marching gives their lead in x directly.
            var (boosted, plain) = (March(unit, unit.AdditionalParameters, 0, 50), March(unit, null, 0, 50));
            Wait(5);
            Assert.True(boosted.Transform.Position.X - plain.Transform.Position.X > MathF.Sqrt(3), unit.Id);
        }
    }

    private static UnitAdditionalParameters Only(IUnitAbility ability)
    {
        var abilities = new UnitAdditionalParameters();
        // The lookup relies on UnitAdditionalParameters naming each property after the ability's
        // type. An ability without such a property makes GetProperty return null, and the call
        // throws.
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
        // The squad walks from 0 towards 20 and the enemies from about 4 towards -10, so they must
        // meet. The enemies stand 0.1 apart, close enough for one area hit to reach both.
        var squad = March(unit, abilities, 0, 20);
        var own = unit.StartParameters;
        var enemyStats = new UnitParameters(own.DamageCoefficient, own.AttackSpeed, own.MovementSpeed, Stats().AttackRange, null);
        Unit[] enemies = [Enemy(4), Enemy(4.1f)];
        // WaitUntil fails the test if neither side has fallen after 30 seconds, so a stalemate
        // never yields a lead.
        WaitUntil(() => !squad.IsAlive || enemies.All(enemy => !enemy.IsAlive));
        var lead = Survivors(squad) - enemies.Sum(Survivors);
        foreach (var spawned in enemies.Append(squad)) spawned.Object.Destroy();
        Host.Step();
        return lead;

        Unit Enemy(float x) => Spawn(red, enemySize, x, null, -10, enemyStats, TemplateOf(unit));
    }

    /// <summary>Returns the survivors of the first squad minus those of the second, over fights of different sizes.</summary>
    private double Duel(UpgradedUnitData first, UpgradedUnitData second) => new[] { -3, 0, 3 }.Average(handicap =>
    {
        // The handicaps give sizes 23 against 17, 20 against 20 and 17 against 23. The size
        // advantages mirror each other, so the average reflects the units and not the numbers.
        Unit[] squads =
            [Deploy(player, first, DuelSize - handicap, 0, 20), Deploy(red, second, DuelSize + handicap, 9, -10)];
        WaitUntil(() => squads.Any(squad => !squad.IsAlive));
        var lead = Survivors(squads[0]) - Survivors(squads[1]);
        foreach (var squad in squads) squad.Object.Destroy();
        Host.Step();
        return lead;
    });

    private Unit Deploy(Owner owner, UpgradedUnitData unit, int size, float from, float to) =>
        Spawn(owner, size, from, unit.AdditionalParameters, to, unit.Parameters, $"{unit.UnitType}/{unit.Id}");

    private Unit March(UnitData unit, UnitAdditionalParameters? abilities, float from, float to) =>
        Spawn(player, SquadSize, from, abilities, to, unit.StartParameters, TemplateOf(unit));

    /// <summary>
    /// The same text serves as the prefab path under Units and, up to the slash, as the type name
    /// that Spawn passes to Initialize.
    /// </summary>
    private static string TemplateOf(UnitData unit) => $"{unit.UnitType}/{unit.Id}";

    /// <summary>
    /// A fallen squad counts as 0 whatever its power still reads, so leads depend only on living
    /// squads.
    /// </summary>
    private static int Survivors(Unit squad) => squad.IsAlive ? squad.Power.Value : 0;
}
