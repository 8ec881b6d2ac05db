/*
 * Lets squads meet on a straight line and checks shots, strikes, waiting, ground effects and the
 * repeatability of a battle. Units are spawned with a start and sometimes a destination on the x
 * axis, time is advanced, and the tests read power, speed, position and recorded events. Strikes
 * have a chance of 1, so their outcome does not depend on the random seed. The last test builds
 * hosts of its own to compare complete battles by seed.
 */
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fields;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Data.Battles;
using Skirmish.Data.Units;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class FightTests : UnitTest
{
    private static readonly CriticalStrike critical = new() { Chance = 1, Multiplier = 2.5f };
    /// <summary>
    /// A damage time of 0.5 with a period of 0.2 allows ticks at 0.2 and 0.4 seconds, so one hit
    /// burns 2 * 2 = 4 members.
    /// </summary>
    private static readonly BurningStrike burning = new()
    {
        Chance = 1,
        DamagePerTick = 2,
        DamagePeriod = 0.2f,
        DamageTime = 0.5f
    };
    private static readonly FreezingStrike freezing =
        new() { Chance = 1, FreezeTime = 0.5f, SpeedCoefficient = 0.4f, AttackSpeedCoefficient = 0.7f };

    /// <summary>
    /// The plain shot takes 3 of 100, leaving 97. Burning takes 4 more, which gives 93, and
    /// freezing costs no members. A critical hit takes 8 and suppresses the other strikes, even
    /// though their chance is 1.
    /// </summary>
    [Theory]
    [InlineData(false, false, false, "CoefficientDamage", Strikes.None, 97)]
    [InlineData(false, true, false, "BurningDamage CoefficientDamage", Strikes.Burning, 93)]
    [InlineData(false, true, true, "BurningDamage FreezingDamage CoefficientDamage", Strikes.Burning | Strikes.Freezing, 93)]
    [InlineData(true, true, true, "CriticalDamage", Strikes.Critical, 92)]
    public void A_shot_deals_its_damages_in_order_and_a_critical_hit_replaces_them(
        bool isCritical, bool isBurning, bool isFreezing, string sequence, Strikes strikes, int survivors)
    {
        var abilities = new UnitAdditionalParameters(
            isCritical ? critical : null, BurningStrike: isBurning ? burning : null,
                FreezingStrike: isFreezing ? freezing : null);
        var (attacker, target) = (Spawn(player, 7, 0, abilities), Dummy(1));
        var (dealt, shots) = (new List<string>(), new List<ShotData>());
        attacker.fighter.Subscribe<IDamage>(damage => dealt.Add(damage.GetType().Name));
        attacker.GetComponent<FighterViewComponent>()!.Subscribe(shots.Add);

        Wait(1);

        Assert.Equal((sequence, survivors), (string.Join(' ', dealt), target.Power.Value));
        // Exactly one shot fits into the second, and its flags must name just the strikes that
        // were really dealt.
        Assert.Equal([new ShotData(target.Transform, strikes)], shots);
    }

    [Fact]
    public void Enemies_stop_to_fight_and_the_survivor_walks_on()
    {
        var (strong, weak) = (Spawn(player, 20, 0, to: 8, template: "Hovercraft/Hovercraft"), Spawn(red, 12, 6, to: -2));
        var kills = new List<KillData>();
        weak.Subscribe<KillData>(kills.Add);

        WaitUntil(() => strong.IsPaused && weak.IsPaused);
        // Both squads stop at firing distance, so the gap between them when they are paused is
        // their range and not contact.
        Assert.InRange(weak.Transform.Position.X - strong.Transform.Position.X, 1.7f, 1.8f);
        WaitUntil(() => strong.Transform.Position.X > 7.8f);

        // The event names the killer's owner and the victim's owner first, then both unit types in
        // the same order.
        Assert.Equal([new KillData("player", "red", "Hovercraft", "Tank")], kills);
        Assert.Equal((13, false), (strong.Power.Value, weak.Object.IsActive));
    }

    /// <summary>
    /// Equal squads of 20 wipe each other out, while 20 against 12 leaves 13. The result must not
    /// depend on which squad was spawned, and so updated, first.
    /// </summary>
    [Theory]
    [InlineData(20, 20, 0)]
    [InlineData(20, 12, 13)]
    public void Squads_that_shoot_in_the_same_frame_hit_each_other_in_any_order(int first, int second, int survivors)
    {
        foreach (var isStrongerFirst in new[] { true, false })
        {
            var strong = isStrongerFirst ? Strong() : null;
            var weak = Spawn(red, second, 6, to: -9);
            strong ??= Strong();
            WaitUntil(() => !weak.IsAlive);
            // Power can fall below zero when a hit is larger than the squad, so a dead squad is
            // counted as 0.
            Assert.Equal(survivors, Math.Max(strong.Power.Value, 0));
            // The survivor is removed before the next round, otherwise it would join the second
            // fight.
            strong.Object.Destroy();
            Host.Step();
        }

        Unit Strong() => Spawn(player, first, 0, to: 9);
    }

    [Fact]
    public void A_fight_ends_when_the_target_leaves_the_range_and_never_runs_during_a_pause()
    {
        // The two walk in opposite directions, so the target leaves the attacker's range soon
        // after the fight begins.
        var (attacker, target) = (Spawn(player, 2, 0, to: -9), Dummy(1, to: 9));
        WaitUntil(() => attacker.IsPaused);
        GameTime.Scale = 0;
        Wait(3);
        Assert.Empty(EventLog);

        GameTime.Scale = 1;
        Wait(3);
        // A single hit lands before the target is out of reach, and the attacker must then be
        // released from its pause to walk on.
        Assert.Equal((99, false), (target.Power.Value, attacker.IsPaused));
    }

    [Fact]
    public void A_later_squad_waits_behind_a_friendly_one()
    {
        var (leader, follower) = (Spawn(player, 5, 3), Spawn(player, 5, 0, to: 6));
        Wait(4);
        // The follower stops about 1 behind the leader at 3. Once the leader is dead, one second
        // of walking takes it on to about 3.
        Assert.InRange(follower.Transform.Position.X, 1.95f, 2.05f);

        leader.TakeDamage(new ConcreteDamage(5), follower);
        Wait(1);
        Assert.InRange(follower.Transform.Position.X, 2.9f, 3.1f);
    }

    [Fact]
    public void A_squad_waits_behind_the_nearest_friend_even_if_its_aura_touched_a_farther_one_first()
    {
        var (far, near) = (Spawn(player, 5, 6), Spawn(player, 5, 3));
        // The radius of 9 makes the aura reach the friend at 6 as well as the one at 3, and a fire
        // rate coefficient of 1 leaves the rate of fire unchanged.
        var aura = new UnitAdditionalParameters(Suppression: new Suppression { AbilityRadius = 9, FireRateCoefficient = 1 });
        var follower = Spawn(player, 5, 0, aura, to: 9);
        Wait(4);
        Assert.InRange(follower.Transform.Position.X, 1.95f, 2.05f);

        near.TakeDamage(new ConcreteDamage(5), far);
        Wait(5);
        // With the near friend gone the far one at 6 becomes the obstacle, so the follower now
        // waits at about 5.
        Assert.InRange(follower.Transform.Position.X, 4.95f, 5.05f);
    }

    [Fact]
    public void Unusable_stats_neither_hang_a_frame_nor_strand_a_squad()
    {
        // Zero speed, attack speed and health could lead to divisions by zero or endless loops.
        // The fight between these squads must still come to an end.
        var stats = Stats(speed: 0, attackSpeed: 0, health: 0);
        var (first, second) = (Spawn(player, 9, 0, to: 9, stats: stats), Spawn(red, 5, 5, to: -4, stats: stats));
        // At a speed of 500 one frame covers more than the 20 to the goal if taken literally, so
        // the squad must stop at exactly 40 instead of running past it.
        var fast = Spawn(player, 1, 20, to: 40, stats: Stats(speed: 500));
        var empty = Spawn(red, 0, 60);
        Assert.False(empty.IsAlive);

        WaitUntil(() => !first.IsAlive && !second.IsAlive);
        Assert.Equal((40, false), (fast.Transform.Position.X, empty.Object.IsActive));
    }

    [Fact]
    public void Fire_burns_and_ice_slows_ground_units_only()
    {
        Host.Assets.Instantiate<FireImpactObstacle>("Map/FireField.prefab").Transform.Position = At(2);
        // The two ice fields are only 1.5 apart. The tank is measured at 7, between their centres,
        // and again beyond 10 where its speed must be back at 1.
        foreach (var x in new[] { 6, 7.5f })
            Host.Assets.Instantiate<IceImpactObstacle>("Map/IceField.prefab").Transform.Position = At(x);
        var (tank, helicopter) = (Spawn(player, 10, 0, to: 12), Spawn(player, 10, 0, to: 12, template: "Helicopter/Helicopter"));

        WaitUntil(() => tank.Transform.Position.X > 7);
        // Fire costs the tank 3 of its 10 members, while the helicopter flies over fire and ice
        // untouched.
        Assert.Equal((7, 10), (tank.Power.Value, helicopter.Power.Value));
        Assert.Equal((0.45f, 1), (tank.movement.Speed, helicopter.movement.Speed));
        WaitUntil(() => tank.Transform.Position.X > 10);
        Assert.Equal(1, tank.movement.Speed, 4);
    }

    [Fact]
    public void Ice_effects_add_up_and_end_in_any_order()
    {
        var movement = Dummy(0).movement;
        var (half, full) = (new IcePassiveEffect(movement, 0.5f, default), new IcePassiveEffect(movement, 0, default));
        // Half takes 0.5 from the speed and full takes the remaining 0.5. Each gives back what it
        // took, so ending half first yields 0.5 and ending full yields 1. Dividing by the
        // coefficient could not undo a factor of 0.
        Action[] steps = [half.Apply, full.Apply, half.Disable, full.Disable];
        Assert.Equal([0.5f, 0, 0.5f, 1], steps.Select(step =>
        {
            step();
            return movement.Speed;
        }));
    }

    [Fact]
    public void Ice_slows_by_the_same_factor_whatever_else_changes_the_speed()
    {
        Host.Assets.Instantiate<IceImpactObstacle>("Map/IceField.prefab").Transform.Position = At(0);
        var accelerator = new Accelerator { SpeedCoefficient = 4, AcceleratorTime = 0.5f };
        var fast = Spawn(player, 10, 0, new(Accelerator: accelerator), to: 4);
        var frozen = Spawn(player, 10, 0, to: -4);
        frozen.TakeDamage(new FreezingDamage(1, 0.5f, 1), fast);

        Wait(0.8);
        // The accelerator has run out after 0.5 seconds, leaving only the ice factor of 0.45. The
        // frozen squad has both factors, 0.45 * 0.5 = 0.225, until its freezing ends after one
        // second.
        Assert.Equal(0.45f, fast.movement.Speed, 4);
        Assert.Equal(0.225f, frozen.movement.Speed, 4);
        Wait(0.3);
        Assert.Equal(0.45f, frozen.movement.Speed, 4);
        WaitUntil(() => fast.Transform.Position.X > 3);
        Assert.Equal(1, fast.movement.Speed, 4);
    }

    [Fact]
    public void The_same_seed_gives_the_same_battle()
    {
        var first = Battle(seed: 1);
        Assert.Equal(first, Battle(seed: 1));
        // A different seed must change the log, otherwise the equality above would also hold for a
        // battle without any randomness.
        Assert.NotEqual(first, Battle(seed: 2));

        static List<string> Battle(int seed)
        {
            using var host = new Host(Program.Options with { Start = null, Seed = seed });
            var log = new List<string>();
            foreach (var (index, data) in host.Assets.Get<UnitsWrapper>("config/units").Units.Index())
            {
                // Even indices start on the right for the player and odd ones on the left for red.
                // Each unit walks to its mirrored position, so the two sides cross in the middle.
                var (unit, x) = (host.Assets.Instantiate<Unit>($"Units/{data.UnitType}/{data.Id}.prefab"),
                    index % 2 == 0 ? index : -index);
                unit.Transform.Position = At(x);
                unit.Initialize(30, x < 0 ? red : player, Line(x, -x), data.StartParameters, data.AdditionalParameters, data.Id);
                // The frame number is part of each entry, so a hit that merely comes a frame
                // earlier or later makes two logs differ.
                unit.Subscribe<DamageData>(hit => log.Add($"{Frames.Count} {data.Id} {hit}"));
            }

            host.Step(1200);
            return log;
        }
    }
}
