using Skirmish.AutoBattle.Views;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Framework.Audio;
using Skirmish.Templates.Battle.Vfx;
using Skirmish.Templates.Kit.Style;
using static Skirmish.Templates.Models.Shapes;
using static Skirmish.Templates.Palette;

namespace Skirmish.Templates.AutoBattle;

/// <summary>Shots, popups and states on the battlefield. Its vehicles are larger than squads, and so are its effects.</summary>
internal static class BattlefieldEffects
{
    private const float ShotScale = 1.5f;

    [Template("AutoBattler/Shots/Shell.prefab")]
    private static void Shell(ProjectileBehaviour shot) => shot.Flies(Shots.Shell(ShotScale));

    [Template("AutoBattler/Shots/Rocket.prefab")]
    private static void Rocket(ProjectileBehaviour shot) => shot.Flies(Shots.Rocket(ShotScale));

    [Template("AutoBattler/Shots/Bullet.prefab")]
    private static void Bullet(ProjectileBehaviour shot) => shot.Flies(Shots.Bullet(ShotScale));

    [Template("AutoBattler/Shots/Beam.prefab")]
    private static void Beam(ProjectileBehaviour shot) => shot.Flies(Shots.Icicle(ShotScale));

    /// <summary>A shot that carries an ability.</summary>
    [Template("AutoBattler/Shots/Ability.prefab")]
    private static void Ability(ProjectileBehaviour shot) => shot.Flies(Shots.Rocket(ShotScale * 1.5f));

    [Template("AutoBattler/Popups/Damage.prefab")]
    private static void Damage(NotificationPopupText popup) => popup.AsPopup(Theme.Large, Color.White, side: 0, rise: 1);

    [Template("AutoBattler/Popups/AbilityDamage.prefab")]
    private static void AbilityDamage(NotificationPopupText popup) => popup.AsPopup(Theme.Heading, Gold, side: 0, rise: 1.4f);

    [Template("AutoBattler/Popups/Heal.prefab")]
    private static void Heal(NotificationPopupText popup) => popup.AsPopup(Theme.Large, Palette.Heal, side: 0, rise: 1.2f);

    [Template("AutoBattler/Popups/Dodge.prefab")]
    private static void Dodge(DodgeEffectView view) => view.HasText(Plasma);

    [Template("AutoBattler/Popups/Block.prefab")]
    private static void Block(BlockDamageView view) => view.HasText(Color.Hex("#C9DBFF"));

    [Template("AutoBattler/Status/Burning.prefab")]
    private static void Burning(SceneObject unit) => unit.AsStatus("Burning", "ignite", height: 0.35f, scale: 1.5f);

    /// <summary>Crystals hold the vehicle.</summary>
    [Template("AutoBattler/Status/Freezing.prefab")]
    private static void Freezing(SceneObject unit)
    {
        unit.AsStatus("Freezing", "freeze", height: 0.3f, scale: 1.5f);
        unit.Has(Shape("Battlefield/IceCage").Outlined().Scaled(1.2f).At(0, 0.04f, 0));
    }

    [Template("AutoBattler/Status/ProtectionShield.prefab")]
    private static void ProtectionShield(SceneObject unit) => unit.AsStatus("Shield", "", height: 0.3f, scale: 1.75f);

    [Template("AutoBattler/Status/Stun.prefab")]
    private static void Stun(SceneObject unit) => unit.AsStatus("Stun", "stun", height: 1.2f, scale: 1.5f);

    private static void Flies(this ProjectileBehaviour shot, Model model)
    {
        shot.impactScale = BattlefieldUnits.EffectScale;
        shot.observers = [new TransformObserverBehaviour(), new EntityDestroyObserver()];
        shot.With(shot.observers).Has(model.Outlined());
    }

    private static void HasText(this AvertedHitView view, Color color)
    {
        view.Object.With(view.popup = new NotificationPopupText());
        view.popup.AsPopup(Theme.Large with { IsUpperCase = true }, color, side: 0, rise: 0.8f);
    }

    private static void AsStatus(this SceneObject unit, string effect, AudioKey sound, float height, float scale)
    {
        var holder = new Model().Named(effect).At(0, height, 0).Scaled(scale);
        Template.Nest<SceneObject>($"Effects/{effect}.prefab").SetParent(holder.Object, keepWorld: false);
        unit.Has(holder).With(new SoundsPlayingOnEnable { soundKey = sound });
    }
}
