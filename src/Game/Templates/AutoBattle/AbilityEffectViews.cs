/*
 * Fills in the views that abilities show on the battlefield, one template method per key. A method
 * receives a view, sets its sound, timing or text and, where it has visuals, passes it to a
 * helper: AsEffect turns particle styles into the view's particle entry, AsBeam stacks three
 * lines, and Line makes the strokes for beams, rims and the debug view. The digits of a key are
 * hexadecimal, so a config value of 17 is found under 00000011. A key has to change together with
 * the config that refers to it.
 */
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit.Style;
using static Skirmish.AutoBattle.Simulation.Effects.ViewEffectComponent;
using static Skirmish.Templates.Battle.Vfx.Styles;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.AutoBattle;

/// <summary>
/// The views of abilities. The keys are the references in the config section "units": <c>{ "low": 10 }</c> is the key that starts
/// with 0000000a.
/// </summary>
internal static class AbilityEffectViews
{
    [Template("0000000a000000000000000000000000")]
    private static void Heal(ParticleAbilityView view)
    {
        view.soundKey = "heal";
        view.AsEffect(isLocal: true, Shockwave(3.4f, Palette.Heal), Stars(14, radius: 1, Palette.Heal), Flash(2, Palette.Heal));
    }

    [Template("0000000b000000000000000000000000")]
    private static void Burst(ParticleAbilityView view)
    {
        view.soundKey = "explosion";
        // Not local, so AsEffect sets CanScale and the explosion takes the ability's radius. Heal,
        // Boost and Weaken are local and keep their own size.
        view.AsEffect(isLocal: false, Shockwave(2, Ember), Clouds(16, 0.55f, 0.6f, Snow, Lamp, Ember, Danger, Iron),
            Sparks(10, 3, Lamp), Flash(1.3f, Lamp), Chunks(8, Earth));
    }

    [Template("0000000c000000000000000000000000")]
    private static void Chain(BeamAbilityView view)
    {
        view.duration = 0.45f;
        view.jitter = 0.3f;
        view.soundKey = "energy_wave";
        view.AsBeam(Spark);
    }

    [Template("0000000d000000000000000000000000")]
    private static void StunningHit(BeamAbilityView view)
    {
        view.duration = 0.3f;
        view.jitter = 0.2f;
        view.soundKey = "energy_wave";
        view.AsBeam(AbilityEffects.Suppression);
    }

    [Template("0000000e000000000000000000000000")]
    private static void Boost(ParticleAbilityView view)
    {
        view.soundKey = "boost";
        // Runs on instead of bursting once: the stars get 0 where Heal passes 14 and rely on
        // Looping. The with expression applies to the result of Looping, so the ring's own style
        // is local too, in addition to the entry that AsEffect creates.
        view.AsEffect(isLocal: true, Shockwave(2.6f, Plasma).Looping(2) with { IsLocal = true }, Stars(0, 0.8f, Plasma).Looping(10));
    }

    [Template("0000000f000000000000000000000000")]
    private static void Drain(BeamAbilityView view)
    {
        // The longest of the three beams with the least jitter, 0.08 against 0.3 for Chain and 0.2
        // for StunningHit. It shares its sound and colour with Heal.
        view.duration = 0.6f;
        view.jitter = 0.08f;
        view.soundKey = "heal";
        view.AsBeam(Palette.Heal);
    }

    [Template("00000010000000000000000000000000")]
    private static void Weaken(ParticleAbilityView view)
    {
        view.soundKey = "suppress";
        view.AsEffect(isLocal: true,
            Shockwave(2.6f, AbilityEffects.Suppression, seconds: 0.9f).Looping(1.5f) with { IsLocal = true });
    }

    [Template("00000012000000000000000000000000")]
    private static void Weakened(TextAbilityView view)
    {
        view.text = "auto_battler_weakened";
        // The label becomes a component of the view's own object and is stored in the field in the
        // same step. AsUnitPopup then styles it through that field, so this line has to come
        // first.
        view.Object.With(view.richTextLabel = new NotificationPopupText());
        view.richTextLabel.AsUnitPopup(Theme.Large with { IsUpperCase = true }, AbilityEffects.Suppression, rise: 0.8f);
    }

