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
    private DoubleStrike? doubleStrike;
    private CriticalStrike? criticalStrike;
    private BurningStrike? burningStrike;
    private FreezingStrike? freezingStrike;
    private IDamageable? target;
    private double lastShootTime;
    private bool isShooting, isAttackPaused;

    // Of the running series of shots. The end of a fight changes it, which ends the series.
    private int series;

    public float AttackCooldown { get; set; }
    public float DamageCoefficient { get; set; }
    public Suppression? Suppression { get; set; }

    /// <summary>The abilities that apply to all shots of the current series.</summary>
    protected Strikes SeriesStrikes { get; private set; }

    public override void Initialize(FighterData data, ISquad squad, EffectsContainer<IBuff> buffs)
    {
        base.Initialize(data, squad, buffs);
        AttackCooldown = data.AttackSpeed;
        DamageCoefficient = data.StartDamageCoefficient;
        Suppression = data.Suppression;
        (doubleStrike, criticalStrike) = (data.DoubleStrike, data.CriticalStrike);
        (burningStrike, freezingStrike) = (data.BurningStrike, data.FreezingStrike);
        target = null;
        isShooting = false;
        isAttackPaused = false;
        lastShootTime = double.NegativeInfinity;
        radiusCollider.EmitsStayed = true;
    }

    public bool CanAttack() => !isAttackPaused && GameTime.Now - lastShootTime > AttackCooldown;

    public void SetAttackPaused(bool isPaused) => isAttackPaused = isPaused;

    public IDisposable Subscribe(IObserver<IDamageable> observer) => onFightStart.Subscribe(observer);

    internal void DealHit(IDamageable enemy, IDamage damage)
    {
        if (!enemy.IsVulnerable()) return;
        if (squad.IsAlive) Attack(enemy, damage);
        else enemy.TakeDamage(damage, this);
    }

    public override void Dispose()
    {
        base.Dispose();
        series++;
        if (isShooting) fighterView.ResetLookingDirection();
        target = null;
        isShooting = false;
        radiusCollider.EmitsStayed = false;
    }

    protected override void OnCreated() => WatchContacts(radiusCollider, Trigger);

    protected override void OnUpdate()
    {
        // The damage of a shot fired in this frame is dealt at the end of the frame.
        if (target == null || GameTime.Delta == 0 || GameTime.Now == lastShootTime) return;
        if (!isFight || !target.IsVulnerable() || !isShooting && !IsInRange(target.Transform)) EndFight();
        else if (!isShooting && CanAttack()) Shoot(target).Forget();
    }

    /// <summary>Fires one shot. A critical hit neither burns nor freezes.</summary>
    protected virtual async Task ShootInternal(IDamageable enemy)
    {
        if (!await fighterView.Shoot(enemy.Transform) || !enemy.IsVulnerable()) return;
        var damage = BaseDamage();
        var isCritical = Roll(criticalStrike?.Chance);
        var isBurning = Roll(burningStrike?.Chance);
        var isFreezing = Roll(freezingStrike?.Chance);
        if (isCritical && criticalStrike is { } critical)
        {
            fighterView.Trace(new ShotData(enemy.Transform, SeriesStrikes | Strikes.Critical));
            Hit(enemy, new CriticalDamage(damage, critical.Multiplier));
            return;
        }

        fighterView.Trace(new ShotData(
            enemy.Transform, SeriesStrikes | (isBurning ? Strikes.Burning : 0) | (isFreezing ? Strikes.Freezing : 0)));
        if (isBurning && burningStrike is { } burning)
            Hit(enemy, new BurningDamage(burning.DamagePerTick, burning.DamagePeriod, burning.DamageTime));
        if (isFreezing && freezingStrike is { } freezing)
            Hit(enemy, new FreezingDamage(freezing.FreezeTime, freezing.SpeedCoefficient, freezing.AttackSpeedCoefficient));
        Hit(enemy, damage);
    }

    /// <summary>Deals the damage after all updates of the frame, so that both squads of a duel can shoot in it.</summary>
    protected void Hit(IDamageable enemy, IDamage damage) => FrameHits.Add(this, enemy, damage);

    protected CoefficientDamage BaseDamage() => new(squad.Amount.Value, DamageCoefficient);

    /// <summary>Always draws a number, so that an absent ability does not shift later draws.</summary>
    protected static bool Roll(float? chance) => Host.Current.Random.Chance(chance ?? 0);

    protected override void ActivateBuff(IBuff buff)
    {
        AttackCooldown += CooldownPenalty(buff);
        if (buff is StunBuff) SetAttackPaused(true);
        if (buff is FreezingDamage freezing) movementComponent.Speed -= freezing.SpeedCoefficient;
    }

    protected override void DeactivateBuff(IBuff buff)
    {
        AttackCooldown -= CooldownPenalty(buff);
        if (buff is StunBuff) SetAttackPaused(IsStunned);
        if (buff is FreezingDamage freezing) movementComponent.Speed += freezing.SpeedCoefficient;
    }

    private float CooldownPenalty(IBuff buff) => buff switch
    {
        FreezingDamage freezing => CooldownPenalty(baseAttackCooldown, freezing.AttackSpeedCoefficient),
        AttackSpeedDeBuff debuff => CooldownPenalty(baseAttackCooldown, debuff.AttackSpeedCoefficient),
        _ => 0,
    };

    private bool IsInRange(Transform other) => radiusCollider.Bounds.Contains(other.Position);

    private void Trigger(Collider other)
    {
        if (target != null || !IsInRange(other.Transform)) return;
        if (other.GetComponent<IDamageable>() is { } enemy && CanEngage(enemy)) StartFight(enemy);
    }

    // The squad shoots while it steps aside; otherwise the side with the shorter step would get free shots.
    private void StartFight(IDamageable enemy)
    {
        target = enemy;
        isFight = true;
        radiusCollider.EmitsStayed = false;
        ResumeOrStopMovement(isFighting: true);
        onFightStart.OnNext(enemy);
        movementComponent.FindEmptyAndMove(enemy.CurrentHex).Forget();
    }

    private void EndFight()
    {
        if (isShooting) lastShootTime = GameTime.Now;
        series++;
        target = null;
        isFight = false;
        isShooting = false;
        radiusCollider.EmitsStayed = true;
        fighterView.ResetLookingDirection();
        ResumeOrStopMovement(isFighting: false);
    }

    private void ResumeOrStopMovement(bool isFighting) => movementComponent.IsPaused = isFighting || !squad.IsAlive;

    /// <summary>Fires one shot, or several with the double strike, until the fight ends.</summary>
    private async Task Shoot(IDamageable enemy)
    {
        (isShooting, SeriesStrikes) = (true, Strikes.None);
        var shots = 1;
        var current = ++series;
        if (doubleStrike is { } strike && Roll(strike.Chance))
            (shots, SeriesStrikes) = (Math.Max(strike.ShootCount, 1), Strikes.Double);
        for (; shots > 0 && current == series && enemy.IsVulnerable(); shots--) await ShootInternal(enemy);
        if (current == series && enemy.IsVulnerable()) (isShooting, lastShootTime) = (false, GameTime.Now);
    }
}
