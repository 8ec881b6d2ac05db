using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Units.Shooting;

/// <summary>A shooter with one barrel: it turns towards its target, then loads and fires one projectile at a time.</summary>
public sealed class GunComponent : BaseShootingComponent
{
    /// <summary>New projectiles wait here, as its children, until they are fired.</summary>
    public SceneObject bulletPosition = null!;

    /// <summary>The part that turns around the vertical axis.</summary>
    public SceneObject? rotateTransform;

    /// <summary>The fraction of the remaining angle that is turned per second.</summary>
    public float rotateSpeed;

    /// <summary>Seconds in which a new projectile grows to its size. It cannot be fired before.</summary>
    public float loadingTime;

    /// <summary>Loads as soon as there is a target, before the shooting condition allows a shot.</summary>
    public bool isBulletPreloaded;
    public Particles? shootParticlePrefab;

    private readonly List<ProjectileBehaviour> bullets = [];
    private ProjectileBehaviour? currentBullet;
    private Task? loadingTask;

    public override void Dispose()
    {
        base.Dispose();
        loadingTask = null;
        foreach (var bullet in bullets) bullet.Object.Destroy();
        bullets.Clear();
    }

    protected override void TryAttack(IDamageable target)
    {
        // Aiming starts with the first sight of a target, so the first shot does not leave sideways.
        CurrentTarget = target;
        if (isBulletPreloaded) loadingTask ??= LoadGun();
        if (!CanAttack()) return;
        loadingTask ??= LoadGun();
        if (!loadingTask.IsCompleted) return;
        loadingTask = null;
        if (shootParticlePrefab != null) EffectPool.Play(shootParticlePrefab, bulletPosition.Transform.Position);
        currentBullet!.Object.SetParent(null);
        Launch(currentBullet, target);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        UpdateRotation();
    }

    private void UpdateRotation()
    {
        if (rotateTransform?.Transform is not { } turret || CurrentTarget == null) return;
        var look = Rotations.LookAlong((CurrentTarget.Transform.Position - turret.Position) with { Y = 0 });
        turret.Rotation = Quaternion.Slerp(turret.Rotation, look, Math.Min(rotateSpeed * GameTime.Delta, 1));
    }

    private async Task LoadGun()
    {
        var bullet = currentBullet = CreateBullet(bulletPosition);
        bullets.RemoveAll(static fired => !fired.IsAlive());
        bullets.Add(bullet);
        if (loadingTime > 0)
        {
            var scale = bullet.Transform.LocalScale;
            Tween.To(0.1f, 1f, loadingTime, fraction => bullet.Transform.LocalScale = scale * fraction).UntilDisabled(bullet);
            await GameTime.Delay(loadingTime, bullet.DestroyToken);
        }
        bullet.OnFighterGunLoaded();
    }
}