    /// <summary>Burning ground in a marked area with a bright double rim.</summary>
    [Template("00000011000000000000000000000000")]
    private static void BurningGround(RadiusAbilityView view)
    {
        view.duration = 4;
        view.soundKey = "ignite";
        // The with block replaces the emitter, speed and drag of the looping style and leaves its
        // colours, which run from Lamp to a half-transparent Iron.
        var flames = Clouds(0, 0.25f, 0.9f, Lamp, Ember, Danger.WithAlpha(0.85f), Iron.WithAlpha(0.5f)).Looping(60) with
        {
            Emitter = Emitter.Cone(10, 0.85f),
            Speed = new RandomRange(0.2f, 0.5f),
            Drag = 0.5f,
        };
        // The view's own transform carries the radius, so a scale set on it reaches the rims,
        // area, flames and pulses, which are all its children.
        view.radiusTransform = view.Transform;
        // The narrow bright line has the higher order and lies over the wide dark one, which stays
        // visible by 0.05 on either side: (0.24 - 0.14) / 2.
        view.rims = [Line(0.24f, Outline.WithAlpha(0.6f), order: 1), Line(0.14f, Color.Lerp(Ember, Snow, 0.6f), order: 2)];
        view.Has(view.rims).Has(AbilityEffects.Area(Ember.WithAlpha(0.34f)).Scaled(2).At(0, 0.04f, 0), Layer(flames),
            AbilityEffects.Pulses(2.2f, Color.Lerp(Ember, Snow, 0.4f)).At(0, 0.04f, 0));
    }

    /// <summary>
    /// This view and the next two hold just an effect type and add no visuals of their own.
    /// </summary>
    [Template("00000001000000000000000000000000")]
    private static void Freezing(CommonAbilityView view) => view.effectType = EffectType.Freezing;

    [Template("00000002000000000000000000000000")]
    private static void Burning(CommonAbilityView view) => view.effectType = EffectType.Burning;

    [Template("00000003000000000000000000000000")]
    private static void Shielded(CommonAbilityView view) => view.effectType = EffectType.ProtectionShield;

    /// <summary>Shows a developer whom an ability reaches.</summary>
    [Template("00000013000000000000000000000000")]
    private static void Reach(DebugApplyAbilityView view) => view.Has(view.lineRenderer = Line(0.1f, Snow, order: 4));

    /// <param name="isLocal">Whether the effect follows its target. Otherwise it gets the radius of the ability.</param>
    private static void AsEffect(this ParticleAbilityView view, bool isLocal, params ReadOnlySpan<ParticleStyle> styles) =>
        view.particles =
            [new() { IsLocal = isLocal, CanScale = !isLocal, ParticleSystem = view.Object.Layers(styles) }];

    /// <summary>
    /// Makes a beam of three strokes along the same path: a faint wide halo, the colour itself and
    /// a thin Snow core. The orders rise from 2 to 4 as the widths fall from 0.5 to 0.1; the other
    /// way round, the wide strokes would cover the core.
    /// </summary>
    private static void AsBeam(this BeamAbilityView view, Color color)
    {
        view.lines = [Line(0.5f, color.WithAlpha(0.3f), order: 2), Line(0.24f, color, order: 3), Line(0.1f, Snow, order: 4)];
        foreach (var line in view.lines) line.IsOnTop = true;
        view.Has(view.lines);
    }

    /// <summary>
    /// The order decides which of several overlapping lines is on top. The orders in use run from 1
    /// for the dark rim to 4 for the core of a beam and the debug line.
    /// </summary>
    private static WorldLine Line(float width, Color color, int order) =>
        new WorldLine { Width = width, Colors = color, Order = order }.Named("Line");
}
