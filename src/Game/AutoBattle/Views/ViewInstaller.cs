/*
 * Adds the systems that show effects, states, sounds and health numbers to the battle's ECS, and
 * hands them their templates. Most work on the world, which they query on each Run, while
 * HealthViewSystem gets the event stream. The shared data must therefore hold its events before
 * Install is called.
 */
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Views.Systems;
using Skirmish.Battle.Units.Views.Notifications;

namespace Skirmish.AutoBattle.Views;

/// <summary>Shows the effects of a battle and the states of its units.</summary>
public sealed class ViewInstaller : BaseFeatureInstaller
{
    /// <summary>
    /// The template of the protection shield, in spite of its general name.
    /// </summary>
    public required ProtectionShieldView View { get; init; }
    public required DodgeEffectView DodgeEffectTemplate { get; init; }
    public required BlockDamageView BlockDamageTemplate { get; init; }
    public required AbilityViewBehaviour AbilityView { get; init; }
    public required StatusEffectView Burning { get; init; }
    public required StatusEffectView Freezing { get; init; }
    public required StatusEffectView Stun { get; init; }
    public required NotificationPopupText DamageText { get; init; }
    public required NotificationPopupText AbilityDamageText { get; init; }
    public required NotificationPopupText HealText { get; init; }

    public override Task Install(EcsSystems systems)
    {
        var world = systems.World;
        var events = systems.SharedData.Events;
        // HealthViewSystem subscribes while it is being constructed here, so it can receive events
        // before the systems first run.
        systems.Add(
            new BurnEffectViewSystem(world, Burning), new FreezingEffectApplyViewSystem(world, Freezing),
            new DodgeViewSystem(world, DodgeEffectTemplate), new BlockDamageViewSystem(world, BlockDamageTemplate),
            new ProtectionShieldAbilityViewSystem(world, View), new StunViewSystem(world, Stun), new HitAudioSystem(world),
            new AbilityViewSystem(world, AbilityView),
            new HealthViewSystem(events, DamageText, AbilityDamageText, HealText));
        // Nothing is awaited above, so the systems have been added by the time the caller gets the
        // task.
        return Task.CompletedTask;
    }
}
