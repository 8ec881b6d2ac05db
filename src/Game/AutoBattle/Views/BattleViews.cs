using System.Globalization;
using System.Reactive.Disposables;
using Skirmish.AutoBattle.Simulation;
using Skirmish.AutoBattle.Simulation.Abilities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Notifications;
using Skirmish.Data;
using Skirmish.Data.Units;
using Skirmish.Framework.Audio;
using Skirmish.Publisher;

namespace Skirmish.AutoBattle.Views;

/// <param name="Sound">Played for each shot.</param>
public sealed record BattleShot(BattleProjectile Template, AudioKey Sound);

/// <summary>Shows the units of a battle and what happens to them.</summary>
public sealed class BattleViews : Component
{
    // Successive texts fan out, so that they stay readable.
    private static readonly float[] drifts = [0, 0.7f, -0.7f];

    /// <summary>Creates the vehicle of a unit and its views.</summary>
    public Func<UnitWrapper, UnitBehaviour> createUnit = null!;

    public IReadOnlyDictionary<UnitType, BattleShot> shots = null!;
    public BattleShot abilityShot = null!;
    public Particles muzzleFlash = EffectPool.Template("Muzzle");
    public AudioKey hitAudio = "hit";
    public float effectScale = 1;
    public NotificationPopupText damageText = null!, abilityDamageText = null!, healText = null!, dodgeText = null!,
        blockText = null!;

    private GlobalAudioBuilder hitSound = null!;
    private EcsManager? battle;
    private AbilityViewPool abilityViews = null!;
    private SpriteAtlas abilityIcons = null!;
    private int popupCount;
    private bool isStarted;

    /// <summary>The units of the current battle.</summary>
    public UnitsContainer UnitsContainer { get; private set; } = null!;

    /// <summary>Follows a battle until the result is disposed, which removes all its views.</summary>
    public IDisposable Show(EcsManager shown)
    {
        (battle, UnitsContainer) = (shown, new UnitsContainer(shown, Object, createUnit));
        abilityViews = new AbilityViewPool(UnitsContainer);
        return new CompositeDisposable(shown.Events.Subscribe(Show), Disposable.Create(Clear));
    }

    /// <summary>No unit may be added from now on.</summary>
    public void StartBattle()
    {
        UpdateUnits();
        isStarted = true;
        foreach (var unit in UnitsContainer.Units.Values) unit.StartBattle();
    }

    protected override void OnCreated()
    {
        abilityIcons = Host.Current.Assets.Get<SpriteAtlas>("AutoBattlerAbilityIcons");
        // One request, which does not start again while it plays: simultaneous hits sound once.
        hitSound = new GlobalAudioBuilder(hitAudio);
    }

    protected override void OnUpdate()
    {
        if (battle != null && !isStarted) UpdateUnits();
    }

    private void UpdateUnits()
    {
        foreach (var unit in UnitsContainer.Refresh()) abilityViews.ApplyConstantViewEffect(unit);
    }

    private void Clear()
    {
        (battle, isStarted) = (null, false);
        UnitsContainer.UnloadUnits();
    }

    private void Show(BattleEvent change)
    {
        var units = UnitsContainer.Units;
        var target = units[change.Target];
        switch (change.Type)
        {
            case BattleEventType.Hit:
                target.React(new DamageData((int)-MathF.Ceiling(change.Value), new ConcreteDamage((int)change.Value)));
                // Area damage and burning have sounds of their own.
                if (!change.IsAbility) hitSound.Play();
                Popup(change.IsAbility ? abilityDamageText : damageText, target, Format("-{0}", change.Value));
                break;
            case BattleEventType.Heal:
                Popup(healText, target, Format("+{0}", change.Value));
                break;
            case BattleEventType.Dodge:
                target.React(new DamageData(0, new MissDamage()));
                Popup(dodgeText, target, TarnWrapper.LocalizationManager.GetLocalizedString("auto_battler_dodge"));
                break;
            case BattleEventType.Block:
                target.React(new DamageData(0, new BlockDamage()));
                Popup(blockText, target, TarnWrapper.LocalizationManager.GetLocalizedString("notification_block_damage"));
                break;
            case BattleEventType.Death:
                target.Die();
                break;
            case BattleEventType.ProjectileFired:
                Fire(change);
                break;
            case BattleEventType.AbilityUsed when change.AbilityWrapper is { } used:
                target.abilityIcon.Render(abilityIcons[used.IconId], used.Ability.AbilityType == AbilityType.Active);
                break;
            case BattleEventType.AbilityView:
                abilityViews.Show(change.ViewEffect!, change.Ability!, units[change.Source ?? change.Target], target);
                break;
        }
    }

    private void Fire(BattleEvent change)
    {
        if (change.Source is not { } source) return;
        var shot = change.Ability == null ? shots[source.Unit.UnitType] : abilityShot;
        shot.Sound.Play();
        var shooter = UnitsContainer.Units[source];
        shooter.recoil.Play();
        EffectPool.Play(muzzleFlash, shooter.muzzle.Transform.Position, effectScale);
        UnitsContainer.Rent(shot.Template)?.Launch(battle!, change.Projectile);
    }

    private void Popup(NotificationPopupText template, UnitBehaviour unit, string text) =>
        UnitsContainer.Rent(template)?.Initialize(text, unit.header.Transform, drifts[popupCount++ % drifts.Length]);

    private static string Format(string format, float value) =>
        string.Format(CultureInfo.InvariantCulture, format, Math.Max(MathF.Round(value), 1));
}
