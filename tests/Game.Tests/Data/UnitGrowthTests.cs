/*
 * Checks how a unit's stats and abilities change with its level and under modifiers. Growth is
 * computed from a start value, a growth value and a level, with locks deciding whether a stat may
 * grow. Modifiers are then tested twice: on a single number, where kind and priority decide the
 * result, and on a whole unit, where targets decide which modifiers reach it.
 */
using Newtonsoft.Json;
using Skirmish.Data;
using Skirmish.Data.Modifiers;
using Skirmish.Data.Units;

namespace Skirmish.Game.Tests.Data;

public sealed class UnitGrowthTests
{
    /// <summary>
    /// Gives the first four stats one value and leaves health out unless asked, so that tests can
    /// tell a missing stat from a zero one.
    /// </summary>
    private static UnitParameters Stats(UnitParameter stat, UnitParameter? health = null) => new(stat, stat, stat, stat, health);

    /// <summary>
    /// Level 1 is the start value, so level 10 adds nine steps: 10 + 9 × 2 = 28. Levels below 1
    /// count as 1. A lock on either side keeps 10 and marks the result as locked.
    /// </summary>
    [Theory]
    [InlineData(false, false, -3, 10)]
    [InlineData(false, false, 2, 12)]
    [InlineData(false, false, 10, 28)]
    [InlineData(true, false, 10, 10)]
    [InlineData(false, true, 10, 10)]
    public void Stats_grow_per_level_unless_either_side_is_locked(bool startLock, bool growthLock, int level, float expected)
    {
        UnitParameter start = new(startLock, 10), growth = new(growthLock, 2);
        Assert.Equivalent(
            Stats(new(startLock || growthLock, expected), new(startLock || growthLock, expected)),
            Stats(start, start).Upgrade(Stats(growth, growth), level));
        // Health is absent from the growth here, and the result then has none, even though the
        // start has it.
        Assert.Null(Stats(start, start).Upgrade(Stats(growth), level).Health);
    }

    [Fact]
    public void Scaled_growth_ignores_the_damage_lock_only()
    {
        // Growth comes first and the scale second: damage is (10 + 2 × 2) × 3 = 42 and loses its
        // lock. Attack speed stays locked, so it skips the growth but is still scaled: 10 × 3 =
        // 30.
        var stats = Stats(new(true, 10)).UpgradeCoefficients(Stats(new(false, 2)), Stats(new(false, 3)), level: 3);
        Assert.Equal((new UnitParameter(false, 42), new UnitParameter(true, 30)), (stats.DamageCoefficient, stats.AttackSpeed));
    }

    [Fact]
    public void Abilities_grow_up_to_their_own_maximum_level()
    {
        var abilities = JsonConvert.DeserializeObject<UnitAdditionalParameters>("""
            {
              "protectionShield": { "countAttacks": 2, "countAttacksPerLevel": 0.5 },
              "suppression": { "fireRateCoefficient": 1, "fireRatePerLevel": 0.1 },
              "stun": { "stunDuration": 1, "stunDurationPerLevel": 1, "maxLevel": 3 },
              "reinforcement": { "reinforcementCooldown": 9, "reinforcementCooldownPerLevel": 1, "maxLevel": 1 },
              "energyWave": { "radius": 5, "energyWaveDamage": 2, "energyWaveDamagePerLevel": 3 }
            }
            """);
        var levels = Enumerable.Range(1, 5).Select(level => abilities.Upgrade(level)).ToArray();
        // The shield gains half an attack per level and the fraction is cut off: 2, 2.5, 3, 3.5, 4
        // become 2, 2, 3, 3, 4.
        Assert.Equal([2, 2, 3, 3, 4], levels.Select(level => level.ProtectionShield!.Value.CountAttacks));
        // Growth stops at the ability's own maxLevel, 3 here. An ability without one keeps
        // growing.
        Assert.Equal([1, 2, 3, 3, 3], levels.Select(level => level.Stun!.Value.StunDuration));
        // The per-level value is subtracted for this ability: 1 - 3 × 0.1 at level 4.
        Assert.Equal(0.7f, levels[3].Suppression!.Value.FireRateCoefficient);
        Assert.Equal(9, levels[4].Reinforcement!.Value.ReinforcementCooldown);
        Assert.Equal((0, 14), (levels[4].EnergyWave!.Value.Radius, levels[4].EnergyWave!.Value.Damage));
        Assert.Equal(5, levels[4].All.Count());
    }

