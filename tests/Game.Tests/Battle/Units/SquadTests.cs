/*
 * Tests the parts that make up a squad's life apart from movement: damage values, losses, shields,
 * burning, buffs and the visuals of damage and death. Damage passes through a receiver to a squad,
 * which reduces its amount and publishes events. The tests write these events to the log and
 * compare their order. Temporary damage and buffs need frames to progress, so those tests step the
 * host, while plain hits take effect immediately.
 */
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views;
using Skirmish.Data.Battles;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class SquadTests : GameTest
{
    [Fact]
    public void Coefficient_and_critical_damage_compute_their_values()
    {
        // CoefficientDamage keeps fractions, 7 * 0.5 = 3.5, but never goes below 1 for an amount
        // of 0. CriticalDamage yields whole numbers, so 3.5 * 1.5 = 5.25 becomes 5.
        var half = new CoefficientDamage(7, 0.5f);
        Assert.Equal([3.5f, 1, 7, 5],
            new IDamage[] { half, new CoefficientDamage(0, 3), new CriticalDamage(half, 2), new CriticalDamage(half, 1.5f) }
                .Select(damage => damage.Value));
    }

    // A null health selects a plain Squad instead of a HealthSquad.
    [Theory]
    [InlineData(null, new[] { 7.9f }, new[] { -2 })]
    [InlineData(null, new[] { 2.9f, 0, 1 }, new[] { 3, 3, 2 })]
    [InlineData(100f, new[] { 2f, 2 }, new[] { 3, 1 })]
    [InlineData(100f, new[] { 2.5f, 0.3f, 0.6f }, new[] { 3, 2, 1 })]
    [InlineData(50f, new[] { 1f, 0.1f }, new[] { 3, 2 })]
    [InlineData(250f, new[] { 1f, 2, 5, 0.1f }, new[] { 4, 3, 1, 0 })]
    [InlineData(100.7f, new[] { 1f, 1.5f, 0.1f }, new[] { 4, 3, 2 })]
    [InlineData(0.4f, new[] { 0.02f, 0.02f }, new[] { 3, 1 })]
    [InlineData(100f, new[] { 90f, 1 }, new[] { 0, 0 })]
    public void Hits_kill_members_according_to_their_health(float? health, float[] hits, int[] remaining)
    {
        // A plain squad drops the fraction, so 7.9 costs 7 and 5 falls to -2. With health, one
        // damage point counts as 100 health: a hit of 1 kills two members of 50 health, and 5
        // kills two of 250. Even a hit of 0.1 kills one member, and the amount stops at 0.
        var squad = health is { } points ? new HealthSquad(5, points) : new Squad(5);
        Assert.Equal(remaining, hits.Select(hit =>
        {
            squad.TakeDamage(new BurningConcreteDamage(hit));
            return squad.Amount.Value;
        }));
    }

    [Fact]
    public void Unit_damage_kills_whole_members_and_resets_partial_damage()
    {
        var squad = new HealthSquad(10, 100);
        squad.TakeDamage(new BurningConcreteDamage(1.5f));
        squad.TakeDamage(new ConcreteUnitsDamage(3));
        squad.TakeDamage(new BurningConcreteDamage(1.5f));
        // The first hit kills one and leaves 50 damage over, then three whole members die. Had the
        // 50 been kept, the last hit would reach 200 and kill two, leaving 4 instead of 5.
        Assert.Equal(5, squad.Amount.Value);
    }

    [Fact]
    public void A_reset_squad_keeps_its_subscribers_but_no_partial_damage()
    {
        var squad = new HealthSquad(2, 100);
        RecordEvents(squad);
        squad.TakeDamage(new BurningConcreteDamage(1.5f));
        // A reset with a null health is refused, because a HealthSquad cannot turn into a plain
        // one. The refused call must not change the maximum of 5 either.
        Assert.Equal((true, false), (squad.TryReset(5, 100), squad.TryReset(9, null)));
        squad.TakeDamage(new BurningConcreteDamage(1.5f));
        // Losing one of 5 shows that the 50 left over from before the reset is gone, and two log
        // entries show that the subscription survived it.
        Assert.Equal((4, 5, 2), (squad.Amount.Value, squad.MaxPower, EventLog.Count));
    }

    [Fact]
    public void Squad_emits_damage_heal_and_kill_events()
    {
        foreach (var squad in new[] { new Squad(2), new HealthSquad(2, 100) })
        {
            RecordEvents(squad);
            squad.Heal(3);
            squad.TakeDamage(new ConcreteDamage(5));
            // A miss on a squad that is already dead still reports a loss of 0 and another kill,
            // so a subscriber may receive more than one kill event.
            squad.TakeDamage(new MissDamage());
        }
        Assert.Equal(
            ["+3", "-5 ConcreteDamage", "killed", "0 MissDamage", "killed", "+3", "-5 ConcreteDamage", "killed", "0 MissDamage"],
            EventLog);
    }

    [Fact]
    public void Shield_blocks_a_limited_number_of_hits_but_not_burning()
    {
        var squad = new Squad(10);
        var buffs = new EffectsContainer<IBuff>();
        var fire = new TemporaryDamageReceiver();
        // Order matters: the first receiver that applies takes the damage. Burning goes to the
        // fire receiver and so never reaches the shield. The other receiver sees the live buff
        // list, since the shield is only added on the next line.
        IDamageReceiver[] receivers = [fire, new AnyDamageReceiver(buffs.Activated)];
        buffs.ActivateEffect(new ShieldBuff(2));
        RecordEvents(squad);
        var hit = new ConcreteDamage(4);
        foreach (var damage in new IDamage[] { hit, new MissDamage(), new BurningDamage(1, 1, 1.5f), hit, hit })
            receivers.First(receiver => receiver.IsApply(damage)).TakeDamage(squad, damage, null!);
        // The miss does not use up the shield, so its two blocks go to the first two real hits and
        // the third costs 4. Burning for 1.5 seconds with a period of 1 then ticks once.
        Host.Step(61);
        Assert.Equal(["0 BlockDamage", "0 MissDamage", "0 BlockDamage", "-4 ConcreteDamage", "-1 BurningConcreteDamage"],
            EventLog);
        Assert.Empty(buffs.Activated);
    }

    [Fact]
    public void Burning_ticks_every_period_until_it_expires()
    {
        var squad = new Squad(20);
        var small = new Squad(2);
        var receiver = new TemporaryDamageReceiver();
        receiver.Subscribe<StartReceiveDamage>(start => EventLog.Add($"{Tenths()} {start.Damage.GetType().Name}"));
        receiver.Subscribe<CompleteReceiveDamage>(end => EventLog.Add($"{Tenths()} end of {end.Damage.GetType().Name}"));
        ((IObservable<DamageData>)squad).Subscribe(_ => EventLog.Add($"{Tenths()} hurt"));
        // Ticks fall at 0.5, 1.0 and 1.5 seconds. At 2.0 the burning ends without a fourth tick.
        Take(squad, new BurningDamage(1, 0.5f, 2));
        Take(squad, new FreezingDamage(0.7f, 1, 1));
        Take(small, new BurningDamage(1, 0.1f, 3));
        Host.Step(150);
        Assert.Equal(
        [
            "0 BurningDamage", "0 FreezingDamage", "0 BurningDamage", "5 hurt", "7 end of FreezingDamage",
            "10 hurt", "15 hurt", "20 end of BurningDamage",
        ], EventLog);
        Assert.Equal(0, small.Amount.Value);

        // The small squad's burning was to last 3 seconds and is still pending after 150 frames.
        // Disposing the receiver drops it silently, so no end event follows.
        receiver.Dispose();
        Host.Step(60);
        Assert.Equal(8, EventLog.Count);

        int Tenths() => (int)Math.Round(Host.Clock.GameTime * 10);
        void Take(ISquad target, ITemporaryDamage damage) => receiver.TakeDamage(target, damage, null!);
    }

    [Fact]
    public void Effects_are_removed_on_expiry_and_on_container_disposal()
    {
        var buffs = new EffectsContainer<IBuff>();
        var (first, second, third) = (new Buff("first", EventLog), new Buff("second", EventLog), new Buff("third", EventLog));
        foreach (var buff in new[] { first, second, third }) buffs.ActivateEffect(buff);
        buffs.Subscribe<DeactivateEvent<IBuff>>(change => EventLog.Add($"without {change.Deactivated}"));
        Host.Step();
        (first.IsActive, second.IsActive) = (false, false);
        // Updates run in order of activation, but removal runs from the back, so second leaves
        // before first. Each one is deactivated, then disposed, and only then announced.
        Host.Step();
        Assert.Equal(
        [
            "first on", "second on", "third on", "first", "second", "third",
            "second off", "second disposed", "without second", "first off", "first disposed", "without first", "third",
        ], EventLog);
        EventLog.Clear();

        buffs.ActivateEffect(second);
        buffs.Dispose();
        // A repeated Dispose must do nothing. The first call disposes the buffs from the back and
        // then deactivates them from the front, and the following step updates none of them.
        buffs.Dispose();
        Host.Step();
        Assert.Equal(
            ["second on", "third disposed", "second disposed", "second off", "without second", "third off", "without third"],
            EventLog);
    }

    [Fact]
    public void Deactivation_handler_can_dispose_the_container()
    {
        var buffs = new EffectsContainer<IBuff>();
        var (first, second, third) = (new Buff("first", []), new Buff("second", []), new Buff("third", []));
        foreach (var buff in new[] { first, second, third }) buffs.ActivateEffect(buff);
        // The handler empties the container while it is still going through its effects. Third is
        // removed first, so the loop has the other two ahead of it when they vanish. An empty log
        // shows that no error was written.
        buffs.Subscribe<DeactivateEvent<IBuff>>(_ => buffs.Dispose());
        Host.Log.Written += line => EventLog.Add(line.Text);
        third.IsActive = false;
        Host.Step();
        Assert.Empty(buffs.Activated);
        Assert.Empty(EventLog);
    }

    [Fact]
    public void Killed_squad_breaks_apart_and_is_restored_on_reuse()
    {
        var power = Host.Assets.Instantiate<PowerComponent>("Units/Tank/Tank.prefab");
        var unit = power.Object;
        var turret = power.Object.FindAllInChildren<Model>()[1];
        var restPosition = turret.Transform.LocalPosition;
        var label = unit.GetComponent<KilledPowerView>()!.disableObjects[0];
        var squad = InitializeSquad();
        squad.TakeDamage(new ConcreteDamage(3));
        // After 50 of about 60 frames the death animation is still running, so the turret has
        // moved and is partly dissolved.
        Host.Step(50);
        Assert.NotEqual(restPosition, turret.Transform.LocalPosition);
        Assert.InRange(turret.Look.Dissolve, 0.01f, 0.9f);
        Assert.False(label.IsActive);

        // The object is reused before its death animation has finished.
        unit.SetActive(false);
        unit.SetActive(true);
        squad = InitializeSquad();
        // Enough frames pass for the interrupted animation to have finished. If it still ran, it
        // would hide the reused unit or move its turret again.
        Host.Step(60);
        Assert.Equal((restPosition, 1, true),
            (turret.Transform.LocalPosition, turret.Look.Dissolve, unit.IsActive && label.IsActive));

        squad.TakeDamage(new ConcreteDamage(3));
        Host.Step(61);
        Assert.False(unit.IsActive);

        Squad InitializeSquad()
        {
            var newSquad = new Squad(3);
            // The damage streams never emit, so nothing but the squad's own death can change the
            // visuals.
            power.Initialize(newSquad, new EffectsContainer<IBuff>(), Observable.Never<StartReceiveDamage>(),
                Observable.Never<CompleteReceiveDamage>());
            return newSquad;
        }
    }

    [Fact]
    public void Burning_visuals_stay_until_the_last_burning_damage_ends()
    {
        var effects = Host.Assets.Instantiate<DamageEffects>("Units/Tank/Tank.prefab");
        var initialParticles = effects.Object.FindAllInChildren<Particles>().Count;
        IDamage[] hits =
            [new BurningDamage(1, 1, 1), new BurningDamage(1, 1, 1), new FreezingDamage(1, 1, 1), new BurningConcreteDamage(1)];
        foreach (var hit in hits) effects.ApplyEffect(hit);
        // Both burnings and the freezing add a particle effect each, but the single burning tick
        // adds none. Ending one burning removes its particles while the mesh keeps glowing for the
        // other.
        Assert.Equal((3, 1, 1), VisualState());
        effects.DisableEffect(hits[0]);
        Assert.Equal((2, 1, 1), VisualState());
        effects.DisableEffect(hits[1]);
        Assert.Equal((1, 0, 1), VisualState());
        effects.Dispose();
        Assert.Equal((0, 0, 0), VisualState());

        (int, float, float) VisualState()
        {
            // A frame has to pass before the look and the particle list show the change. Signs
            // reduce the strengths to on or off, so the test does not depend on their exact
            // values.
            Host.Step();
            var look = effects.unitMeshes[0].Look;
            return (effects.Object.FindAllInChildren<Particles>().Count - initialParticles, Math.Sign(look.Burning),
                Math.Sign(look.Freezing));
        }
    }

    private void RecordEvents(Squad squad)
    {
        squad.Subscribe<DamageData>(loss =>
            EventLog.Add(FormattableString.Invariant($"{loss.Value} {loss.Damage.GetType().Name}")));
        squad.Subscribe<RaisePowerData>(gain => EventLog.Add($"+{gain.Delta}"));
        squad.Subscribe<KillData>(_ => EventLog.Add("killed"));
    }

    /// <summary>
    /// Logs each call the container makes. A test switches IsActive off by hand, and the container
    /// acts on it only in the next frame.
    /// </summary>
    private sealed class Buff(string name, List<string> log) : IBuff, IUpdateableUnitEffect, IDisposable
    {
        public bool IsActive { get; set; } = true;
        public void Activate() => log.Add($"{name} on");
        public void Deactivate() => log.Add($"{name} off");
        public void Update() => log.Add(name);
        public void Dispose() => log.Add($"{name} disposed");
        public override string ToString() => name;
    }
}
