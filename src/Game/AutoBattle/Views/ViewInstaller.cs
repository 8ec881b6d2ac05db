using Skirmish.AutoBattle.Views.Systems;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views;

/// <summary>Creates the systems that show the events of a battle.</summary>
public sealed class ViewInstaller
{
    /// <summary>The shot that carries an ability.</summary>
    public required ProjectileBehaviour AbilityShot { get; init; }

    public required AudioKey AbilityShotAudio { get; init; }
    public required NotificationPopupText DamageText { get; init; }
    public required NotificationPopupText AbilityDamageText { get; init; }
    public required NotificationPopupText HealText { get; init; }
    public required DodgeEffectView DodgeEffectTemplate { get; init; }
    public required BlockDamageView BlockDamageTemplate { get; init; }

    internal BattleViewSystem[] Install(UnitsContainer units) =>
    [
        new DamageViewSystem(units, DamageText, AbilityDamageText), new HealViewSystem(units, HealText),
        new DodgeViewSystem(units, DodgeEffectTemplate), new BlockDamageViewSystem(units, BlockDamageTemplate),
        new HitAudioSystem(units), new EntityActionSystem(units, new AudioEntityAction(AudioPlace.Attack)),
        new AttackAnimationSystem(units), new AttackEffectSystem(units),
        new ProjectileViewSystem(units, AbilityShot, AbilityShotAudio),
        new AbilityViewSystem(units, Host.Current.Assets.Get<SpriteAtlas>("AutoBattlerAbilityIcons")),
    ];
}
