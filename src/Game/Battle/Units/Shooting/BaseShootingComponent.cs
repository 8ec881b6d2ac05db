/*
 * Finds targets in range and fires at them. The range collider's events keep triggeredTargets;
 * OnUpdate filters that list into candidates, shootingPriority orders them, and the first goes to
 * the subclass's TryAttack. A subclass can make a projectile with CreateBullet and send it off
 * with Launch; an area projectile comes back through Attack to deal its damage. ShootingCondition
 * must be set before the component is enabled, and the parameterless Initialize starts the
 * shooting.
 */
using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Data.Battles;
using Skirmish.Framework.Audio;
using Skirmish.Framework.Haptics;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>Base of towers and drones: tracks the targets in range and chooses one of them every frame.</summary>
public abstract class BaseShootingComponent : Component, IFighter, IObservable<TargetFoundData>, IObservable<AllTargetsLostData>
{
    public SphereCollider radiusCollider = null!;
    public RadiusView? radiusView;
    public ProjectileBehaviour bulletPrefab = null!;
    public IDamageProvider damageProvider = null!;
    public IShootingPriority shootingPriority = null!;
    public IAttackRule attackRule = null!;
    public float damageCoefficient = 1;
    public bool isNeutralShootingEnabled = true, isResettingOnOwnerChange = true;
    public AudioKey shootAudio;
    public HapticPreset shootHaptic = HapticPreset.None;

    private readonly Subject<TargetFoundData> onTargetFound = new();
    private readonly Subject<AllTargetsLostData> onAllTargetsLost = new();

    // Kept with the collider, because the target cannot be looked up from a destroyed collider.
    private readonly List<(Collider Collider, IDamageable Target)> triggeredTargets = [];
    private readonly List<IDamageable?> candidates = [];
    private IOwner owner = null!;
    private Owner previousOwner;

    public IShootingCondition ShootingCondition { get; set; } = null!;
    public bool IsAttackingEnabled { get; set; } = true;
    public Owner Owner => owner.Owner;

    /// <summary>True between <see cref="Initialize()"/> and <see cref="Dispose"/>.</summary>
    protected bool IsShooting { get; private set; }

    /// <summary>The target being aimed at.</summary>
    protected IDamageable? CurrentTarget { get; set; }

    /// <summary>Starts shooting.</summary>
    public virtual void Initialize() => IsShooting = true;

    /// <summary>Changes the range at once; its circle follows with an animation.</summary>
    public void Initialize(float radius)
    {
        radiusCollider.Radius = radius;
        radiusView?.AnimateTo(radius);
    }

    /// <summary>
    /// Keeps triggeredTargets, so a later Initialize() goes on with the targets still in range.
    /// </summary>
    public virtual void Dispose()
    {
        IsShooting = false;
        LoseTarget();
    }

    public void Attack(IDamageable target, IDamage damage) => target.TakeDamage(damage, this);
    /// <summary>
    /// Counts every target in range, including those that attackRule or damageProvider would
    /// refuse.
    /// </summary>
    public bool CanAttack() => ShootingCondition.CanShoot() && triggeredTargets.Count > 0;

    /// <summary>Never emits: only squads report the damage they deal.</summary>
    public IDisposable Subscribe(IObserver<IDamage> observer) => Disposable.Empty;
    public IDisposable Subscribe(IObserver<TargetFoundData> observer) => onTargetFound.Subscribe(observer);
    public IDisposable Subscribe(IObserver<AllTargetsLostData> observer) => onAllTargetsLost.Subscribe(observer);

    /// <summary>Called in every frame that has a target, whether or not the shooting condition allows a shot.</summary>
    protected abstract void TryAttack(IDamageable target);

    protected ProjectileBehaviour CreateBullet(SceneObject? parent = null)
    {
        var bullet = bulletPrefab.Instantiate(parent);
        // The projectile follows the owner until Launch, so a shot loaded before a capture changes
        // sides with the tower.
        bullet.Initialize(Owner, Frames.Watch(() => Owner), this);
        return bullet;
    }

    /// <summary>Fires the projectile, plays the shot's sound and resets the shooting condition.</summary>
    protected void Launch(ProjectileBehaviour bullet, IDamageable target)
    {
        // The damage is worked out at launch, not on arrival. The projectile must come from
        // CreateBullet, which gives it its fighter and owner.
        bullet.StartMovement(damageProvider.GetDamage(target, damageCoefficient), target, attackRule, isFriendlyFire: false);
        ShootingCondition.Reset();
        shootAudio.Play();
        HapticFeedback.Play(shootHaptic);
    }

    protected override void OnCreated()
    {
        // Throws if the object has no IOwner component. Owner can't be read before this has run.
        owner = Object.Components.OfType<IOwner>().First();
        // Entered alone would miss targets that came in while IsAttackingEnabled was false, or
        // that were in range when OnDisabled cleared the list; Stayed adds them later.
        radiusCollider.Entered.Merge(radiusCollider.Stayed).Subscribe(AddTriggeredUnit).UntilDestroyed(this);
        radiusCollider.Exited.Subscribe(RemoveTriggeredUnit).UntilDestroyed(this);
        radiusView?.Show(radiusCollider.Radius);
    }

    protected override void OnEnabled() => ShootingCondition.Reset();
    protected override void OnDisabled() => triggeredTargets.Clear();

    protected override void OnUpdate()
    {
        // Compared before previousOwner is overwritten. After a capture the shooting condition
        // starts anew for the new owner.
        if (previousOwner != Owner && isResettingOnOwnerChange) ShootingCondition.Reset();
        previousOwner = Owner;
        if (IsShooting && (isNeutralShootingEnabled || !IsNeutralOwner())) FindAndAttackEnemy();
    }

    private bool IsNeutralOwner() => Owner.Id == PlayersSettings.Current.NeutralId;

    private void FindAndAttackEnemy()
    {
        // Returns without LoseTarget, so CurrentTarget stays as it was and no event is emitted.
        if (!IsAttackingEnabled || !damageProvider.CanAttack()) return;
        candidates.Clear();
        foreach (var (_, candidate) in triggeredTargets)
            if (candidate.IsVulnerable() && attackRule.CanAttack(candidate) && damageProvider.HasDamageFor(candidate))
                candidates.Add(candidate);
        if (shootingPriority.GetPrioritizedTargets(candidates) is [{ } target, ..])
        {
            // Emitted in each frame that has a target, not only at a change, and LoseTarget
            // likewise emits in each search without one, so subscribers must accept repeats.
            onTargetFound.OnNext(default);
            TryAttack(target);
        }
        else LoseTarget();
    }

    private void LoseTarget()
    {
        CurrentTarget = null;
        onAllTargetsLost.OnNext(default);
    }

    private void AddTriggeredUnit(Collider other)
    {
        if (!IsAttackingEnabled || other.GetComponent<IDamageable>() is not { } target) return;
        // Keeps one entry per target, under the first collider seen. If that collider leaves while
        // another of the same target is inside, Stayed adds the target again.
        foreach (var triggered in triggeredTargets)
            if (triggered.Target == target) return;
        triggeredTargets.Add((other, target));
    }

    private void RemoveTriggeredUnit(Collider other)
    {
        // Goes backwards, so that RemoveAt doesn't shift entries still to be checked.
        for (var i = triggeredTargets.Count - 1; i >= 0; i--)
            if (triggeredTargets[i].Collider == other) triggeredTargets.RemoveAt(i);
    }
}
