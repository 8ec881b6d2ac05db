using System.Reactive.Disposables;
using System.Reactive.Subjects;
using Skirmish.Battle.Map;
using Skirmish.Battle.Units.AttackRules;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Fighters;
using Skirmish.Battle.Units.Views;
using Skirmish.Battle.Units.Views.Combat;

namespace Skirmish.Battle.Units.Projectiles;

/// <summary>Flies to a target and applies one damage on arrival. Emits when its gun has loaded it.</summary>
public abstract class ProjectileBehaviour : Component, ISourceDamage, IObservable<GunLoadedData>
{
    public BaseBulletMovement bulletMovement = null!;
    public BulletsViewsData viewsData = Host.Current.Assets.Get<BulletsViewsData>("Settings/BulletsViewsData.asset");

    /// <summary>The models that take the owner's colour.</summary>
    public Model[] meshes = null!;

    /// <summary>If the template has no rule, the shooter's is used.</summary>
    public IAttackRule? attackRule;

    private readonly Subject<GunLoadedData> onFighterGunLoaded = new();
    private readonly SerialDisposable ownerChanges = new();
    private bool isFlying;

    public Owner Owner { get; private set; }

    /// <summary>A pooled projectile is deactivated at the end of its flight instead of destroyed.</summary>
    public bool IsPooled { get; set; }

    /// <summary>Whether the projectile needs its target, and is destroyed if the target dies first.</summary>
    public abstract bool IsMoveToTarget { get; }

    protected IDamage CurrentDamage { get; private set; } = null!;
    protected IFighter Fighter { get; private set; } = null!;
    protected bool IsAttackFriendly { get; private set; }

    /// <summary>Null once the target has died, because a pooled squad may be reused during the flight.</summary>
    protected IDamageable? TargetEnemy { get; private set; }

    /// <summary>The projectile follows <paramref name="observableOwner"/> until it is launched.</summary>
    public virtual void Initialize(Owner initialOwner, IObservable<Owner> observableOwner, IFighter fighter)
    {
        Fighter = fighter;
        ApplyOwner(initialOwner);
        ownerChanges.Disposable = observableOwner.Subscribe(ApplyOwner);
    }

    /// <summary>Launches the projectile from its current position. Call <see cref="Initialize"/> first.</summary>
    public virtual void StartMovement(IDamage damage, IDamageable enemy, IAttackRule rule, bool isFriendlyFire)
    {
        ownerChanges.Disposable = null;
        CurrentDamage = damage;
        TargetEnemy = enemy;
        IsAttackFriendly = isFriendlyFire;
        isFlying = true;
        attackRule ??= rule;
        // A flying target is drawn above its position.
        var body = IsMoveToTarget ? enemy.Transform.Object.GetComponent<HitView>()?.body.Transform : null;
        bulletMovement.Initialize(Transform.Position, body ?? enemy.Transform);
    }

    public void OnFighterGunLoaded() => onFighterGunLoaded.OnNext(default);
    public IDisposable Subscribe(IObserver<GunLoadedData> observer) => onFighterGunLoaded.Subscribe(observer);

    protected abstract void Arrived();

    protected override void OnFixedUpdate()
    {
        if (!isFlying) return;
        if (TargetEnemy is { IsAlive: false }) TargetEnemy = null;
        if (TargetEnemy == null && IsMoveToTarget)
        {
            EndFlight();
            return;
        }
        bulletMovement.Move();
        if (!bulletMovement.IsArrived) return;
        EndFlight();
        Arrived();
    }

    protected override void OnDestroyed() => ownerChanges.Dispose();

    private void EndFlight()
    {
        isFlying = false;
        if (IsPooled) Object.SetActive(false);
        else Object.Destroy();
    }

    private void ApplyOwner(Owner owner)
    {
        Owner = owner;
        if (!viewsData.Data.TryGetValue(owner, out var view)) return;
        foreach (var mesh in meshes) mesh.Tint = view.Material;
    }
}

public readonly record struct GunLoadedData;
