using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Map.Entities;
using Skirmish.Battle.Map.Hexes;
using Skirmish.Battle.Map.Paths;
using Skirmish.Battle.Units.Abilities;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Power;
using Skirmish.Battle.Units.Views.Effects;
using Skirmish.Data.Battles;
using Skirmish.Data.Units;
using IAbility = Skirmish.Battle.Units.Effects.IAbility;
using MovementData = Skirmish.Battle.Units.Movement.MovementData;

namespace Skirmish.Battle.Units;

/// <summary>
/// The root component of a squad or boss. Units are pooled: each spawn creates a new squad and new effects, and initializes all
/// other components again.
/// </summary>
public sealed class Unit : Component, IKilled, IMovement, IDamageable, IRaisedPower, ISourceDamage,
    IObservable<CompleteInvadeData>
{
    private static readonly UnitAdditionalParameters noAbilities = new();

    /// <summary>Used without unit parameters. The two speeds also replace parameters that are not positive.</summary>
    public float damageCoefficient = 1, fireRate = 1, speed = 1;

    public float rotateSpeed = 1;

    /// <summary>The health of one member, used without unit parameters.</summary>
    public float? health;

    public SphereCollider fightCollider = null!;
    public DamageableType damageableType = DamageableType.Unit;

    public OwnerComponent ownerComponent = null!;
    public BaseMovementComponent movement = null!;
    public BaseFighterComponent fighter = null!;
    public IInvader invader = null!;
    public PowerComponent power = null!;

    private readonly Subject<DamageData> damageData = new();
    private readonly Subject<KillData> killData = new();
    private readonly Subject<RaisePowerData> raisePowerData = new();

    private IDeathRattle? deathRattle;
    private BuffViewContainer? buffViews;
    private AbilityViewContainer? abilityViews;
    private IDisposable[] effectViews = [], disposables = [];
    private IInitializingComponent[] addOns = [];

    private ISquad squad = new Squad(0);
    private EffectsContainer<IBuff>? buffContainer;
    private IDamageReceiver[] damageReceivers = [];
    private (string OwnerId, string UnitType) lastAttacker;

    // The second group ends early, when the squad enters a building. Both are null while the unit is not spawned.
    private CompositeDisposable? compositeDisposable, invaderDisposable;

    public DamageableType Type => damageableType;
    public Owner Owner => ownerComponent.Owner;
    public bool IsAlive => compositeDisposable != null && squad.IsAlive;
    public IReadOnlyReactiveProperty<int> Power => squad.Amount;
    public IReadOnlyList<IBuff> Buffs => buffContainer?.Activated ?? [];

    public bool IsStunned => buffContainer?.Has<StunBuff>() ?? false;

    public bool CanTakeDamage
    {
        get => power.CanTakeDamage;
        set => power.CanTakeDamage = value;
    }

    public IMovement Movement => movement;
    public Hex CurrentHex => movement.CurrentHex;
    public IPassable Passable => movement.Passable;
    public bool IsPaused => movement.IsPaused;

    public IAttackPathEnumerable CurrentPath { get; private set; } = null!;
    public IReachableObstacle? Target { get; private set; }
    public string UnitType { get; private set; } = "";

    /// <summary>Counts the spawns of this object, so that a delayed action can detect that the pool has reused it.</summary>
    public int SpawnId { get; private set; }

    public void Initialize(
        int startPower, Owner owner, IAttackPathEnumerable path,
        UnitParameters? parameters, UnitAdditionalParameters? abilities, string unitType)
    {
        Dispose();
        invaderDisposable = [];
        compositeDisposable = [invaderDisposable];
        (CurrentPath, Target, UnitType, lastAttacker, CanTakeDamage) = (path, path.Current.To, unitType, ("", ""), true);
        SpawnId++;
        Object.Name = $"{owner.Id}:{Object.GetHashCode()}";
        ownerComponent.Initialize(owner);

        abilities ??= noAbilities;
        squad = Squad.Create(startPower, parameters == null ? health : parameters.Health?.Value);
        var buffs = buffContainer = CreateBuffs(abilities).AddTo(invaderDisposable);
        CreateAbilities(abilities).AddTo(invaderDisposable);
        foreach (var view in effectViews) invaderDisposable.Add(view);
        CreateDamageReceivers(buffs, invaderDisposable);
        InitializeComponents(parameters, abilities, buffs);
        SubscribeToComponents(compositeDisposable);
        if (!squad.IsAlive) Die();
    }

    /// <summary>Changes the unit's owner.</summary>
    public void Initialize(Owner newOwner) => ownerComponent.Initialize(newOwner);

    public void Initialize(MovementData data) => movement.Initialize(data);
    public void Pause() => movement.Pause();
    public void Resume() => movement.Resume();

    public void TakeDamage(IDamage? damage, ISourceDamage? source)
    {
        if (damage == null || source == null || !IsAlive || !CanTakeDamage) return;
        lastAttacker = (source.Owner.Id, (source as Component)?.GetComponent<Unit>()?.UnitType ?? "");
        foreach (var receiver in damageReceivers)
        {
            if (!receiver.IsApply(damage)) continue;
            receiver.TakeDamage(squad, damage, source);
            return;
        }
    }

    public void Raise(int value)
    {
        if (IsAlive && CanTakeDamage) squad.Heal(value);
    }

    public void ActivateBuff(IBuff buff)
    {
        if (invaderDisposable is { IsDisposed: false }) buffContainer!.ActivateEffect(buff);
    }

    /// <summary>Ignores a buff that is not active, such as one from an earlier spawn.</summary>
    public void DeactivateBuff(IBuff buff)
    {
        if (Buffs.Contains(buff)) buffContainer!.DeactivateEffect(buff);
    }

    public IDisposable Subscribe(IObserver<DamageData> observer) => damageData.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => killData.Subscribe(observer);
    public IDisposable Subscribe(IObserver<RaisePowerData> observer) => raisePowerData.Subscribe(observer);
    public IDisposable Subscribe(IObserver<CompleteInvadeData> observer) => invader.Subscribe(observer);

    /// <summary>Ends the spawn. The object stays on the map until a view or the factory deactivates it.</summary>
    public void Dispose()
    {
        if (compositeDisposable is not { } spawn) return;
        (compositeDisposable, invaderDisposable) = (null, null);
        foreach (var addOn in addOns) addOn.Dispose();
        fighter.Dispose();
        spawn.Dispose();
        foreach (var component in disposables) component.Dispose();
    }

    protected override void OnCreated()
    {
        deathRattle = GetComponent<IDeathRattle>();
        (buffViews, abilityViews) = (Object.FindInChildren<BuffViewContainer>(), Object.FindInChildren<AbilityViewContainer>());
        IDisposable?[] views =
            [buffViews, abilityViews, Object.FindInChildren<ParticleContainer>(), Object.FindInChildren<IconContainer>()];
        effectViews = [.. views.OfType<IDisposable>()];
        addOns = [.. Object.GetComponents<IInitializingComponent>()];
        disposables = [.. Object.GetComponents<IDisposable>().Except([this, fighter, .. addOns, .. effectViews])];
    }

    protected override void OnDisabled() => Dispose();

    // The dodge comes first, so that a dodged hit does not use up the shield.
    private EffectsContainer<IBuff> CreateBuffs(UnitAdditionalParameters abilities)
    {
        var buffs = new EffectsContainer<IBuff>();
        buffViews?.Initialize(buffs);
        buffs.ActivateEffect(new MissBuff(abilities.Dodge?.Chance ?? 0));
        if (abilities.ProtectionShield is { } shield) buffs.ActivateEffect(new ShieldBuff(shield.CountAttacks));
        return buffs;
    }

    private EffectsContainer<IAbility> CreateAbilities(UnitAdditionalParameters records)
    {
        var (abilities, standardFighter) = (new EffectsContainer<IAbility>(), fighter as FighterComponent);
        abilityViews?.Initialize(abilities);
        if (records.Stun is { } stun && standardFighter != null) abilities.ActivateEffect(new StunAbility(stun, standardFighter));
        if (records.Reinforcement is { } reinforcement) abilities.ActivateEffect(new ReinforcementAbility(reinforcement, squad));
        if (records.Vampirism is { } vampirism && standardFighter != null)
            abilities.ActivateEffect(new VampirismAbility(vampirism, standardFighter, squad));
        if (records.EnergyWave is { } wave) abilities.ActivateEffect(new EnergyWaveAbility(wave, this));
        return abilities;
    }

    private void CreateDamageReceivers(EffectsContainer<IBuff> buffs, CompositeDisposable lifetime)
    {
        var temporary = new TemporaryDamageReceiver().AddTo(lifetime);
        damageReceivers = [temporary, new AnyDamageReceiver(buffs.Activated)];
        power.Initialize(squad, buffs, temporary, temporary);
        temporary.Subscribe<StartReceiveDamage>(start =>
        {
            if (start.Damage is IBuff buff) ActivateBuff(buff);
        });
    }

    private void InitializeComponents(
        UnitParameters? parameters, UnitAdditionalParameters abilities, EffectsContainer<IBuff> buffs)
    {
        var startSpeed = parameters is { MovementSpeed.Value: > 0 } ? parameters.MovementSpeed.Value : speed;
        var cooldown = parameters is { AttackSpeed.Value: > 0 } ? 1 / parameters.AttackSpeed.Value : fireRate;
        var fighterData = new FighterData(
            parameters?.DamageCoefficient.Value ?? damageCoefficient, cooldown, abilities.DoubleStrike, abilities.CriticalStrike,
            abilities.BurningStrike, abilities.FreezingStrike, abilities.MultiStrike, abilities.ExplosiveStrike,
            abilities.Suppression);

        invader.Initialize(CurrentPath.Current, squad, buffs);
        movement.Initialize(new MovementData(startSpeed, rotateSpeed, CurrentPath, abilities.Accelerator));
        fighter.Initialize(fighterData, squad, buffs);
        deathRattle?.Initialize(abilities.LastStrike);
        if (parameters != null) fightCollider.Radius = Math.Max(parameters.AttackRange.Value, 0);
        foreach (var addOn in addOns) addOn.Initialize();
    }

    private void SubscribeToComponents(CompositeDisposable spawn)
    {
        squad.Subscribe<KillData>(_ => OnKilled()).AddTo(spawn);
        squad.Subscribe(damageData).AddTo(spawn);
        squad.Subscribe(raisePowerData).AddTo(spawn);
        invader.Subscribe<StartInvadeData>(_ => OnInvasionStarted()).AddTo(spawn);
        invader.Subscribe<CompleteInvadeData>(_ => Dispose()).AddTo(spawn);
    }

    private void OnInvasionStarted()
    {
        CanTakeDamage = false;
        fighter.Dispose();
        invaderDisposable?.Dispose();
    }

    private void OnKilled()
    {
        killData.OnNext(new KillData(lastAttacker.OwnerId, Owner.Id, lastAttacker.UnitType, UnitType));
        Die();
    }

    private void Die()
    {
        deathRattle?.Death(new KillData());
        Dispose();
    }
}
