using Skirmish.Battle.Map;
using Skirmish.Battle.Units.Damage;
using Skirmish.Battle.Units.Projectiles;
using Skirmish.Battle.Units.Views;

namespace Skirmish.Battle.Units.Fighters;

/// <summary>
/// A fighter that launches projectiles. It supports the multi-strike and the explosive strike, but makes no critical, burning or
/// freezing hits.
/// </summary>
public sealed class BulletFighterComponent : FighterComponent
{
    /// <summary>Without a template, a shot hits at once.</summary>
    public ProjectileBehaviour? bulletPrefab;

    public AOEProjectile? aoeProjectilePrefab;

    /// <summary>The muzzles, used in turn for the targets of one shot.</summary>
    public Transform[] startPositions = [];

    private readonly List<IDamageable> targets = [];
    private IDamage damage = null!;
    private Strikes rolledStrikes;

    // Targets and damage are fixed before the turn.
    protected override void Aim(IDamageable enemy)
    {
        var isMulti = Roll(Data.MultiStrike?.Chance);
        var isExplosive = Roll(Data.ExplosiveStrike?.Chance);
        rolledStrikes = (isMulti ? Strikes.Multi : 0) | (isExplosive ? Strikes.Explosive : 0);
        targets.Clear();
        if (isMulti) AddOtherTargets(enemy);
        targets.Add(enemy);
        damage = BaseDamage();
        base.Aim(enemy);
    }

    protected override void ShootInternal(IDamageable enemy, Strikes strikes)
    {
        strikes |= rolledStrikes;
        fighterView.Shoot(new ShotData(enemy.Transform, strikes));
        for (var i = 0; i < targets.Count; i++)
        {
            if (!targets[i].IsVulnerable()) continue;
            if (targets[i] != enemy) fighterView.Trace(new ShotData(targets[i].Transform, strikes));
            if (CreateProjectile(strikes) is { } projectile) Launch(projectile, i);
            else Hit(targets[i], BaseDamage());
        }
    }

    private void AddOtherTargets(IDamageable mainTarget)
    {
        var size = radiusCollider.Bounds.Size;
        foreach (var other in UnitQueries.InSphere(Transform.Position, Math.Max(size.X, Math.Max(size.Y, size.Z)) / 2))
            if (targets.Count < Data.MultiStrike?.CountTargets && other != mainTarget && other.Transform != Transform
                && CanEngage(other))
                targets.Add(other);
    }

    private ProjectileBehaviour? CreateProjectile(Strikes strikes)
    {
        if ((strikes & Strikes.Explosive) == 0 || aoeProjectilePrefab == null)
            return bulletPrefab == null ? null : Rent(bulletPrefab);
        var shell = Rent(aoeProjectilePrefab);
        shell.Radius = Data.ExplosiveStrike?.Radius ?? 0;
        return shell;
    }

    // The pool is limited; beyond its limit a projectile is used once.
    private static T Rent<T>(T template) where T : ProjectileBehaviour
    {
        if (EffectPool.Rent(template) is not { } projectile) return template.Instantiate();
        (projectile.IsPooled, projectile.attackRule) = (true, template.attackRule);
        return projectile;
    }

    private void Launch(ProjectileBehaviour projectile, int index)
    {
        projectile.Transform.Position = (startPositions is [] ? Transform : startPositions[index % startPositions.Length])
            .Position;
        projectile.Object.SetActive(true);
        projectile.Initialize(Owner, Observable.Never<Owner>(), this);
        projectile.StartMovement(damage, targets[index], attackRule, isFriendlyFire: false);
    }
}
