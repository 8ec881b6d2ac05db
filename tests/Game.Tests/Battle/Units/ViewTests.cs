/*
 * Runs the visual side of units, such as columns, popups, particles, icons and boss guns, and
 * inspects the resulting scene objects. A typical test spawns a Dummy, triggers something through
 * the unit or the view, steps the host and then reads component state. Errors logged on the way
 * fail the test through the base class, which is the main check when all units fight. Several
 * tests look at objects after their first use, because popups and effects are reused and must come
 * back in a clean state.
 */
using Skirmish.Battle.Units;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Combat;
using Skirmish.Battle.Units.Views.Effects;
using Skirmish.Battle.Units.Views.Movement;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data.Units;
using Skirmish.Engine.Canvas.Signs;
using Skirmish.Engine.Canvas.Sprites;
using Skirmish.Framework.Audio;
using Skirmish.Publisher;
using UnitModels = Skirmish.Templates.Battle.Units;

namespace Skirmish.Game.Tests.Battle.Units;

public sealed class ViewTests : UnitTest
{
    private IEnumerable<UnitData> AllUnits => Host.Assets.Get<UnitsWrapper>("config/units").Units;

    [Fact]
    public void Every_unit_has_a_model_in_the_row_of_its_rarity()
    {
        var rarities = AllUnits.ToDictionary(unit => unit.Id, unit => unit.RareType);
        // The model order must yield rarities that never decrease and match the sorted list in
        // number. A model id without a configured unit throws at the dictionary lookup.
        Assert.Equal(rarities.Values.Order(), UnitModels.Ids.Select(id => rarities[id]));
    }

    [Fact]
    public void Every_unit_fights_with_all_its_effects_and_sounds_without_an_error()
    {
        Host.Run(GlobalAudioManager.Initialize);
        var hits = 0;
        // Pairs stand 20 apart and partners 1 apart. With the default range of 1.8 a squad reaches
        // its own target but not the next pair's.
        foreach (var (i, unit) in AllUnits.Index())
        {
            Spawn(player, 2, 20 * i, unit.AdditionalParameters, template: $"{unit.UnitType}/{unit.Id}");
            // A squad of 2 deals about 1 damage per shot by default, so a target of 500 outlasts
            // the 15 seconds and keeps being hit.
            Dummy(20 * i + 1, power: 500).Subscribe<DamageData>(_ => hits++);
        }
        Wait(15);
        // The count is summed over the pairs and must exceed 240. At one shot a second a pair
        // lands about 15 in the time given.
        Assert.True(hits > 24 * 10);
    }

    [Fact]
    public void Column_follows_the_power_and_trails_the_leader()
    {
        var squad = Dummy(0, power: 20, to: 10);
        var column = squad.GetComponent<SquadColumn>()!;
        Wait(2);
        // ToList takes the positions now, before the power and with it the vehicle count change
        // below.
        var positions = Enumerable.Range(0, column.VehicleCount).Select(i => column.ToVehicle(i, squad.Transform.Position))
            .ToList();
        Assert.Equal(5, positions.Count);
        // The squad marches towards larger x, so followers must lie 0.5 to 2 behind the vehicle at
        // index 0.
        Assert.All(positions[1..], follower => Assert.InRange(positions[0].X - follower.X, 0.5f, 2));
        // Each position finds itself at distance 0, so a single match means that no other vehicle
        // is nearer than 0.6.
        Assert.All(positions, a => Assert.Single(positions, b => Vector3.Distance(a, b) < 0.6f));

        // The power goes from 20 to 4 and then to 7, which must shrink the column from 5 vehicles
        // to 2 and grow it again to 3.
        Hit(squad, new ConcreteDamage(16));
        Assert.Equal(2, column.VehicleCount);
        squad.Raise(3);
        Host.Step();
        Assert.Equal(3, column.VehicleCount);
    }

    [Fact]
    public void Popups_match_the_damage_and_are_reused_after_they_end()
    {
        var squad = Dummy(0);
        // The shield takes one attack, so the hit of 5 on this squad must show the block text and
        // no number.
        var shielded = Dummy(10, abilities: new(ProtectionShield: new ProtectionShield { CountAttacks = 1 }));
        Host.Step();
        // The critical hit multiplies 5 by 2, hence the -10 in the expected popup.
        Hit(squad, new CriticalDamage(new ConcreteDamage(5), 2));
        Hit(squad, new BurningConcreteDamage(3));
        Hit(shielded, new ConcreteDamage(5));
        squad.Raise(12);
        var block = TarnWrapper.LocalizationManager.GetLocalizedString("notification_block_damage");
        Assert.Equal(
            ["CriticalDamagePopupText -10", "BurningDamagePopupText -3", $"DamagePopupText {block}", "IncreasePopupText +12"],
            Popups().Select(popup => $"{popup.Object.Name} {popup.text.Text}"));

        // The last popup is the one from Raise. After a second it is inactive but kept, and the
        // next Raise must bring back the same instance and not a new one.
        var first = Popups()[^1];
        Wait(1);
        Assert.Empty(Popups());
        squad.Raise(1);
        Assert.Same(first, Assert.Single(Popups()));

        List<NotificationPopupText> Popups() =>
            [.. Host.Scenes.Active.Roots.SelectMany(root => root.FindAllInChildren<NotificationPopupText>())
                .Where(popup => popup.IsActive)];
    }

