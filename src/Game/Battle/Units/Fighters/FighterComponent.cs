using System.Reactive.Subjects;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Effects;
using Skirmish.Battle.Units.Movement;
using Skirmish.Battle.Units.Power;
using Skirmish.Data.Units;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>
/// Stops the squad when an enemy comes into range and shoots at it once per cooldown until either dies or the enemy leaves the
/// range. Emits the target at the start of each fight.
/// </summary>
public class FighterComponent : BaseFighterComponent, IObservable<IDamageable>
{
    /// <summary>Its world-space bounding box is the shooting range.</summary>
    public Collider radiusCollider = null!;

    public FighterViewComponent fighterView = null!;
    public MovementComponent movementComponent = null!;

    private readonly Subject<IDamageable> onFightStart = new();
    private readonly Dictionary<FreezingDamage, float> speedLosses = [];
    private IDamageable? target;
    private double lastShootTime;
    private int shotsLeft;
    private Strikes seriesStrikes;
    private bool isAttackPaused;

    public float AttackCooldown { get; private set; }
    public float DamageCoefficient { get; private set; }
    public Suppression? Suppression => Data.Suppression;

    protected FighterData Data { get; private set; }

    public override void Initialize(FighterData data, ISquad squad, EffectsContainer<IBuff> buffs)
    {
        base.Initialize(data, squad, buffs);
        (Data, AttackCooldown, DamageCoefficient) = (data, data.AttackSpeed, data.StartDamageCoefficient);
        (target, shotsLeft, isAttackPaused, lastShootTime) = (null, 0, false, double.NegativeInfinity);
        speedLosses.Clear();
        radiusCollider.EmitsStayed = true;
    }

    public bool CanAttack() => !isAttackPaused && GameTime.Now - lastShootTime > AttackCooldown;

    public void SetAttackPaused(bool isPaused) => isAttackPaused = isPaused;

    public IDisposable Subscribe(IObserver<IDamageable> observer) => onFightStart.Subscribe(observer);

    internal void DealHit(IDamageable enemy, IDamage damage)
    {
        if (!enemy.IsVulnerable()) return;
        if (Squad.IsAlive) Attack(enemy, damage);
        else enemy.TakeDamage(damage, this);
    }

    public override void Dispose()
    {
        base.Dispose();
        (target, shotsLeft, radiusCollider.EmitsStayed) = (null, 0, false);
    }

    protected override void OnCreated() => WatchContacts(radiusCollider, OnContact);

    protected override void OnUpdate()
    {
        if (target == null || GameTime.Delta == 0) return;
        if (!IsFight || !target.IsVulnerable() || shotsLeft == 0 && !IsInRange(target.Transform)) EndFight();
        else if (shotsLeft > 0 && !fighterView.IsTurning) Fire(target);
        else if (shotsLeft == 0 && CanAttack()) StartSeries(target);
    }

    /// <summary>Called before the turn of each shot.</summary>
    protected virtual void Aim(IDamageable enemy) => fighterView.TurnTo(enemy.Transform);

    /// <summary>Fires one shot, after the turn. A critical hit neither burns nor freezes.</summary>
    protected virtual void ShootInternal(IDamageable enemy, Strikes strikes)
    {
        var damage = BaseDamage();
        var isCritical = Roll(Data.CriticalStrike?.Chance);
        var isBurning = Roll(Data.BurningStrike?.Chance);
        var isFreezing = Roll(Data.FreezingStrike?.Chance);
        if (isCritical && Data.CriticalStrike is { } critical)
        {
            fighterView.Shoot(new ShotData(enemy.Transform, strikes | Strikes.Critical));
            Hit(enemy, new CriticalDamage(damage, critical.Multiplier));
            return;
        }

        strikes |= (isBurning ? Strikes.Burning : 0) | (isFreezing ? Strikes.Freezing : 0);
        fighterView.Shoot(new ShotData(enemy.Transform, strikes));
        if (isBurning && Data.BurningStrike is { } burning)
            Hit(enemy, new BurningDamage(burning.DamagePerTick, burning.DamagePeriod, burning.DamageTime));
        if (isFreezing && Data.FreezingStrike is { } freezing)
            Hit(enemy, new FreezingDamage(freezing.FreezeTime, freezing.SpeedCoefficient, freezing.AttackSpeedCoefficient));
        Hit(enemy, damage);
    }

    /// <summary>Deals the damage after all updates of the frame, so that both squads of a duel can shoot in it.</summary>
    protected void Hit(IDamageable enemy, IDamage damage) => FrameHits.Add(this, enemy, damage);

    protected CoefficientDamage BaseDamage() => new(Squad.Amount.Value, DamageCoefficient);

    /// <summary>Always draws a number, so that an absent ability does not shift later draws.</summary>
    protected static bool Roll(float? chance) => Host.Current.Random.Chance(chance ?? 0);

    protected override void ActivateBuff(IBuff buff)
    {
        AttackCooldown += CooldownPenalty(buff);
        if (buff is StunBuff) SetAttackPaused(true);
        if (buff is not FreezingDamage freezing) return;
        speedLosses[freezing] = Math.Min(freezing.SpeedCoefficient, Math.Max(movementComponent.UnscaledSpeed, 0));
        movementComponent.UnscaledSpeed -= speedLosses[freezing];
    }

    protected override void DeactivateBuff(IBuff buff)
    {
        AttackCooldown -= CooldownPenalty(buff);
        if (buff is StunBuff) SetAttackPaused(IsStunned);
        if (buff is FreezingDamage freezing && speedLosses.Remove(freezing, out var loss))
            movementComponent.UnscaledSpeed += loss;
    }

    private float CooldownPenalty(IBuff buff) => buff switch
    {
        FreezingDamage freezing => CooldownPenalty(BaseAttackCooldown, freezing.AttackSpeedCoefficient),
        AttackSpeedDeBuff debuff => CooldownPenalty(BaseAttackCooldown, debuff.AttackSpeedCoefficient),
        _ => 0,
    };

    private bool IsInRange(Transform other) => radiusCollider.Bounds.Contains(other.Position);

    private void OnContact(Collider other)
    {
        if (target != null || !IsInRange(other.Transform)) return;
        if (other.GetComponent<IDamageable>() is { } enemy && CanEngage(enemy)) StartFight(enemy);
    }

    // The squad shoots while it steps aside; otherwise the side with the shorter step would get free shots.
    private void StartFight(IDamageable enemy)
    {
        (target, IsFight, radiusCollider.EmitsStayed) = (enemy, true, false);
        movementComponent.Pause();
        onFightStart.OnNext(enemy);
        movementComponent.FindEmptyAndMove(enemy.CurrentHex);
    }

    private void EndFight()
    {
        if (shotsLeft > 0) lastShootTime = GameTime.Now;
        (target, IsFight, shotsLeft, radiusCollider.EmitsStayed) = (null, false, 0, true);
        fighterView.ResetLookingDirection();
        if (Squad.IsAlive) movementComponent.Resume();
    }

    private void StartSeries(IDamageable enemy)
    {
        (shotsLeft, seriesStrikes) = Data.DoubleStrike is { } series && Roll(series.Chance)
            ? (Math.Max(series.ShootCount, 1), Strikes.Double)
            : (1, Strikes.None);
        Aim(enemy);
    }

    private void Fire(IDamageable enemy)
    {
        shotsLeft--;
        ShootInternal(enemy, seriesStrikes);

        // The hit can dispose this fighter, if the enemy explodes as it dies.
        if (shotsLeft > 0) Aim(enemy);
        else lastShootTime = GameTime.Now;
    }
}
