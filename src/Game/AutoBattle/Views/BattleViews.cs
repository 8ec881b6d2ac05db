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

    private readonly Dictionary<UnitWrapper, UnitBehaviour> units = [];
    private GlobalAudioBuilder hitSound = null!;
    private EcsManager? battle;
    private SceneObject container = null!;
    private SpriteAtlas abilityIcons = null!;
    private int popupCount;
    private bool isStarted;

    /// <summary>Follows a battle until the result is disposed, which removes all its views.</summary>
    public IDisposable Show(EcsManager shown)
    {
        (battle, container) = (shown, new SceneObject("Battle"));
        container.SetParent(Object);
        return new CompositeDisposable(shown.Events.Subscribe(Show), Disposable.Create(Clear));
    }

    /// <summary>The unit must have been on the field for a frame.</summary>
    public UnitBehaviour GetView(UnitWrapper unit) => units[unit];

    /// <summary>Marks the unit under the pointer; null for none.</summary>
    public void Hover(UnitWrapper? hovered)
    {
        foreach (var (unit, view) in units) view.IsHovered = unit == hovered;
    }

    /// <summary>Creates the view of a unit that is not in the battle. The caller destroys it.</summary>
    public UnitBehaviour CreateView(UpgradedUnitData unit, int group) =>
        CreateView(new EcsManager(seed: 0, Host.Current.Log).CreateUnit(unit, group, Vector3.Zero));

    /// <summary>No unit may be added from now on.</summary>
    public void StartBattle()
    {
        UpdateUnits();
        isStarted = true;
        foreach (var unit in units.Values) unit.StartBattle();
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
        foreach (var (unit, view) in units)
        {
            if (battle!.Units.Contains(unit)) continue;
            units.Remove(unit);
            view.Object.Destroy();
        }
        foreach (var unit in battle!.Units)
        {
            if (units.ContainsKey(unit)) continue;
            ShowConstantEffects(units[unit] = CreateView(unit));
        }
    }

    private UnitBehaviour CreateView(UnitWrapper unit)
    {
        var view = createUnit(unit);
        view.Initialize(unit);
        view.Object.SetParent(container);
        return view;
    }

    private void ShowConstantEffects(UnitBehaviour unit)
    {
        foreach (var part in unit.Unit.Abilities.SelectMany(ability => ability.Ability.Abilities))
            foreach (var effect in part.ConstantEffects)
                if (effect.ApplyType == ApplyViewEffectType.Once) ShowAbility(effect, part, unit, unit, isConstant: true);
    }

    private void Clear()
    {
        (battle, isStarted) = (null, false);
        units.Clear();
        container.Destroy();
    }

    private void Show(BattleEvent change)
    {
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
                ShowAbility(change.ViewEffect!, change.Ability!, units[change.Source ?? change.Target], target);
                break;
        }
    }

    private void Fire(BattleEvent change)
    {
        if (change.Source is not { } source) return;
        var shot = change.Ability == null ? shots[source.Unit.UnitType] : abilityShot;
        shot.Sound.Play();
        units[source].recoil.Play();
        EffectPool.Play(muzzleFlash, units[source].muzzle.Transform.Position, effectScale);
        Rent(shot.Template)?.Launch(battle!, change.Projectile);
    }

    private void ShowAbility(
        ViewEffect effect, InternalAbility ability, UnitBehaviour source, UnitBehaviour target, bool isConstant = false)
    {
        var key = effect.Reference.ToString();
        if (Host.Current.Assets.TryGet<BaseAbilityView>(key, out var template))
            Rent(template)?.Render(source, target, ability, isConstant);
        else
            Host.Current.Log.Error($"An ability of {source.Id} has the unknown view {key}.");
    }

    private void Popup(NotificationPopupText template, UnitBehaviour unit, string text) =>
        Rent(template)?.Initialize(text, unit.header.Transform, drifts[popupCount++ % drifts.Length]);

    // The instances of a battle are children of its container, so that none outlives it.
    private T? Rent<T>(T template) where T : Component
    {
        var instance = EffectPool.Rent(template);
        if (instance != null && instance.Object.Parent != container) instance.Object.SetParent(container);
        return instance;
    }

    private static string Format(string format, float value) =>
        string.Format(CultureInfo.InvariantCulture, format, Math.Max(MathF.Round(value), 1));
}