    [Fact]
    public void Two_stuns_share_one_particle_which_ends_with_the_stun()
    {
        var squad = Dummy(0);
        var anchor = squad.GetComponent<ParticleContainer>()!.container;
        StunBuff[] stuns = [new(), new()];
        foreach (var stun in stuns) squad.ActivateBuff(stun);
        Assert.Single(anchor.Children);
        foreach (var stun in stuns) squad.DeactivateBuff(stun);
        Host.Step();
        // The particle may remain a child of the anchor after both stuns end, as long as it is
        // inactive.
        Assert.DoesNotContain(anchor.Children, particle => particle.IsActiveSelf);
    }

    [Fact]
    public void Icons_count_their_stacks_and_free_their_slot_at_zero()
    {
        var slot = Host.Scenes.Active.Add(new Model()).Object;
        // With one slot, the first id takes it and its second use raises the count to 2. The third
        // call finds no free slot and must leave the existing icon alone.
        var icons = new IconContainer { iconContainers = [slot] };
        var data = new IconViewData(new Plate(Color.White));
        icons.ApplyView("slow", data);
        icons.ApplyView("slow", data);
        icons.ApplyView("has no slot", data);
        Assert.Equal("2", Assert.Single(slot.Children).GetComponent<IconView>()!.iconText!.Text);
        icons.ClearView("slow", data);
        icons.ClearView("slow", data);
        Host.Step();
        Assert.Empty(slot.Children);
    }

    [Fact]
    public void Squad_that_entered_a_building_is_restored_on_reuse()
    {
        var view = Dummy(0).GetComponent<InvaderView>()!;
        // The scale is read before Hide, whose animation changes the view. Activating the object
        // again must restore both the scale and the sign.
        var scale = view.scalableTransform.LocalScale;
        view.Hide(() => { });
        Wait(view.hideAnimationDuration + 0.1);
        Assert.False(view.Object.IsActive);
        view.Object.SetActive(true);
        Assert.Equal(scale, view.scalableTransform.LocalScale);
        Assert.True(view.Object.FindInChildren<Sign>()!.IsActive);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Boss_gun_fires_after_turning_unless_cancelled(bool isCancelled)
    {
        var view = Host.Assets.Instantiate<AttackInvaderView>("Units/Boss/Juggernaut.prefab");
        using var cancellation = new CancellationTokenSource();
        var shot = view.Shoot(Host.Scenes.Active.Add(new Model().At(3, 2, 0)).Transform, cancellation.Token);
        Wait(0.6);
        // The target sits at (3, 2, 0), yet the gun must point straight along x, so the 2 must not
        // tilt it. At 0.6 seconds the turn is over and the shot has not yet been checked, which is
        // when the cancellation comes.
        Assert.True(Vector3.Distance(Vector3.UnitX, view.gunTransform.Forward) < 0.05f);
        if (isCancelled) cancellation.Cancel();
        Wait(0.5);
        // The task must complete successfully either way: cancelling suppresses the particle but
        // must not surface as a cancelled or faulted task.
        Assert.Equal((true, !isCancelled), (shot.IsCompletedSuccessfully, view.fireParticle!.IsPlaying));
    }

    [Fact]
    public void Effects_share_one_emitter_and_do_not_allocate()
    {
        var blast = EffectPool.Template("Blast");
        // These plays warm up the emitter, so that one-time allocations and new scene objects fall
        // before the measurement.
        for (var i = 0; i < 3; i++) EffectPool.Play(blast, Vector3.Zero);
        Wait(2);
        var objects = Host.Scenes.Active.Roots.Count;
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        EffectPool.Play(blast, Vector3.One);
        // Both readings are taken while the arguments are evaluated, before Assert can allocate.
        // The counter covers this thread only, so work on other threads does not disturb it.
        Assert.Equal((bytes, objects), (GC.GetAllocatedBytesForCurrentThread(), Host.Scenes.Active.Roots.Count));
    }

    private void Hit(Unit squad, IDamage damage)
    {
        // The squad is passed as the second argument too, which saves spawning another unit. The
        // step lets the views react before the caller looks.
        squad.TakeDamage(damage, squad);
        Host.Step();
    }
}