    // Each modifier is written as operator, value, "@" and priority.
    [Theory]
    [InlineData("", 4)]
    [InlineData("+5@3 *2@2 +2@1", 22)]
    [InlineData("*1.5@0 *1.5@0 *1.5@0", 10)]
    [InlineData("*0.2@0 *0.3@0 *2@0", 4)]
    [InlineData("*2@0 =10@1", 10)]
    [InlineData("*2@1 =10@0", 20)]
    [InlineData("=7@2 =3@1", 7)]
    public void Modifiers_merge_by_kind_and_apply_by_priority(string modifiers, float expected)
    {
        // Modifiers of one kind merge before they are applied, lowest priority first. In "+5@3
        // *2@2 +2@1" the flat ones join as 7 at priority 1, giving (4 + 7) × 2 = 22. Three
        // coefficients of 1.5 add their excess over 1, so the factor is 2.5 and not 3.375. An
        // override discards what was applied before it, yet a later coefficient still acts on it.
        var parameter = new FloatModifiableParameter(4);
        foreach (var text in modifiers.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // Cuts off the operator in front and the "@" with its digit behind, so a priority must
            // be a single digit. The JSON reader expects a decimal point whatever the machine's
            // culture is.
            var value = JsonConvert.DeserializeObject<float>(text[1..^2]);
            var priority = text[^1] - '0';
            parameter.AddModifier(text[0] switch
            {
                '+' => new FlatModifier(value, priority),
                '*' => new CoefficientModifier(value, priority),
                _ => new OverrideModifier(value, priority),
            });
        }
        Assert.Equal(expected, parameter.Value);
    }

    [Fact]
    public void Removing_a_modifier_added_twice_leaves_one()
    {
        // The same instance counts once per addition, giving 4 + 5 + 5, and removal takes away one
        // of them: 9.
        var (parameter, flat) = (new FloatModifiableParameter(4), new FlatModifier(5, 0));
        parameter.AddModifier(flat);
        parameter.AddModifier(flat);
        parameter.RemoveModifier(flat);
        Assert.Equal(9, parameter.Value);
    }

    [Fact]
    public void Target_modifiers_select_their_units_and_ignore_locks()
    {
        var unit = new UnitModifiableEntity(new("Tank", "", 1, UnitType.Tank, 0, Stats(new(true, 10)), new(), new(), []));
        // The damage amounts are distinct powers of two, so the total tells which modifiers
        // applied: 10 + 1 + 2 + 8 = 21. The id "tank" misses because case matters, and the buffer
        // modifier misses by type. The health modifier of 50 finds no health stat and does not
        // create one.
        ITargetModifier[] modifiers =
        [
            new AnyUnitTargetModifier(new FlatModifier(1, 0), new FlatModifier(50, 0)),
            new ConcreteUnitTargetModifier("Tank", new FlatModifier(2, 0), null),
            new ConcreteUnitTargetModifier("tank", new FlatModifier(4, 0), null),
            new TypeUnitTargetModifier([UnitType.Tank], new FlatModifier(8, 0), null),
            new TypeUnitTargetModifier([UnitType.Buffer], new FlatModifier(16, 0), null),
        ];
        modifiers.Modify([unit]);
        var stats = unit.GetModifiedUpgradedUnitData().Parameters;
        Assert.Equal((new UnitParameter(true, 21), null), (stats.DamageCoefficient, stats.Health));
        // The modified stats are a separate result; the entity's own data must keep its 10.
        Assert.Equal(10, unit.UpgradedUnitData.Parameters.DamageCoefficient.Value);
    }
}
