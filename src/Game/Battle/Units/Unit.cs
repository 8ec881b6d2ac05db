/*
 * Joins a squad with its movement, fighter, invader and power components, and runs one spawn at a
 * time. Initialize ends a spawn that is still running, then sets up the squad, the buffs and
 * abilities, and last the components that use them. TakeDamage passes a hit to one receiver, which
 * gets the squad to act on; when the squad reports a kill, OnKilled publishes it and calls Die. A
 * starting invasion ends the fight and the effects early. A completed invasion, a death or the
 * disabling of the object ends the spawn through Dispose.
 */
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
/// The root component of a squad or boss. Units are pooled: each spawn initializes all components again. They subscribe to each
/// other only once and ignore events while the unit is not spawned.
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

    private readonly EffectsContainer<IBuff> buffs = new();
    private readonly EffectsContainer<IAbility> abilities = new();
    private readonly TemporaryDamageReceiver temporaryDamage = new();
    /// <summary>
    /// The order matters, because TakeDamage stops at the first receiver that accepts the damage.
    /// </summary>
    private readonly IDamageReceiver[] damageReceivers;

    private IDeathRattle? deathRattle;
    private IDisposable[] effectViews = [], disposables = [];
    private IInitializingComponent[] addOns = [];
    /// <summary>
    /// An empty squad until the first spawn, so that Dispose, IsAlive and OnCreated never meet
    /// null.
    /// </summary>
    private Squad squad = new(0);
    private (string OwnerId, string UnitType) lastAttacker;

    // The effects end early, when the squad enters a building.
    private bool isSpawned, hasEffects;

    public Unit() => damageReceivers = [temporaryDamage, new AnyDamageReceiver(buffs.Activated)];

    public DamageableType Type => damageableType;
    public Owner Owner => ownerComponent.Owner;
    public bool IsAlive => isSpawned && squad.IsAlive;
    public IReadOnlyReactiveProperty<int> Power => squad.Amount;
    public IReadOnlyList<IBuff> Buffs => buffs.Activated;
    public bool IsStunned => buffs.Has<StunBuff>();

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
        UnitParameters? parameters, UnitAdditionalParameters? records, string unitType)
    {
        // Ends a spawn that is still running, so its effects do not reach the new one. It does
        // nothing otherwise.
        Dispose();
        isSpawned = hasEffects = true;
        CurrentPath = path;
        Target = path.Current.To;
        UnitType = unitType;
        lastAttacker = ("", "");
        CanTakeDamage = true;
        // Must run before the owner component is initialized, because Owner still returns the
        // previous owner here. The increment yields the old value, so the first spawn compares 0
        // and leaves SpawnId at 1.
        if (SpawnId++ == 0 || owner != Owner) Object.Name = $"{owner.Id}:{Object.GetHashCode()}";
        ownerComponent.Initialize(owner);

        records ??= noAbilities;
        // The squad comes first, because abilities, power, invader and fighter all receive it.
        // Parameters without a health value pass null, not the health field.
        InitializeSquad(startPower, parameters == null ? health : parameters.Health?.Value);
        ActivateBuffs(records);
        ActivateAbilities(records);
        power.Initialize(squad, buffs, temporaryDamage, temporaryDamage);
        InitializeComponents(parameters, records);
        // Checked last, so that Dispose ends components that are fully initialized. This path
        // publishes no KillData of its own.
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
        // Noted before the damage is applied, because OnKilled reads it if this hit kills the
        // squad. A source outside a unit leaves the type empty.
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
        // An invading squad can no longer be raised, because the start of the invasion clears
        // CanTakeDamage.
        if (IsAlive && CanTakeDamage) squad.Heal(value);
    }

    public void ActivateBuff(IBuff buff)
    {
        // Refuses buffs between spawns and after an invasion has started, when nothing would end
        // them before the next spawn.
        if (hasEffects) buffs.ActivateEffect(buff);
    }

    /// <summary>Ignores a buff that is not active, such as one from an earlier spawn.</summary>
    public void DeactivateBuff(IBuff buff)
    {
        if (Buffs.Contains(buff)) buffs.DeactivateEffect(buff);
    }

    public IDisposable Subscribe(IObserver<DamageData> observer) => damageData.Subscribe(observer);
    public IDisposable Subscribe(IObserver<KillData> observer) => killData.Subscribe(observer);
    public IDisposable Subscribe(IObserver<RaisePowerData> observer) => raisePowerData.Subscribe(observer);
    public IDisposable Subscribe(IObserver<CompleteInvadeData> observer) => invader.Subscribe(observer);

    /// <summary>Ends the spawn. The object stays on the map until a view or the factory deactivates it.</summary>
    public void Dispose()
    {
        // Several paths lead here for one spawn, such as a death and then the disabling of the
        // object. Only the first does the work.
        if (!isSpawned) return;
        // Cleared before the components are disposed, so that a kill reported meanwhile is ignored
        // by OnKilled.
        isSpawned = false;
        foreach (var addOn in addOns) addOn.Dispose();
        fighter.Dispose();
        EndEffects();
        foreach (var component in disposables) component.Dispose();
    }

    protected override void OnCreated()
    {
        deathRattle = GetComponent<IDeathRattle>();
        var (buffViews, abilityViews) =
            (Object.FindInChildren<BuffViewContainer>(), Object.FindInChildren<AbilityViewContainer>());
        buffViews?.Initialize(buffs);
        abilityViews?.Initialize(abilities);
        IDisposable?[] views = [Object.FindInChildren<ParticleContainer>(), Object.FindInChildren<IconContainer>()];
        effectViews = [.. views.OfType<IDisposable>()];
        addOns = [.. Object.GetComponents<IInitializingComponent>()];
        // Left out of the general list: this unit itself, the fighter, add-ons and effect views
        // that Dispose and EndEffects handle by name, and the two view containers, which are
        // initialized only once, here.
        IDisposable?[] others = [this, fighter, buffViews, abilityViews, .. addOns, .. effectViews];
        disposables = [.. Object.GetComponents<IDisposable>().Except(others.OfType<IDisposable>())];

        // Damage that is also a buff takes effect on the unit as a buff when its receipt starts.
        temporaryDamage.Subscribe<StartReceiveDamage>(start =>
        {
            if (start.Damage is IBuff buff) ActivateBuff(buff);
        });
        invader.Subscribe<StartInvadeData>(_ => OnInvasionStarted());
        invader.Subscribe<CompleteInvadeData>(_ => Dispose());
        // Covers the squad from the field initializer. InitializeSquad subscribes only to squads
        // that it creates later.
        SubscribeToSquad();
    }

    protected override void OnDisabled() => Dispose();

    private void InitializeSquad(int startPower, float? memberHealth)
    {
        // A squad that can be reset keeps its subscriptions. Subscribing again would report each
        // kill and hit twice.
        if (squad.TryReset(startPower, memberHealth)) return;
        squad = Squad.Create(startPower, memberHealth);
        SubscribeToSquad();
    }

    private void SubscribeToSquad()
    {
        squad.Subscribe<KillData>(_ => OnKilled());
        squad.Subscribe(damageData);
        squad.Subscribe(raisePowerData);
    }

    // The dodge comes first, so that a dodged hit does not use up the shield.
    private void ActivateBuffs(UnitAdditionalParameters records)
    {
        buffs.ActivateEffect(new MissBuff(records.Dodge?.Chance ?? 0));
        if (records.ProtectionShield is { } shield) buffs.ActivateEffect(new ShieldBuff(shield.CountAttacks));
    }

    private void ActivateAbilities(UnitAdditionalParameters records)
    {
        // Stun and vampirism need a FighterComponent, so a unit with another kind of fighter goes
        // without them.
        var standardFighter = fighter as FighterComponent;
        if (records.Stun is { } stun && standardFighter != null) abilities.ActivateEffect(new StunAbility(stun, standardFighter));
        if (records.Reinforcement is { } reinforcement) abilities.ActivateEffect(new ReinforcementAbility(reinforcement, squad));
        if (records.Vampirism is { } vampirism && standardFighter != null)
            abilities.ActivateEffect(new VampirismAbility(vampirism, standardFighter, squad));
        if (records.EnergyWave is { } wave) abilities.ActivateEffect(new EnergyWaveAbility(wave, this));
    }

    private void InitializeComponents(UnitParameters? parameters, UnitAdditionalParameters records)
    {
        var startSpeed = parameters is { MovementSpeed.Value: > 0 } ? parameters.MovementSpeed.Value : speed;
        // Attack speed is a rate and fireRate already a cooldown: an attack speed of 4 gives a
        // cooldown of 0.25, while a fireRate of 4 stays 4.
        var cooldown = parameters is { AttackSpeed.Value: > 0 } ? 1 / parameters.AttackSpeed.Value : fireRate;
        var fighterData = new FighterData(
            parameters?.DamageCoefficient.Value ?? damageCoefficient, cooldown, records.DoubleStrike, records.CriticalStrike,
            records.BurningStrike, records.FreezingStrike, records.MultiStrike, records.ExplosiveStrike, records.Suppression);

        invader.Initialize(CurrentPath.Current, squad, buffs);
        movement.Initialize(new MovementData(startSpeed, rotateSpeed, CurrentPath, records.Accelerator));
        fighter.Initialize(fighterData, squad, buffs);
        deathRattle?.Initialize(records.LastStrike);
        if (parameters != null) fightCollider.Radius = Math.Max(parameters.AttackRange.Value, 0);
        foreach (var addOn in addOns) addOn.Initialize();
    }

    private void EndEffects()
    {
        // Runs once per spawn, either when the invasion starts or, without one, in Dispose.
        if (!hasEffects) return;
        hasEffects = false;
        buffs.Dispose();
        abilities.Dispose();
        foreach (var view in effectViews) view.Dispose();
        temporaryDamage.Dispose();
    }

    private void OnInvasionStarted()
    {
        // The unit stays spawned until the invasion completes, but ignores hits from now on.
        // Dispose will call the fighter's Dispose a second time, so that must tolerate repetition.
        CanTakeDamage = false;
        fighter.Dispose();
        EndEffects();
    }

    private void OnKilled()
    {
        if (!isSpawned) return;
        // Sent before Die, while the unit still counts as spawned. The attacker's fields are empty
        // if no hit was accepted in this spawn.
        killData.OnNext(new KillData(lastAttacker.OwnerId, Owner.Id, lastAttacker.UnitType, UnitType));
        Die();
    }

    private void Die()
    {
        // The death rattle must come before Dispose, which ends the components and effects.
        deathRattle?.Death(new KillData());
        Dispose();
    }
}
