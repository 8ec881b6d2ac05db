/*
 * Defines the shots, floating texts and unit states of the auto-battle, each as a template method
 * that fills in the view it is given. Helpers do the common work: Flies equips a shot, AsUnitPopup
 * and HasText set up texts, and AsStatus nests an effect together with its sound. BattleScene
 * loads the popups and states by the same paths, so those keys have to stay in step with it.
 * AbilityEffectViews uses AsUnitPopup too, so a change there also affects the texts of abilities.
 */
using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Framework.Audio;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Kit.Style.Places;
using static Skirmish.Templates.Kit.UiKit;
using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.AutoBattle;

/// <summary>
/// Shots, popups and states on the battlefield. Its vehicles are larger than squads, and so are its effects. The keys of the shots
/// are those of <see cref="Skirmish.AutoBattle.Simulation.Attacks.ProjectileLinkComponent"/>.
/// </summary>
internal static class BattlefieldEffects
{
    /// <summary>
    /// The size of the flying model. The impact is scaled separately in Flies, by
    /// BattlefieldUnits.EffectScale.
    /// </summary>
    private const float ShotScale = 1.5f;

    [Template("00000020000000000000000000000000")]
    private static void Shell(ProjectileBehaviour shot) => shot.Flies(Shots.Shell(ShotScale));

    [Template("00000021000000000000000000000000")]
    private static void Rocket(ProjectileBehaviour shot) => shot.Flies(Shots.Rocket(ShotScale));

    [Template("00000022000000000000000000000000")]
    private static void Bullet(ProjectileBehaviour shot) => shot.Flies(Shots.Bullet(ShotScale));

    /// <summary>
    /// Flies as an icicle model, unlike the beams of abilities, which are made of lines.
    /// </summary>
    [Template("00000023000000000000000000000000")]
    private static void Beam(ProjectileBehaviour shot) => shot.Flies(Shots.Icicle(ShotScale));

    /// <summary>A shot that carries an ability.</summary>
    [Template("00000024000000000000000000000000")]
    private static void Ability(ProjectileBehaviour shot)
    {
        shot.launchAudio = "rocket";
        // 2.25 in total, half as large again as the ordinary rocket.
        shot.Flies(Shots.Rocket(ShotScale * 1.5f));
    }

    [Template("AutoBattler/Popups/Damage.prefab")]
    private static void Damage(NotificationPopupText popup) => popup.AsUnitPopup(Theme.Large, Color.White, rise: 1);

    [Template("AutoBattler/Popups/AbilityDamage.prefab")]
    private static void AbilityDamage(NotificationPopupText popup) => popup.AsUnitPopup(Theme.Heading, Gold, rise: 1.4f);

    [Template("AutoBattler/Popups/Heal.prefab")]
    private static void Heal(NotificationPopupText popup) => popup.AsUnitPopup(Theme.Large, Palette.Heal, rise: 1.2f);

    [Template("AutoBattler/Popups/Dodge.prefab")]
    private static void Dodge(DodgeEffectView view) => view.HasText(Plasma);

    [Template("AutoBattler/Popups/Block.prefab")]
    private static void Block(BlockDamageView view) => view.HasText(Color.Hex("#C9DBFF"));

    [Template("AutoBattler/Popups/Ability.prefab")]
    private static void AbilityIcon(AbilityViewBehaviour view)
    {
        // The pop starts at 0.4 and plays whenever the object is enabled, so a view that is
        // switched on again repeats it.
        view.spriteRenderer = new Image().At(Center(-96, 6).Sized(76, 76)).With(TimelinePresets.Pop(from: 0.4f).PlayOnEnable());
        view.Has(new Sign { MinScale = 1, Order = 4 }.At(0, BattlefieldUnits.HeaderHeight, 0).Has(view.spriteRenderer));
    }

    [Template("AutoBattler/Status/Burning.prefab")]
    private static void Burning(StatusEffectView view) => view.AsStatus("Burning", "ignite", height: 0.35f, scale: 1.5f);

    /// <summary>Crystals hold the vehicle.</summary>
    [Template("AutoBattler/Status/Freezing.prefab")]
    private static void Freezing(StatusEffectView view)
    {
        view.AsStatus("Freezing", "freeze", height: 0.3f, scale: 1.5f);
        // The cage belongs to the view and not to the holder that AsStatus creates, so the
        // holder's height and scale of 1.5 don't affect it.
        view.Has(Shape("Battlefield/IceCage").Outlined().Scaled(1.2f).At(0, 0.04f, 0));
    }

    /// <summary>
    /// The nested effect is called "Shield", unlike the template. AsStatus accepts this view
    /// because it is a StatusEffectView as well.
    /// </summary>
    [Template("AutoBattler/Status/ProtectionShield.prefab")]
    private static void ProtectionShield(ProtectionShieldView view) => view.AsStatus("Shield", "", height: 0.3f, scale: 1.75f);

    /// <summary>
    /// At 1.2 this effect sits much higher on the vehicle than the other states, which use 0.3 or
    /// 0.35.
    /// </summary>
    [Template("AutoBattler/Status/Stun.prefab")]
    private static void Stun(StatusEffectView view) => view.AsStatus("Stun", "stun", height: 1.2f, scale: 1.5f);

    /// <summary>
    /// Gives a shot its model, impact size and observers. The observers are listed in the field and
    /// attached to the object as the same instances, so a new one belongs in that list and With
    /// takes care of the rest.
    /// </summary>
    private static void Flies(this ProjectileBehaviour shot, Model model)
    {
        shot.impactScale = BattlefieldUnits.EffectScale;
        shot.observers = [new TransformObserverBehaviour(), new EntityDestroyObserver()];
        shot.With(shot.observers).Has(model.Outlined());
    }

    /// <summary>
    /// Serves dodged and blocked hits, whose views share the base AvertedHitView. The popup is
    /// created on the view's own object and stored before AsUnitPopup styles it.
    /// </summary>
    private static void HasText(this AvertedHitView view, Color color)
    {
        view.Object.With(view.popup = new NotificationPopupText());
        view.popup.AsUnitPopup(Theme.Large with { IsUpperCase = true }, color, rise: 0.8f);
    }

    /// <summary>A text above a unit.</summary>
    public static void AsUnitPopup(this NotificationPopupText popup, TextPreset preset, Color color, float rise)
    {
        popup.AsPopup(preset, color, side: 0, rise);
        popup.isStacked = true;
    }

    /// <summary>
    /// The effect's name selects the prefab: "Burning" nests Effects/Burning.prefab. Height and
    /// scale go to a holder between the view and the effect, so the nested prefab can keep its own
    /// transform.
    /// </summary>
    private static void AsStatus(this StatusEffectView view, string effect, AudioKey sound, float height, float scale)
    {
        var holder = new Model().Named(effect).At(0, height, 0).Scaled(scale);
        // Without keepWorld the effect keeps its local pose and takes on the holder's height and
        // scale. Keeping the world pose would cancel them out.
        Template.Nest<SceneObject>($"Effects/{effect}.prefab").SetParent(holder.Object, keepWorld: false);
        view.Has(holder).With(new SoundsPlayingOnEnable { soundKey = sound });
    }
}
