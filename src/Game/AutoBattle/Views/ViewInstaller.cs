using Skirmish.AutoBattle.Views.Systems;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data;
using Skirmish.Framework.Audio;

namespace Skirmish.AutoBattle.Views;

/// <param name="Sound">Played for each shot.</param>
public sealed record BattleShot(ProjectileBehaviour Template, AudioKey Sound);

/// <summary>Creates the systems that show the events of a battle.</summary>
public sealed class ViewInstaller
{
    public required IReadOnlyDictionary<UnitType, BattleShot> Shots { get; init; }
    public required BattleShot AbilityShot { get; init; }
    public required NotificationPopupText DamageText { get; init; }
    public required NotificationPopupText AbilityDamageText { get; init; }
    public required NotificationPopupText HealText { get; init; }
    public required DodgeEffectView DodgeEffectTemplate { get; init; }
    public required BlockDamageView BlockDamageTemplate { get; init; }
    public Particles MuzzleFlash { get; init; } = EffectPool.Template("Muzzle");
    public AudioKey HitAudio { get; init; } = "hit";
    public float EffectScale { get; init; } = 1;

    internal BattleViewSystem[] Install(UnitsContainer units) =>
    [
        new DamageViewSystem(units, DamageText, AbilityDamageText), new HealViewSystem(units, HealText),
        new DodgeViewSystem(units, DodgeEffectTemplate), new BlockDamageViewSystem(units, BlockDamageTemplate),
        new HitAudioSystem(units, HitAudio), new AttackAnimationSystem(units),
        new AttackEffectSystem(units, MuzzleFlash, EffectScale), new ProjectileViewSystem(units, Shots, AbilityShot),
        new AbilityViewSystem(units, Host.Current.Assets.Get<SpriteAtlas>("AutoBattlerAbilityIcons")),
    ];
}
