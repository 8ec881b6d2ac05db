/*
 * Places a few squads at positions along a line, gives some of them an ability, lets time pass and
 * compares power, buffs, speed or attack cooldown with worked values. Abilities that depend on
 * chance get a chance of 1, so their outcome is certain. The helpers for spawning and waiting come
 * from the base class; a dummy is an enemy of the player with a power of 100 unless the test sets
 * another. Many squads get a range of 0, so that only the ability under test changes the numbers.
 * The last test checks the configured units instead of a fight.
 */
using Skirmish.Battle.Map;
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Data.Units;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class AbilityTests : UnitTest
{
    private static readonly UnitAdditionalParameters suppression =
        new(Suppression: new Suppression { AbilityRadius = 3, FireRateCoefficient = 0.75f });

    [Fact]
    public void A_dodge_does_not_use_up_the_shield_and_a_shield_blocks_its_number_of_hits()
    {
        var shield = new ProtectionShield { CountAttacks = 2 };
        var dodger = Dummy(10, abilities: new(Dodge: new Dodge { Chance = 1 }, ProtectionShield: shield));
        var shielded = Dummy(20, abilities: new(ProtectionShield: shield));

        // Two hits go to the dodger and three to the shielded squad, whose shield blocks two and
        // lets the third take 4.
        foreach (var target in new[] { dodger, dodger, shielded, shielded, shielded })
            target.TakeDamage(new ConcreteDamage(4), dodger);
        Host.Step();

        Assert.Equal(["MissDamage 0", "MissDamage 0", "BlockDamage 0", "BlockDamage 0", "ConcreteDamage -4"], EventLog);
        // The dodge is decided before the shield, so the dodger keeps its full shield. The other
        // shield is removed once its two blocks are spent.
        Assert.Equal((true, false), (dodger.Buffs.OfType<ShieldBuff>().Any(), shielded.Buffs.OfType<ShieldBuff>().Any()));
    }

    [Theory]
    [InlineData(100, 3)]
    [InlineData(8, 2)]
    public void A_double_strike_fires_its_series_while_the_target_lives(int targetPower, int shots)
    {
        Spawn(player, 10, 0, new(DoubleStrike: new DoubleStrike { Chance = 1, ShootCount = 3 }));
        Dummy(1, targetPower);
        Wait(1.2);
        // A squad with a power of 10 deals 5 per shot. A target with 8 falls to 3 and dies from
        // the second shot, which is still logged as -5, and the third is not fired.
        Assert.Equal(Enumerable.Repeat("CoefficientDamage -5", shots), EventLog);
    }

    [Fact]
    public void Freezing_slows_movement_and_fire_until_it_ends()
    {
        var target = Dummy(0);
        var fighter = (FighterComponent)target.fighter;

        target.TakeDamage(new FreezingDamage(1, 0.75f, 0.5f), target);
        target.TakeDamage(new FreezingDamage(2, 0.75f, 0.5f), target);
        // Freezes add up: speed is 1 - 2 * 0.75 = -0.5 and cooldown is 1 + 2 * 0.5 = 2. The speed
        // is not limited at zero.
        Assert.Equal((-0.5f, 2), (target.movement.Speed, fighter.AttackCooldown));
        Wait(1.1);
        // The one-second freeze has ended and only its own share is taken back: 1 - 0.75 = 0.25
        // and 1 + 0.5 = 1.5.
        Assert.Equal((0.25f, 1.5f), (target.movement.Speed, fighter.AttackCooldown));
        Wait(1);
        Assert.Equal((1, 1), (target.movement.Speed, fighter.AttackCooldown));
    }

    [Fact]
    public void A_multi_strike_hits_further_enemies_but_no_allies()
    {
        Spawn(player, 10, 0, new(MultiStrike: new MultiStrike { Chance = 1, CountTargets = 2 }), template: "Helicopter/Tempest");
        Unit[] others = [Spawn(player, 100, 0.5f, stats: Stats(range: 0)), Dummy(1), Dummy(-1), Dummy(1.5f), Dummy(-1.5f),
            Dummy(4)];
        Wait(1);
        // The target and two further enemies lose 5 each. The dummy at -1.5 is as far away as the
        // one at 1.5, but the count is already used up. The ally at 0.5 is nearest and stays
        // unharmed.
        Assert.Equal([100, 95, 95, 95, 100, 100], others.Select(unit => unit.Power.Value));
    }

    [Fact]
    public void An_explosive_strike_hits_the_enemies_around_the_target()
    {
        Spawn(player, 10, 0, new(ExplosiveStrike: new ExplosiveStrike { Chance = 1, Radius = 1.5f }), template: "Tank/Bastion");
        Unit[] others = [Dummy(1.5f), Dummy(2.6f), Dummy(4), Spawn(player, 100, 2, stats: Stats(range: 0))];
        Wait(1);
        // The radius is measured from the target at 1.5: the dummy at 2.6 is 1.1 away and is hit,
        // the one at 4 is 2.5 away and is not. The ally at 2 is inside but is spared.
        Assert.Equal([95, 95, 100, 100], others.Select(unit => unit.Power.Value));
    }

    [Fact]
    public void A_last_strike_explodes_once_and_can_set_off_another()
    {
        var lastStrike = new UnitAdditionalParameters(LastStrike: new LastStrike { Damage = 8, Radius = 1.5f });
        var bomb = Spawn(player, 1, 0, lastStrike, stats: Stats(range: 0));
        var second = Dummy(1, 5, lastStrike);
        Unit[] others = [Dummy(-1), Dummy(3), Spawn(player, 100, 2, stats: Stats(range: 0))];

        bomb.TakeDamage(new ConcreteDamage(1), second);
        Wait(2);

        // The bomb at 0 hits the dummy at -1 and kills the second squad at 1, whose own explosion
        // then hits the player's squad at 2. The dummy at 3 is out of reach of the first blast and
        // an ally of the second. A loss of 8 and not 16 shows that each explosion happens once.
        Assert.Equal([92, 100, 92], others.Select(unit => unit.Power.Value));
    }

    [Fact]
    public void A_stun_disables_the_first_enemy_for_its_duration_and_is_then_spent()
    {
        var stunner = Spawn(player, 2, 0, new(Stun: new Stun { StunDuration = 2 }));
        var enemy = Spawn(red, 4, 1);
        Wait(2);
        // The enemy is stronger, so an unchanged power of 2 shows that the stun keeps it from
        // shooting.
        Assert.Equal((2, true), (stunner.Power.Value, enemy.Buffs.OfType<StunBuff>().Any()));

        stunner.Raise(98);
        // The stun lasts two seconds, so the enemy must hit back shortly after. The added power
        // lets the stunner survive and win.
        WaitUntil(() => stunner.Power.Value < 100, seconds: 0.4);
        WaitUntil(() => !enemy.IsAlive);
        // The high power keeps this enemy alive during the check. The stunner has halted for it,
        // yet it gets no stun, as the ability was spent on the first one.
        var next = Dummy(1, 1000);
        Wait(0.5);
        Assert.Equal((true, false), (stunner.IsPaused, next.Buffs.OfType<StunBuff>().Any()));
    }

    [Fact]
    public void A_squad_hit_by_two_stuns_shoots_again_when_the_last_one_ends()
    {
        var squad = Spawn(player, 10, 0);
        var target = Dummy(1);
        StunBuff[] stuns = [new(), new()];
        foreach (var stun in stuns) squad.ActivateBuff(stun);
        // The second stun is still active, so removing the first must not release the squad.
        squad.DeactivateBuff(stuns[0]);
        Wait(2);
        Assert.Equal(100, target.Power.Value);
        squad.DeactivateBuff(stuns[1]);
        WaitUntil(() => target.Power.Value < 100, seconds: 1);
    }

    [Theory]
    [InlineData(20, 100, 25)]
    [InlineData(1, 100, 2)]
    [InlineData(20, 4, 22)]
    public void Vampirism_heals_a_share_of_the_enemy_s_losses_but_at_least_one(int power, int enemy, int expected)
    {
        var vampire = Spawn(player, power, 0, new(Vampirism: new Vampirism { VampirismChance = 1, VampirismMultiplier = 0.5f }));
        Dummy(1, enemy);
        Wait(1);
        // A power of 20 deals 10, and half of that gives 25. With a power of 1 the share is below
        // one and is raised to 1. An enemy with 4 can lose only 4, so the gain is 2.
        Assert.Equal(expected, vampire.Power.Value);
    }

    [Fact]
    public void Reinforcement_adds_members_once_per_cooldown()
    {
        var unit = Dummy(0, 10, new(Reinforcement: new Reinforcement { ReinforcementAmount = 2, ReinforcementCooldown = 3 }));
        // The cooldown also runs before the first addition: members arrive at 3 and 6 seconds, so
        // only one addition has happened by 5.9.
        Wait(5.9);
        Assert.Equal(12, unit.Power.Value);
        Wait(0.2);
        Assert.Equal(14, unit.Power.Value);
    }

    [Fact]
    public void An_energy_wave_hits_each_enemy_in_its_radius_once_per_wave()
    {
        var wave = new EnergyWave { Radius = 3, WaveMoveDuration = 0.5f, Cooldown = 2, Damage = 7.9f };
        Spawn(player, 10, 0, new(EnergyWave: wave), stats: Stats(range: 0));
        Unit[] others = [Dummy(1), Dummy(-3), Dummy(5), Spawn(player, 100, 2, stats: Stats(range: 0)), Dummy(3)];
        var onHill = others[^1];
        onHill.movement.Pause();
        // Lifts the paused dummy by 3, which puts it more than 3 away in space but exactly 3 away
        // on the ground. It is hit later, so height does not count.
        onHill.Transform.Position += new Vector3(0, 3, 0);

        Wait(2.2);
        // The wave starts at 2 seconds and needs 0.5 to reach 3, so by 2.2 it has come to about
        // 1.2 and hit only the dummy at 1. The damage of 7.9 takes 7, so the fraction is dropped.
        Assert.Equal([93, 100, 100, 100, 100], others.Select(unit => unit.Power.Value));
        Wait(2.2);
        // The first wave has now reached -3 and 3. The cooldown starts when a wave ends, so the
        // second one begins at about 4.5 seconds, after this check at 4.4.
        Assert.Equal([93, 93, 100, 100, 93], others.Select(unit => unit.Power.Value));
        Wait(0.8);
        Assert.Equal([86, 86, 100, 100, 86], others.Select(unit => unit.Power.Value));
    }

    [Fact]
    public void An_energy_wave_also_hits_an_enemy_near_its_centre()
    {
        var wave = new EnergyWave { Radius = 3, WaveMoveDuration = 0.5f, Cooldown = 2, Damage = 7 };
        Spawn(player, 10, 0, new(EnergyWave: wave), stats: Stats(range: 0));
        var enemy = Dummy(0.5f);
        // The first wave is over at 2.5 seconds and the second at 5, so the two checks see one hit
        // and two hits.
        Wait(2.7);
        Assert.Equal(93, enemy.Power.Value);
        Wait(2.5);
        Assert.Equal(86, enemy.Power.Value);
    }

    [Fact]
    public void The_accelerator_fades_linearly_and_ends_at_a_fight()
    {
        var accelerator = new UnitAdditionalParameters(
            Accelerator: new Accelerator { SpeedCoefficient = 2, AcceleratorTime = 4 });
        var (free, fighting) = (Spawn(player, 10, 0, accelerator), Spawn(player, 10, 20, accelerator));
        Dummy(21);
        Assert.Equal(2, free.movement.Speed);

        Wait(2);
        // Half of the four seconds have passed, so half of the extra speed is left: 1 + 1 * 0.5 =
        // 1.5. The squad that met the dummy at 21 is already back to 1.
        Assert.Equal((1.5, 1), (Math.Round(free.movement.Speed, 2), Math.Round(fighting.movement.Speed, 2)));
        Wait(3);
        Assert.Equal(1, free.movement.Speed, 3);
    }

    [Fact]
    public void Up_to_three_suppression_auras_slow_an_enemy_until_they_end()
    {
        var auras = Enumerable.Range(0, 4).Select(_ => Spawn(player, 10, 0, suppression, stats: Stats(range: 0))).ToArray();
        var enemy = Dummy(2, to: 9);
        var fighter = (FighterComponent)enemy.fighter;

        Wait(0.1);
        // Each aura adds 1 - 0.75 = 0.25 to the cooldown, and only three of the four count: 1 + 3
        // * 0.25 = 1.75. The player's own squads are not slowed.
        Assert.Equal((1.75f, 1), (fighter.AttackCooldown, ((FighterComponent)auras[0].fighter).AttackCooldown));
        auras[0].TakeDamage(new ConcreteDamage(10), enemy);
        // Killing the first squad removes its share at once, and the fourth aura does not take its
        // place right away.
        Assert.Equal(1.5f, fighter.AttackCooldown);
        // By now the enemy has walked towards 9 and out of the radius of 3, so the normal cooldown
        // returns.
        Wait(3);
        Assert.Equal(1, fighter.AttackCooldown);
    }

    [Fact]
    public void Every_unit_has_a_template_that_supports_its_abilities_and_reaches_the_next_hex()
    {
        var units = Host.Assets.Get<UnitsWrapper>("config/units").Units;
        // Guards the checks below: they would prove little if the configuration lost abilities, so
        // the number of different types is fixed.
        Assert.Equal(15, units.SelectMany(unit => unit.AdditionalParameters.All).DistinctBy(ability => ability.GetType())
            .Count());
        Assert.All(units, data =>
        {
            var (template, abilities) = (Host.Assets.Get<Unit>($"Units/{data.UnitType}/{data.Id}.prefab"),
                data.AdditionalParameters.All);
            // The fighter component decides which strikes a unit may carry. A configured ability
            // from the wrong group fails here.
            Assert.DoesNotContain(abilities, ability => template.fighter is BulletFighterComponent
                ? ability is CriticalStrike or BurningStrike or FreezingStrike or Vampirism
                : ability is MultiStrike or ExplosiveStrike);
            // A coefficient of 1 or less would give no extra speed.
            Assert.DoesNotContain(abilities, ability => ability is Accelerator { SpeedCoefficient: <= 1 });
            // The range must exceed one tile width, or a squad could not hit a target on the
            // neighbouring hex.
            Assert.True(data.StartParameters.AttackRange.Value > CoreConstants.TILE_WIDTH);
        });
    }
}
